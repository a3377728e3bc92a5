namespace Troupe.Client;

/// <summary>What is left of a drama when it has ended.</summary>
public class KvCharagekiOutputParam
{
    /// <summary>The player's answers in their order, each from 1.</summary>
    public List<int> selectedIDList = [];

    /// <summary>Only where the music was to go on; whoever gets it destroys it.</summary>
    public KvCharagekiAudio? loadedAudioData;

    public bool pressedBackBtn;
}
