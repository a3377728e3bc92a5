namespace Troupe.Client;

/// <summary>A voice in which one character names another, for a clip to play.</summary>
public class KvAnimationCallByNameVoiceData
{
    public int characterId = 1, otherCharacterId = 2;
    public bool isMultiVoice;
}
