namespace Troupe.Client;

/// <summary>An item that releases dramas.</summary>
public class KvItemDramaEvent
{
    public int id;
    public int itemId;
    public int requiringItemCount;
    public string releaseDialogMessageFormat = "";
}
