/*
 * Sets up a work session for a main quest and requests the work screen. When the run is over and
 * its result has been requested, the callback given there starts EndAsync. That reports the whole
 * run to the server, clears the old live state and starts the live with the run's motivation and
 * friendship. After the live's result the saved run is deleted and My Page is requested.
 */
namespace Kv.Work;

/// <summary>Plays a main quest on the work screen, and after its result a fixed live. Only the debug entry leads here.</summary>
public static class ZorviProStoryWorkStarter
{
    /// <summary>
    /// Key into the song master table, which must contain it when the live starts.
    /// </summary>
    private const int SongId = 17;

    public static void StartWork(KvMasterMainQuest masterQuest, IWorkContextProvider contextProvider,
                                 IWorkContextRepository contextRepository, bool auto, int autoInputIntervalInMilliSec)
    {
        var session = new WorkSession(auto);
        var factory = new ZorviProStoryWorkManagerFactory(masterQuest, contextRepository, session.AutoModeFlag, autoInputIntervalInMilliSec,
            session.BackKeys, session.Views, WorkViewSettings.CreateDefault());
        // Handed over before the screen is requested, so that the session has its provider,
        // factory and ending by then.
        session.HandOver(contextProvider, factory, (finished, flag) => WorkSession.RequestResult(finished, flag.IsEnabled,
            (context, resultFlag) => KvAwait.Start(EndAsync(masterQuest, context, resultFlag).AsTask())));
        WorkSession.RequestScreen(KvDef.eLOADING_TIPS_TYPE.PRODUCE);
    }

    private static async ValueTask EndAsync(KvMasterMainQuest quest, IWorkContext context, AutoModeFlag autoModeFlag)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The live is prepared only after this call has completed. It is tied to the current
        // screen's lifetime.
        await WorkCalls.SendAsync<KvResponseWorkEnd>(KvAPIDef.eAPITYPE.WORK_END,
            new KvRequestWorkEnd { assignments = context.ListAssignments() }, autoModeFlag, KvUIManager.GetCurrentScreen()!.Lifetime);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvCommonBgManager.I!.SetCommonBgActive(false);
        KvDef.DeleteLivePlayingData();

        // The unit's id doubles as the id of the user's deck, and that deck must still exist.
        var deck = KvUserData.FindUserDeckByID(context.ProduceUnit.UnitId)!;
        // Both sub-contexts must be registered in the run's context, as
        // ZorviProStoryWorkContextFactory does.
        KvZethLiveStarter.StartZethLive(new KvStandardZethLiveStarter(new()
        {
            eLiveType = KvDef.eLIVE_TYPE.STANDARD, eLiveDifficulty = ZrDef.eDIFFICULTY.PRO, pUserDeck = deck,
            pCurrentSong = KvMasterManager.GetMasterData<KvMasterSong>()[SongId], sQuestId = (int)quest.keyId,
            pMotivationDict = context.SubContextRegistry.Find<IdolMotivationContext>()!.ConvertToMotivationDectionary(deck),
            pUserKizunaList = context.SubContextRegistry.Find<IdolFriendshipContext>()!.ConvertToKizunaList(),
            cbAfterResult = () =>
            {
                new PersistentWorkContextRepository().Delete();
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
            },
        }), KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
    }
}
