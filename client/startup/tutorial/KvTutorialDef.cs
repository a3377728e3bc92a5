using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe.Client;

/// <summary>The tutorial's quest, and the steps during which its run is open.</summary>
public static class KvTutorialDef
{
    public const int c_sChapterIdForQuest = 9999;

    /// <summary>From here the run is begun, and begun again after it has been given up.</summary>
    public const KvTutorialManager.eTUTORIAL c_eReturnPointState = MYPAGE;

    private static readonly KvTutorialManager.eTUTORIAL[] c_pStatesInQuestOnServer = [PRODUCE_TOP, IN_PRODUCE, LIVE_PRACTICE, LIVE_START],
        c_pStatesNotRequiredLocalCacheInQuest = [PRODUCE_TOP];

    /// <summary>Home leads on to the screen of the present step.</summary>
    public static void Restart() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);

    public static KvUserDeck? FindUserDeck() => KvDef.eQUEST_TYPE.NORMAL.GetUserDecks().FirstOrDefault();

    public static ulong FindUserDeckId() => FindUserDeck()?.id ?? 0;

    public static KvMasterMainArea? FindMasterMainArea() => FindOnly<KvMasterMainArea>(area => area.chapterId == c_sChapterIdForQuest);

    public static int FindAreaId() => (int)(FindMasterMainArea()?.keyId ?? -1);

    public static KvMasterMainQuest? FindMasterQuest() =>
        FindAreaId() is var area and >= 0 ? FindOnly<KvMasterMainQuest>(quest => quest.areaId == area) : null;

    public static int FindQuestId() => (int)(FindMasterQuest()?.keyId ?? -1);

    public static bool IsQuestInProgressByServer() =>
        KvTutorialManager.IsInTutorial() && c_pStatesInQuestOnServer.Contains(KvTutorialManager.I!.GetTutorialState());

    /// <summary>The run has come too far to be begun again.</summary>
    public static bool NeedsLocalQuestCache() =>
        IsQuestInProgressByServer() && !c_pStatesNotRequiredLocalCacheInQuest.Contains(KvTutorialManager.I!.GetTutorialState());

    /// <summary>What an earlier try has left behind would be taken for the tutorial's run. The server's run is left alone.</summary>
    public static void DeleteLocalWorkCacheIfNecessary()
    {
        if (KvTutorialManager.I?.GetTutorialState() == c_eReturnPointState) KvScreenWorkGroup.DeleteOnlyOnLocal();
    }

    private static T? FindOnly<T>(Func<T, bool> fits) where T : KvMasterData, new() =>
        KvMasterManager.GetMasterData<T>().Values.Where(fits).ToList() is [var only] ? only : null;
}
