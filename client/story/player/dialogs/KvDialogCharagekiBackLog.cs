using Kv;

namespace Troupe.Client;

/// <summary>Who said what so far, with faces, and with voices to hear again.</summary>
public class KvDialogCharagekiBackLog : KvDialogCharagekiLogBase
{
    [Set] public KvScrollList logList;
    public List<KvDialogCharagekiBackLogIcon> iconList = [];

    /// <summary>Each speaker of the backlog with the entry after it.</summary>
    public List<(Backlog Speaker, Backlog Words)> Pairs { get; } = [];

    protected override void OnStarted()
    {
        base.OnStarted();
        var entries = Entries;
        for (int i = 0; i + 1 < entries.Count; i++)
            if (entries[i].csvPath.Contains("@conversant")) Pairs.Add((entries[i], entries[++i]));
        logList.itemNumPerGroup = Pairs.Count;
        logList.Create(0);
    }
}
