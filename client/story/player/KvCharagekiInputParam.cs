namespace Troupe.Client;

/// <summary>What the story screen is to play, and where the game goes on.</summary>
public class KvCharagekiInputParam
{
    public KvScreenDef.eSCREENPATHTYPE nextScreen = KvScreenDef.eSCREENPATHTYPE.MY_PAGE, fromScreen = KvScreenDef.eSCREENPATHTYPE.MY_PAGE;
    public KvScreenCharageki.eCHARAGEKITYPE charagekiType;
    public int characterId = -1, dramaId;
    public bool hasVoice = true;
    public bool disableSkipButton, disableAutoButton, isLogOnlyMenu, isFullScreenLog;

    /// <summary>A drama that the server lists as new is passed over.</summary>
    public bool checkIsNew;

    /// <summary>Carried for those who hand the record on; the screen reads neither.</summary>
    public bool isNewCharageki;

    /// <inheritdoc cref="isNewCharageki"/>
    public KvResponseQuestsBreaktime? breaktimeInfo;

    /// <summary>The server's word on the drama's files; the screen asks for it when it is not given.</summary>
    public KvResponseDramaStarting? assetsInfo;

    public KvLoadingManager.eLOADTYPE endLoadingType = KvLoadingManager.eLOADTYPE.SCREEN;

    /// <summary>Runs instead of the end call and the request for the next screen.</summary>
    public Action? AlternativeEndAction;

    /// <summary>Runs with the end call's answer, before the next screen is requested.</summary>
    public Action<KvResponseEndDrama, KvCharagekiOutputParam>? AdditionalEndAction;

    public bool showProgress;

    /// <summary>When false the music goes on, and its cue sheets are handed over at the end.</summary>
    public bool stopBgmOnCharagekiEnd = true;
}
