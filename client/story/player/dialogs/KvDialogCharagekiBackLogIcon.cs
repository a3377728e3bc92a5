namespace Troupe.Client;

/// <summary>What stands beside the lines of the speakers in a range of ids: their portraits, or one picture.</summary>
public class KvDialogCharagekiBackLogIcon
{
    public enum eICON_TYPE { IDOL, UNIT, OTHER }

    public int minConversantId = 1, maxConversantId = 100;
    public eICON_TYPE iconType;
    public Sprite? iconSprite;
}
