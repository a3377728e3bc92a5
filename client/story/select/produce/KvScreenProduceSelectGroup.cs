namespace Troupe.Client;

/// <summary>
/// The way into the main quest: top, chapters, areas and quests, preparation, idol list. It loads all that these pages show before
/// the first of them appears, and answers them through <see cref="I"/>.
/// </summary>
public partial class KvScreenProduceSelectGroup : Component, IKvDeckPanelHost
{
    public enum eSCREEN_INDEX { PRODUCE_SELECT, STORY_SELECT, EPISODE_SELECT, CONFIRM_PREPARE, IDOL_LIST }

    public enum eTUTORIAL_MODE { FIRST_SCOUT, PRODUCE }

    private static readonly string[] c_TITLES =
    [
        KvLocalizeCode.c_PRODUCE__PRODUCE_SELECT, KvLocalizeCode.c_PRODUCE__STORY_SELECT, KvLocalizeCode.c_PRODUCE__EPISODE_SELECT,
        KvLocalizeCode.c_PRODUCE__PRODUCE_CONFIRM, KvLocalizeCode.c_IDOLLIST__TITLE_LIST,
    ];

    private static readonly KvHandover<eSCREEN_INDEX> s_startIndex = new();

    [Set] public KvSwitchList switchList;
    [Set] public SceneObject headerParent;

    private KvUIScreenTitle screenTitle;
    private KvUIScreenHeader? screenHeader;
    private eTUTORIAL_MODE tutorialMode = eTUTORIAL_MODE.PRODUCE;

    public static KvScreenProduceSelectGroup? I { get; private set; }

    /// <summary>Says on which page the next visit begins.</summary>
    /// <param name="sOptionalInputParam">The chapter of the two selections, the quest of the pages after them; below 1 for none.</param>
    public static void SetStartIndex(eSCREEN_INDEX eScreenIndex, int sOptionalInputParam = 0)
    {
        s_startIndex.Leave(eScreenIndex);
        if (sOptionalInputParam < 1 || eScreenIndex == eSCREEN_INDEX.PRODUCE_SELECT) return;
        int chapterId = sOptionalInputParam;
        if (eScreenIndex >= eSCREEN_INDEX.CONFIRM_PREPARE)
        {
            if (!KvMasterManager.GetMasterData<KvMasterMainQuest>().TryGetValue(sOptionalInputParam, out var quest)) return;
            KvScreenConfirmPrepare.SetInputParam(sOptionalInputParam);
            chapterId = KvMasterManager.GetMasterData<KvMasterMainArea>()[quest.areaId].chapterId;
        }
        if (eScreenIndex >= eSCREEN_INDEX.EPISODE_SELECT) KvScreenAreaQuestSelect.SetInputParam(chapterId);
        SetInitUnitId(chapterId);
    }

    /// <summary>
    /// What makes the next visit begin where the player is now, also in the unit; the list of idols comes back as the preparation.
    /// </summary>
    public Action KeepPage()
    {
        var page = (eSCREEN_INDEX)Math.Min((int)GetCurrentScreenIndex(), (int)eSCREEN_INDEX.CONFIRM_PREPARE);
        int input = page switch
        {
            eSCREEN_INDEX.EPISODE_SELECT => KvScreenAreaQuestSelect.GetInputParam(),
            eSCREEN_INDEX.CONFIRM_PREPARE => KvScreenConfirmPrepare.GetInputParam(),
            _ => 0,
        };
        return GetBelow<KvUnitInformation>(true)?.KeepEdits() + (() => SetStartIndex(page, input));
    }

    /// <summary>Remembers the chapter on which the chapter select begins; not in the tutorial.</summary>
    public static void SetInitUnitId(int sInitUnitId)
    {
        if (KvTutorialManager.IsInTutorial()) return;
        KvLocalDataManager.Set(KvDef.KeyUnitId, sInitUnitId, KvDef.NamespaceProduce);
        KvLocalDataManager.Save(KvDef.NamespaceProduce);
        KvLocalDataManager.Unload();
    }

    /// <summary>The music of all its pages.</summary>
    public static void PlayBgm(Component pPage) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.PRODUCE, pPage.Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0015_STORY, true, 0, 0.3f);

    /// <summary>Null during the first scout.</summary>
    public KvUIScreenHeader? GetScreenHeader() => screenHeader;

    /// <summary>Dropped while one page is giving way to another.</summary>
    public void SwitchScreen(eSCREEN_INDEX index)
    {
        if (!switchList.IsSwitching()) switchList.SwitchScreen((int)index);
    }

    public void SwitchScreenToIdolList() => SwitchScreen(eSCREEN_INDEX.IDOL_LIST);

    public void SwitchScreenFromIdolListToDeckSelect() => SwitchScreen(eSCREEN_INDEX.CONFIRM_PREPARE);

    public eSCREEN_INDEX GetCurrentScreenIndex() => (eSCREEN_INDEX)switchList.GetIndex();

    public bool IsFirstIdolScout() => KvTutorialManager.IsInTutorial() && tutorialMode == eTUTORIAL_MODE.FIRST_SCOUT;

    public bool IsTutorialProduceSelect() => KvTutorialManager.IsInTutorial() && tutorialMode == eTUTORIAL_MODE.PRODUCE;

    protected override void OnCreated()
    {
        I = this;
        var startIndex = s_startIndex.Take();
        if (KvTutorialManager.I?.GetTutorialState() == KvTutorialManager.eTUTORIAL.OPENING_STORY) tutorialMode = eTUTORIAL_MODE.FIRST_SCOUT;
        switchList.SetIndex((int)(IsFirstIdolScout() ? eSCREEN_INDEX.STORY_SELECT : startIndex));
        KvLoadingManager.SetLoadingProcessOnAwake(cbOnLoading, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        if (IsFirstIdolScout())
        {
            screenTitle = KvUIScreenTitle.Load(
                headerParent, KvLocalizeCode.c_TUTORIAL__FIRST_IDOL_SCOUT, null, KvDef.eSCREEN_TITLE_TYPE.TITLE_ONLY);
            screenTitle.SetBackButtonActive(false);
        }
        else
        {
            KvGlobalMenu.Load(headerParent, null, null);
            screenTitle = KvUIScreenTitle.Load(headerParent, c_TITLES[switchList.GetIndex()], CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
            screenHeader = KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.STANDARD, null);
            screenHeader.SetCallbackTransitionPurchase(_ => KvScreenPurchaseShop.OpenFromHere(KeepPage()));
        }
        switchList.OnSwitchOutEnd = () => screenTitle.SetTitle(c_TITLES[switchList.GetIndex()]);
        KvScreenIdolList.I?.SetOnExitViewMode(() => PlayBgm(this));
        KvTextureGC.AllCollect(Object.Name);
    }

    protected override void OnDestroyed()
    {
        spriteManagerHelper.Destroy();
        I = null;
    }

    private void CbBack()
    {
        var page = GetCurrentScreenIndex();
        if (page == eSCREEN_INDEX.PRODUCE_SELECT)
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        else if (page != eSCREEN_INDEX.IDOL_LIST || KvScreenIdolList.I?.TryExitViewMode() != true) SwitchScreen(page - 1);
    }
}
