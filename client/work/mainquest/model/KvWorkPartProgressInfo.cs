namespace Troupe.Client;

/// <summary>Who knows of a run.</summary>
/// <param name="isInPogress">Both know the same one, or the server one that has only just started, or that the engine has saved.</param>
public record struct KvWorkPartProgressInfo(bool isInPogressByLocal, bool isInPogressByServer, bool isInPogress)
{
    public override readonly string ToString() =>
        $"Is in Progress :  Both - {isInPogress} Local - {isInPogressByLocal} Server - {isInPogressByServer}";
}
