namespace Troupe.Client;

/// <summary>The whole synopsis of a motif.</summary>
public sealed class KvDialogDramaOnStageMotifSynopsis : KvDialogDramaOnStageBase
{
    [Set] private Text motifName;
    [Set] private KvJpnHyphenationProxy description;

    /// <summary>The one that the voting screen shows.</summary>
    public static KvMasterDramaOnStageMotif? Motif { get; set; }

    protected override void OnStarted()
    {
        motifName.Content = Motif!.genre;
        description.Text = Motif.description;
    }
}
