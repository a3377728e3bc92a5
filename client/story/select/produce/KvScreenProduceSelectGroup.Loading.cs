/*
 * Loads what the produce pages need, one state after another. Each REQ or SEARCH state starts its
 * work and moves to a WAIT state; a callback then sets the next one, and cbOnLoading has to be
 * called again to act on it. The order matters: answers and tables come first, NarrowTables cuts
 * the tables down with both, and only then are pictures requested for the rows that remain. Three
 * stages, answers, tables and pictures, move the loading bar through BeginStage.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <content>Loading: the server's answers, the tables, the player's stories, the music, the pictures.</content>
public partial class KvScreenProduceSelectGroup
{
    /// <summary>
    /// REQ_API is the default value, so it is where an unset state starts. The WAIT states have no
    /// case in cbOnLoading, which keeps a request from being sent twice.
    /// </summary>
    public enum eSTATE
    {
        REQ_API, WAIT_API, SEARCH_MASTER, WAIT_MASTER, REQ_USER_DRAMA, WAIT_USER_DRAMA, REQ_BGM, WAIT_BGM, REQ_SPRITE, WAIT_SPRITE, END
    }

    private const int c_STAGES = 3, c_ROWS_A_FRAME = 100;
    private const string c_screenChapterSelectName = "ScreenChapterSelect", c_screenAreaQuestSelectName = "ScreenAreaQuestSelect";

    private readonly KvSpriteManagerHelper spriteManagerHelper = new();
    private eSTATE currentState;

    /// <summary>By chapter.</summary>
    public Dictionary<int, Sprite?> logoSprites { get; } = [];

    /// <summary>By chapter; during the first scout, by unit.</summary>
    public Dictionary<int, Sprite?> unitSprites { get; } = [];

    /// <summary>By area.</summary>
    public Dictionary<int, Sprite?> areaSprites { get; } = [];

    public KvScreenProduceSelectEventData? currentEventData { get; private set; }

    public KvScreenProduceSelectEventData? lastEventData { get; private set; }

    private void cbOnLoading()
    {
        switch (currentState)
        {
            case eSTATE.REQ_API:
                RequestAPI();
                break;
            case eSTATE.SEARCH_MASTER:
                SearchMasterData();
                break;
            case eSTATE.REQ_USER_DRAMA:
                // The state changes before the request goes out. Were it set afterwards, an answer
                // that came at once would be overwritten by the WAIT state and loading would stop
                // there.
                currentState = eSTATE.WAIT_USER_DRAMA;
                // Needs all tables and the cleared quests, and must run before RequestSprites,
                // which asks for a picture for each row left.
                NarrowTables(KvAPIManager.GetServerTime());
                KvAPIManager.ReqAPI<KvResponseUserDramas>(eAPITYPE.USER_DRAMAS, response =>
                {
                    responseUserDramas = response;
                    currentState = eSTATE.REQ_BGM;
                });
                break;
            case eSTATE.REQ_BGM:
                currentState = eSTATE.WAIT_BGM;
                KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, () => currentState = eSTATE.REQ_SPRITE, Object.Name);
                break;
            case eSTATE.REQ_SPRITE:
                RequestSprites();
                break;
            // While the UI is busy no case matches, and the next call tries again.
            case eSTATE.END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    /// <summary>Loads that run side by side, with their third of the loading bar; when all have arrived, the next state begins.</summary>
    private KvLoadCounter BeginStage(int stagesBefore, eSTATE next) => new(this, loads =>
    {
        // With one stage behind and half of the second loaded this reports 1.5 of 3. Stories and
        // music have no share of the bar.
        KvLoadingManager.SetProgress(stagesBefore + loads.Progress, c_STAGES);
        if (loads.IsDone) currentState = next;
    });

    private void RequestAPI()
    {
        currentState = eSTATE.WAIT_API;
        var loads = BeginStage(0, eSTATE.SEARCH_MASTER);
        var calls = new KvAPICacheCluster();
        if (!KvTutorialManager.IsInTutorial())
            calls.AddCache(eAPITYPE.QUEST_COEFFICIENTS,
                loads.Add<KvResponseQuestCoefficients>(KvAPICacheData.GetQuestCoefficientsCache().SetData));
        // Counted once as a load, whichever way the quests arrive. The same object goes into the
        // cache and into resQuests.
        var takeQuests = loads.Add<KvResponseMainQuests>(response => KvAPICacheData.GetQuestsCache().SetQuests(resQuests = response));
        // Quests already in the cache are taken at once and not requested again.
        if (KvAPICacheData.GetQuestsCache().GetQuests() is { } known) takeQuests(known);
        else calls.AddCache(eAPITYPE.QUESTS, takeQuests);
        // Holds the stage open until the event callback has added its own loads. Without it the
        // stage could end before the open events and the interrupted run were asked for.
        var eventsKnown = loads.Add();
        KvEventContainer.I.RequestEventDatas(calls, () =>
        {
            // Waits for the event registry, because Of looks an event up there and gives null for
            // one it does not find, which would leave the page without it.
            KvAPIManager.ReqAPI(eAPITYPE.EVENTS_OPEN, loads.Add<KvResponseEventsOpen>(response =>
            {
                currentEventData = KvScreenProduceSelectEventData.Of(response.current);
                lastEventData = KvScreenProduceSelectEventData.Of(response.last);
            }));
            // Only now is it known which event runs, and so whose run may be waiting.
            InquireWorkContinuation(loads.Add());
            // Has to come after both Adds above, or the count could be complete for a moment.
            eventsKnown();
        });
        KvAPIManager.ReqAPIParallel(calls);
        loads.Seal();
    }

    private void SearchMasterData()
    {
        currentState = eSTATE.WAIT_MASTER;
        var loads = BeginStage(1, eSTATE.REQ_USER_DRAMA);
        // Outside the first scout masterUnits stays empty; RequestSprites uses it only under the
        // same condition.
        if (IsFirstIdolScout()) Read<KvMasterUnit>(rows => masterUnits = rows);
        // This order by priority is the one GetChaptersWhichHaveReleasedQuests keeps and the
        // chapter wheel reverses. Equal priorities stay in table order.
        Read<KvMasterMainChapter>(rows => masterChapters = [.. rows.OrderBy(chapter => chapter.priority)]);
        Read<KvMasterMainArea>(rows => masterAreas = rows);
        Read<KvMasterMainQuest>(rows => masterQuests = rows);
        Read<KvMasterMainQuestConditionMission>(rows => masterConditionMissions = rows);
        Read<KvMasterMainQuestConditionMissionRewardItem>(rows => masterConditionMissionItems = rows);
        Read<KvMasterMainQuestReleaseCondition>(rows => masterReleaseConditions = rows);
        loads.Seal();

        void Read<T>(Action<T[]> keep) where T : KvMasterData, new() =>
            KvMasterManager.GetMasterDataAsync(loads.Add<OrderedDictionary<int, T>>(table => keep([.. table.Values])), c_ROWS_A_FRAME);
    }

    private void RequestSprites()
    {
        currentState = eSTATE.WAIT_SPRITE;
        var loads = BeginStage(2, eSTATE.END);
        // The key is a unit's id here and a chapter's below; SetUnitImage makes the same choice
        // when it looks a picture up.
        if (IsFirstIdolScout()) ById(unitSprites, masterUnits, unit => unit.tutorialImagePath, c_screenChapterSelectName);
        else ById(unitSprites, masterChapters, chapter => chapter.imagePath, c_screenChapterSelectName);
        ById(logoSprites, masterChapters, chapter => chapter.logoPath, c_screenChapterSelectName);
        ById(areaSprites, masterAreas, area => area.imagePath, c_screenAreaQuestSelectName);
        // OfType drops the missing events, so none, one or two banners are requested, and each
        // goes into its own event's object.
        Request([.. new[] { currentEventData, lastEventData }.OfType<KvScreenProduceSelectEventData>()],
            (KvScreenProduceSelectEventData shown) => shown.spriteImagePath, "", (shown, sprite) => shown.bannerSprite = sprite);
        loads.Seal();

        void ById<T>(Dictionary<int, Sprite?> sprites, T[] rows, Func<T, string> path, string screen) where T : KvMasterData =>
            Request(rows, path, screen, (row, sprite) => sprites[(int)row.keyId] = sprite);

        void Request<T>(T[] owners, Func<T, string> path, string screen, Action<T, Sprite?> keep) =>
            spriteManagerHelper.RequestSprites([.. owners.Select(path)], loads.Add<List<Sprite?>>(sprites =>
            {
                // Pairs by position, so the pictures must arrive in the order of the paths.
                foreach (var (owner, sprite) in owners.Zip(sprites)) keep(owner, sprite);
            }), screen, true);
    }
}
