namespace Troupe.Client;

/// <summary>What the story player is to show, and where the game goes on.</summary>
public class KvCharagekiInputParam
{
    public KvScreenCharageki.eCHARAGEKITYPE charagekiType;
    public int characterId, dramaId;
    public KvScreenDef.eSCREENPATHTYPE nextScreen;
    public bool hasVoice, disableSkipButton, checkIsNew;
    public object? breaktimeInfo;
}
