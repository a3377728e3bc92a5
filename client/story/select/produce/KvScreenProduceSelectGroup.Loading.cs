using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <content>Loading: the server's answers, the tables, the player's stories, the music, the pictures; each stage counts its results.</content>
public partial class KvScreenProduceSelectGroup
{
    public enum eSTATE
    {
        REQ_API, WAIT_API, SEARCH_MASTER, WAIT_MASTER, REQ_USER_DRAMA, WAIT_USER_DRAMA, REQ_BGM, WAIT_BGM, REQ_SPRITE, WAIT_SPRITE, END
    }

    private const int c_maxAPINum = 5, c_maxMasterNum = 7, c_maxSpriteNum = 4, c_ROWS_A_FRAME = 100;
    private const string c_screenChapterSelectName = "ScreenChapterSelect", c_screenAreaQuestSelectName = "ScreenAreaQuestSelect";

    private readonly KvSpriteManagerHelper spriteManagerHelper = new();
    private eSTATE currentState;
    private int finishedAPICount, finishedMasterCount, finishedSpriteCount;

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
        KvLoadingManager.SetProgress(
            finishedAPICount + finishedMasterCount + finishedSpriteCount, c_maxAPINum + c_maxMasterNum + c_maxSpriteNum);
        switch (currentState)
        {
            case eSTATE.REQ_API:
                RequestAPI();
                break;
            case eSTATE.SEARCH_MASTER:
                SearchMasterData();
                break;
            case eSTATE.REQ_USER_DRAMA:
                currentState = eSTATE.WAIT_USER_DRAMA;
                KvAPIManager.ReqAPI<KvResponseUserDramas>(eAPITYPE.USER_DRAMAS,
                    response => { responseUserDramas = response; currentState = eSTATE.REQ_BGM; });
                break;
            case eSTATE.REQ_BGM:
                currentState = eSTATE.WAIT_BGM;
                KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, () => currentState = eSTATE.REQ_SPRITE, Object.Name);
                break;
            case eSTATE.REQ_SPRITE:
                RequestSprites();
                break;
            case eSTATE.END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void RequestAPI()
    {
        currentState = eSTATE.WAIT_API;
        var calls = new KvAPICacheCluster();
        if (KvTutorialManager.IsInTutorial()) Count();
        else
            calls.AddCache<KvResponseQuestCoefficients>(eAPITYPE.QUEST_COEFFICIENTS, response =>
            {
                KvAPICacheData.GetQuestCoefficientsCache().SetData(response);
                Count();
            });
        if (KvAPICacheData.GetQuestsCache().GetQuests() is { } known) TakeQuests(known);
        else calls.AddCache<KvResponseMainQuests>(eAPITYPE.QUESTS, TakeQuests);
        KvEventContainer.I.RequestEventDatas(calls, () =>
        {
            Count();
            KvAPIManager.ReqAPI<KvResponseEventsOpen>(eAPITYPE.EVENTS_OPEN, response =>
            {
                currentEventData = KvScreenProduceSelectEventData.Of(response.current);
                lastEventData = KvScreenProduceSelectEventData.Of(response.last);
                Count();
            });
            // Only now is it known which event runs, and so whose run may be waiting.
            InquireWorkContinuation(Count);
        });
        KvAPIManager.ReqAPIParallel(calls);

        void TakeQuests(KvResponseMainQuests response)
        {
            KvAPICacheData.GetQuestsCache().SetQuests(resQuests = response);
            Count();
        }

        void Count()
        {
            if (++finishedAPICount == c_maxAPINum) currentState = eSTATE.SEARCH_MASTER;
        }
    }

    private void SearchMasterData()
    {
        currentState = eSTATE.WAIT_MASTER;
        if (IsFirstIdolScout()) Read<KvMasterUnit>(rows => masterUnits = rows);
        else finishedMasterCount++;
        Read<KvMasterMainChapter>(rows => masterChapters = [.. rows.OrderBy(chapter => chapter.priority)]);
        Read<KvMasterMainArea>(rows => masterAreas = rows);
        Read<KvMasterMainQuest>(rows => masterQuests = rows);
        Read<KvMasterMainQuestConditionMission>(rows => masterConditionMissions = rows);
        Read<KvMasterMainQuestConditionMissionRewardItem>(rows => masterConditionMissionItems = rows);
        Read<KvMasterMainQuestReleaseCondition>(rows => masterReleaseConditions = rows);

        void Read<T>(Action<T[]> keep) where T : KvMasterData, new() => KvMasterManager.GetMasterDataAsync<T>(table =>
        {
            keep([.. table.Values]);
            if (++finishedMasterCount < c_maxMasterNum) return;
            NarrowTables(KvAPIManager.GetServerTime());
            currentState = eSTATE.REQ_USER_DRAMA;
        }, c_ROWS_A_FRAME);
    }

    private void RequestSprites()
    {
        currentState = eSTATE.WAIT_SPRITE;
        if (IsFirstIdolScout()) ById(unitSprites, masterUnits, unit => unit.tutorialImagePath, c_screenChapterSelectName);
        else ById(unitSprites, masterChapters, chapter => chapter.imagePath, c_screenChapterSelectName);
        ById(logoSprites, masterChapters, chapter => chapter.logoPath, c_screenChapterSelectName);
        ById(areaSprites, masterAreas, area => area.imagePath, c_screenAreaQuestSelectName);
        Request([.. new[] { currentEventData, lastEventData }.OfType<KvScreenProduceSelectEventData>()],
            (KvScreenProduceSelectEventData shown) => shown.spriteImagePath, "", (shown, sprite) => shown.bannerSprite = sprite);

        void ById<T>(Dictionary<int, Sprite?> sprites, T[] rows, Func<T, string> path, string screen) where T : KvMasterData =>
            Request(rows, path, screen, (row, sprite) => sprites[(int)row.keyId] = sprite);

        void Request<T>(T[] owners, Func<T, string> path, string screen, Action<T, Sprite?> keep) =>
            spriteManagerHelper.RequestSprites([.. owners.Select(path)], sprites =>
            {
                foreach (var (owner, sprite) in owners.Zip(sprites)) keep(owner, sprite);
                if (++finishedSpriteCount == c_maxSpriteNum) currentState = eSTATE.END;
            }, screen, true);
    }
}
