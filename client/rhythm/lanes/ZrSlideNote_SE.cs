namespace Troupe.Client;

/// <summary>The sound of a running slide.</summary>
public class ZrSlideNote_SE
{
    public KvAudioSource? theAudio;
    public ZrNote? pSlideNoteOrigin;
}
