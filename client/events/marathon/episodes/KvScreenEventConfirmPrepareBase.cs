/*
 * Prepares and starts an event run from the chosen quest and deck. SetSelectQuestData has to leave
 * the quest before the page comes in, as Refresh reads it each time. A tap on start saves the
 * deck, checks the stamina, prepares the drama if it is new, and only then takes the cost and
 * calls the subclass's StartWork. The ticket button takes a separate path through two dialogs to
 * the group's appeal time cut-in. The deck index is kept in local data, so it survives the page.
 */
using Kv.Work;

namespace Troupe.Client;

/// <summary>The last page before an event's run: the deck that will work, a ticket for an appeal time, and the way in.</summary>
public abstract class KvScreenEventConfirmPrepareBase : Component
{
    /// <summary>Milliseconds between two taps of the auto mode.</summary>
    public const int c_AUTO_INPUT_INTERVAL = 300;

    private const string c_APPEAL_TICKET = "Item::AppealTicket";

    private static readonly KvHandover<KvMasterMarathonQuest?> s_quest = new();

    [Set] public KvSwitchListItem switchListItem;
    [Set] public SceneObject unitInformationParent, imageStartProduceGrayOut;
    [Set] public KvButtonFast startProduceButton, appealItemButton;
    [Set] public Text textEventName, textQuestName, textCost;
    [Set] public KvWorkAutoModePreparation autoMode;

    private KvUnitInformation? unitInformation;

    /// <summary>Null once the screen is going.</summary>
    protected abstract KvScreenEventEpisodeSelectGroupBase? Group { get; }

    /// <summary>The deck will also sing a live, so its performances and costumes matter.</summary>
    protected abstract bool HasLive { get; }

    /// <summary>
    /// Read afresh at each use, so a ticket used on this page counts for the run once the marathon
    /// detail holds it. Null when there is no detail or no appeal time.
    /// </summary>
    protected static KvResponseEventAppealTime? AppealTime => KvEventContainer.I.LatestMarathonDetail?.user.marathon.appealTime;

    private static KvMasterMarathonQuest Quest => s_quest.Peek()!;

    private static int DeckIndex => KvLocalDataManager.Get(KvDef.KeyEventDeckIndex, 0);

    /// <summary>What the page shows whenever it comes in.</summary>
    public static void SetSelectQuestData(KvMasterMarathonQuest pQuestData) => s_quest.Leave(pQuestData);

    protected abstract void StartWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, KvCharagekiInputParam? pStory);

    protected override void OnCreated()
    {
        // The local variable lets the handlers below use the panel without null checks.
        var panel = unitInformation = KvUnitInformation.CreateInstance(unitInformationParent,
            new(KvUserDecks.Category.Marathon, KvDef.eCARD_STATUS.EVENT)
            {
                initialDeckIndex = DeckIndex, onIndexChanged = CbOnDeckChanged, doOnPerformanceButton = HasLive,
                doOnCostumeButton = HasLive,
            });
        switchListItem.OnSwitchInStart += Refresh;
        // Swiping through decks works only while the page is fully in; it is turned off as soon as
        // the page starts to leave, so a swipe cannot change the deck during the move.
        switchListItem.OnSwitchInEnd += () => panel.SetDoCheckSwipe(true);
        switchListItem.OnSwitchOutStart += () => panel.SetDoCheckSwipe(false);
        switchListItem.OnSwitchOutEnd += () =>
        {
            // Unsaved deck changes are dropped only on the way back to the episode list. If the
            // whole screen is going, Group is null, the comparison is false and nothing is reset.
            if (Group?.GetCurrentScreenIndex() == KvScreenEventEpisodeSelectGroupBase.eSCREEN_INDEX.EPISODE_SELECT)
                panel.ResetDeckChanges();
        };
    }

    protected override void OnStarted()
    {
        startProduceButton.OnClickUp(CbPressStartProduceButton);
        appealItemButton.OnClickUp(CbPressOpenAppealTimeItem);
    }

    private void CbOnDeckChanged(int sIndex)
    {
        // Stored at every change, because Refresh takes the index from local data when the page
        // comes in again.
        KvLocalDataManager.Set(KvDef.KeyEventDeckIndex, sIndex);
        KvLocalDataManager.Save();
        UpdateStartButton();
    }

    private void Refresh()
    {
        // The marathon detail must be loaded by now, since it is used here without a check.
        textEventName.Content = KvEventContainer.I.LatestMarathonDetail!.marathon.title;
        textQuestName.Content = Quest.name;
        textCost.ShowPlain(Quest.ap);
        unitInformation!.UpdateDeckData(DeckIndex);
        UpdateStartButton();
    }

    private void UpdateStartButton()
    {
        // The panel may report a deck while CreateInstance is still running, before the field is
        // set. Refresh brings the button up to date later.
        if (unitInformation == null) return;
        // A deck that lacks essential cards cannot start; the grey cover follows the button.
        startProduceButton.interactable = !unitInformation.GetCurrentUserDeck().IsNotSetEssentialCards();
        imageStartProduceGrayOut.Active = !startProduceButton.interactable;
    }

    private void CbPressStartProduceButton()
    {
        var deck = unitInformation!.GetCurrentUserDeck();
        // Held for the callback, which may run later, so that the quest checked and paid for is
        // the one shown at the tap.
        var quest = Quest;
        // The deck is saved first, because the run is then created from its id.
        KvUserData.GetUserDecks().SaveIfChanged(deck, () =>
        {
            // Having exactly the cost is enough: with 20 stamina a quest of 20 starts and leaves
            // 0. With 19 the recovery dialog opens instead and nothing is taken.
            if (KvUserData.GetUserDataCommon().Ap.Value >= quest.ap)
            {
                StartProduce(quest, deck);
                return;
            }
            KvDialogStaminaLpRecovery.SetRecoveryType(KvDef.eRECOVERY_TYPE.STAMINA);
            KvDialogStaminaLpRecovery.SetReturnShopCallback(Group?.KeepPage());
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY);
        });
    }

    private void StartProduce(KvMasterMarathonQuest pQuest, KvUserDeck pDeck)
    {
        var info = KvWorkPartQuestInfo.CreateEventQuestInfo(KvDef.eQUEST_TYPE.MARATHON, KvEventContainer.I.GetMarathonsId(),
            (int)pQuest.keyId);
        // Without a drama, or with one that the group does not count as new, the run starts at
        // once and gets null for its story.
        if (KvWorkPartInputParam.Create(info, pDeck.id).charagekiParam is not { } story || !Group!.CheckIsNewDrama(story.dramaId))
        {
            HandOver(null);
            return;
        }
        story.isNewCharageki = true;
        KvScreenLoadingProduce.SetInstanceTipsType(KvDef.eLOADING_TIPS_TYPE.MARATHON_EVENT);
        // The run starts only from this callback, so the stamina stays untouched until the drama
        // is prepared.
        KvScreenCharageki.PrepareCharageki(story, story.hasVoice, () =>
        {
            story.checkIsNew = false;
            story.endLoadingType = KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE;
            HandOver(story);
        });

        void HandOver(KvCharagekiInputParam? pStory)
        {
            autoMode.HasStartingWork = true;
            // The cost is taken from the local stamina here, on the one path that both cases
            // share, so it is paid once per start.
            KvUserData.GetUserDataCommon().Ap.Value -= pQuest.ap;
            StartWork(pQuest, new MarathonWorkContextFactory(pQuest, pDeck, AppealTime), pStory);
        }
    }

    private void CbPressOpenAppealTimeItem()
    {
        var masters = KvMasterManager.GetMasterData<KvMasterItems>();
        // The filter lets through only items that have a master row, so the lookup in the sorting
        // cannot miss. Tickets with the highest priority come first.
        var tickets = KvUserData.GetUserItems().SearchUsableItems()
            .Where(item => item.IsExist() && masters.GetValueOrDefault(item.itemId)?.type == c_APPEAL_TICKET)
            .OrderByDescending(item => masters[item.itemId].priority);
        // A ticket can be used only when no appeal time is running. If endAt is 1000, the list
        // refuses at 999 and allows from 1000 on; with no appeal time the end counts as 0.
        KvDialogSelectableItemList.SetInputParam(new([.. tickets], CbSelectTicket)
        {
            pTitleText = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ITEM_USE_CONFIRM),
            pNullListText = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__NO_AVAILABLE_ITEM),
            pSelectText = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__USE_BTN),
            pCanUseItem = _ => (AppealTime?.endAt ?? 0) <= KvDef.GetCurrentClientTime(),
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST);
    }

    private void CbSelectTicket(KvDialogSelectableItemListResult pChoice)
    {
        var ticket = pChoice.GetSelectedListItem().GetShowingItem()!;
        // Every appeal ticket needs a row in this table, since First throws when none matches.
        var effect = KvMasterManager.GetMasterData<KvMasterMarathonAppealItem>().Values.First(row => row.itemId == ticket.itemId);
        // The choice alone uses nothing: the cut-in with the ticket's duration and percentage
        // starts from the confirming dialog's callback.
        KvDialogConfirmAppealItemRecovery.SetInputParam(ticket, 1, () =>
        {
            // The dialog also closes when the whole screen goes, and then no ticket is used.
            if (KvUIManager.I!.InternalIsIdle())
                Group?.PlayAppealTimeCutin(
                    new() { durationSeconds = effect.durationSeconds, additionalPercent = effect.additionalPercent });
        }, null);
        // The list is closed before the confirmation is asked for.
        pChoice.GetDialog().CloseDialog();
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_APPEAL_ITEM_USE);
    }
}
