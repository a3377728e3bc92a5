/*
 * Shows the quest left by SetInputParam and starts its run with the chosen deck. The page is
 * filled by Refresh whenever it begins to switch in, while OnFrame redraws the cost when the
 * cached coefficients run out. A press on the start button saves the deck, checks the AP, hands
 * the run's parameters to KvScreenWorkGroup and opens the work screen, if need be after preparing
 * a story. The deck index lives in the local data, so it outlasts the page.
 */
namespace Troupe.Client;

/// <summary>The last page before a run of the main quest: its missions, its cost, and the deck that will work.</summary>
public class KvScreenConfirmPrepare : Component
{
    private const string c_COLOR_AP_HALF = "#00CEDB";

    /// <summary>
    /// Has to be left before the page switches in, since Refresh looks up the quest by it. It is
    /// read with Peek, so that GetInputParam and a later Refresh can read it too.
    /// </summary>
    private static readonly KvHandover<int> s_questId = new();

    [Set] public KvSwitchListItem switchListItem;
    [Set] public SceneObject textProduceMission, imageSpecialMission, contentMissionParent, unitInformationParent, imageStartProduceGrayOut;
    [Set] public KvMissionContentBase contentMissionSong, contentMissionOther;
    [Set] public KvTextLocalization textMissionInfo;
    [Set] public Text textCost, textAreaName, textQuestName, textWeeks;
    [Set] public KvButtonFast buttonStartProduceByAP;
    [Set] public KvWorkAutoModePreparation autoMode;
    [Set] public KvScreenTutorialConfirmPrepare tutorialConfirmPrepareManager;

    private KvMasterMainArea masterArea;
    private KvMasterMainQuest? masterQuest;
    private KvUnitInformation? unitInformation;

    public static KvScreenConfirmPrepare? I { get; private set; }

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    /// <summary>The tutorial is played with the first.</summary>
    private static int DeckIndex => KvTutorialManager.IsInTutorial() ? 0 : KvLocalDataManager.Get(KvDef.KeyNormalDeckIndex, 0);

    public static void SetInputParam(int sQuestId) => s_questId.Leave(sQuestId);

    public static int GetInputParam() => s_questId.Peek();

    /// <summary>
    /// Id 0 marks an empty place: a deck with the ids 5, 0 and 7 counts 2.
    /// </summary>
    public static int GetValidCardNumInDeck(KvUserDeck pDeck) => pDeck.GetCards().Count(card => card.id != 0);

    /// <summary>The live's result names area and quest, also after a restart.</summary>
    public static void KeepNamesForResult(KvMasterMainQuest pQuest)
    {
        var area = KvMasterManager.GetMasterData<KvMasterMainArea>()[pQuest.areaId];
        KvLocalDataManager.Set(KvDef.KeyChapterName, area.name, KvDef.NamespaceProduce);
        KvLocalDataManager.Set(KvDef.KeyEpisodeName, pQuest.name, KvDef.NamespaceProduce);
        KvLocalDataManager.Save(KvDef.NamespaceProduce);
    }

    protected override void OnCreated()
    {
        I = this;
        unitInformation = KvUnitInformation.CreateInstance(unitInformationParent,
            new(KvUserDecks.Category.MainQuest, KvDef.eCARD_STATUS.STANDARD)
            {
                initialDeckIndex = DeckIndex, onIndexChanged = CbOnDeckChanged,
            });
        switchListItem.OnSwitchInStart += Refresh;
        // Swiping between decks is allowed from the end of the switch in to the start of the
        // switch out, and not in the tutorial, which keeps to deck 0.
        switchListItem.OnSwitchInEnd += () => unitInformation.SetDoCheckSwipe(!KvTutorialManager.IsInTutorial());
        switchListItem.OnSwitchOutStart += () => unitInformation.SetDoCheckSwipe(false);
        switchListItem.OnSwitchOutEnd += () =>
        {
            // Unsaved deck changes are dropped on the way back to the choice of episodes; on a
            // switch to another page they are kept.
            if (Group.GetCurrentScreenIndex() == KvScreenProduceSelectGroup.eSCREEN_INDEX.EPISODE_SELECT)
                unitInformation.ResetDeckChanges();
        };
    }

    protected override void OnStarted()
    {
        buttonStartProduceByAP.OnClickUp(CbStartProduceByAP);
        tutorialConfirmPrepareManager.TutorialCheck();
    }

    protected override void OnFrame()
    {
        // The tutorial pays the full price, so it has no coefficients to refresh. Outside it, the
        // old data is reset before ShowCost asks the cache again; the other way round the outdated
        // price would stay on the page.
        if (KvTutorialManager.IsInTutorial() || !KvAPICacheData.GetQuestCoefficientsCache().NeedToUpdate()) return;
        KvAPICacheData.GetQuestCoefficientsCache().ResetData();
        ShowCost();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(I, this)) return;
        I = null;
        KvLocalDataManager.Unload(KvDef.NamespaceProduce);
    }

    private void CbOnDeckChanged(int sIndex)
    {
        KvLocalDataManager.Set(KvDef.KeyNormalDeckIndex, sIndex);
        KvLocalDataManager.Save();
        UpdateStartButton();
    }

    private void Refresh()
    {
        masterQuest = KvMasterManager.GetMasterData<KvMasterMainQuest>()[s_questId.Peek()];
        masterArea = KvMasterManager.GetMasterData<KvMasterMainArea>()[masterQuest.areaId];
        textAreaName.Content = masterArea.name;
        textQuestName.Content = masterQuest.name;
        textWeeks.Content = masterQuest.weeksCount + KvLocalizeManager.Format(KvLocalizeCode.c_WORK__WEEK);
        ShowCost();
        ShowMissions();
        // Comes before UpdateStartButton, which judges the deck that unitInformation currently
        // shows.
        unitInformation!.UpdateDeckData(DeckIndex);
        UpdateStartButton();
        KvScreenProduceSelectGroup.PlayBgm(this);
    }

    private void ShowMissions()
    {
        // Copied to an array first, because destroying a row changes the list of children that the
        // loop runs through.
        foreach (var row in contentMissionParent.Children.ToArray()) DestroyNow(row);
        var missions = Group.GetConditionMissionsByQuestId((int)masterQuest!.keyId).Order().ToList();
        foreach (var mission in missions)
        {
            Copy(mission.IsMissionTypeSong() ? contentMissionSong : contentMissionOther, contentMissionParent)
                .SetParameter(mission, Group.CheckConditionMissionCleared(mission.keyId));
        }
        // Looks at the first mission after sorting, so the order of the missions decides which
        // heading is shown. A quest without missions gets the normal one.
        bool isSpecial = missions is [var first, ..] && first.IsSpecialMission();
        textMissionInfo.SetCode(isSpecial ? KvLocalizeCode.c_PRODUCE__SPECIAL_MISSION_INFO : KvLocalizeCode.c_PRODUCE__NORMAL_MISSION_INFO);
        textProduceMission.Active = !isSpecial;
        imageSpecialMission.Active = isSpecial;
    }

    private int FindCost(out bool isReduced)
    {
        int cost = masterQuest!.ap;
        // In the tutorial the cache is not asked and the cost stays at the quest's ap. Otherwise
        // ApplyCoefficient sets the cost, whether or not it reports a reduction.
        isReduced = !KvTutorialManager.IsInTutorial() && KvAPICacheData.GetQuestCoefficientsCache().ApplyCoefficient(masterQuest, out cost);
        return cost;
    }

    private void ShowCost()
    {
        textCost.ShowPlain(FindCost(out bool isReduced));
        textCost.Color = isReduced ? KvDef.CreateColorFromHtmlString(c_COLOR_AP_HALF) : Color.White;
    }

    private void UpdateStartButton()
    {
        // A deck change reported while CreateInstance is still running would find the field unset;
        // Refresh updates the button later in any case.
        if (unitInformation == null) return;
        buttonStartProduceByAP.interactable = !unitInformation.GetCurrentUserDeck().IsNotSetEssentialCards();
        imageStartProduceGrayOut.Active = !buttonStartProduceByAP.interactable;
    }

    private void CbStartProduceByAP()
    {
        var deck = unitInformation!.GetCurrentUserDeck();
        // The rest waits for the callback, so that the run is not started with a deck the server
        // does not know yet.
        KvUserData.GetUserDecks().SaveIfChanged(deck, () =>
        {
            // The cost is worked out anew at the press, not taken from the label. AP equal to the
            // cost is enough: 10 AP pay for a cost of 10, while 9 lead to the recovery dialog.
            if (KvUserData.GetUserDataCommon().Ap.Value >= FindCost(out _))
            {
                Group.GiveUpEvent(() => StartProduce(deck));
                return;
            }
            KvDialogStaminaLpRecovery.SetRecoveryType(KvDef.eRECOVERY_TYPE.STAMINA);
            KvDialogStaminaLpRecovery.SetReturnShopCallback(Group.KeepPage());
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY);
        });
    }

    private void StartProduce(KvUserDeck pDeck)
    {
        var param = KvWorkPartInputParam.Create(KvWorkPartQuestInfo.CreateNormalQuestInfo((int)masterQuest!.keyId), pDeck.id);
        param.clearedMissionIdsCondition = [.. Group.resQuests.quest.clearedConditionMissionIds];
        // Leaves the parameters for the work screen and deletes a saved run of another quest or
        // deck, which that screen would otherwise find. Parameters that do not validate are
        // ignored.
        KvScreenWorkGroup.UpdateQuestParam(param);
        KeepNamesForResult(masterQuest);
        if (param.charagekiParam is not { } story) OpenWork();
        else
        {
            // Read again by the work screen: once the server has accepted the start, a new story
            // is shown before the work begins.
            story.isNewCharageki = Group.CheckIsNewDrama(story.dramaId);
            KvScreenCharageki.PrepareCharageki(story, story.isNewCharageki && story.hasVoice, OpenWork);
        }
    }

    private void OpenWork()
    {
        autoMode.HasStartingWork = true;
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.WORK, KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE);
    }
}
