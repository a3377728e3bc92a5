namespace Troupe.Client;

/// <summary>A system voice that a clip may play.</summary>
public class KvAnimationSystemVoiceData
{
    public int characterId = 1;
    public KvAcbManager.eSYSTEM_VOICE_CUE_ID systemVoiceCueId = KvAcbManager.eSYSTEM_VOICE_CUE_ID.NONE;
    public bool isMultiVoice;
}
