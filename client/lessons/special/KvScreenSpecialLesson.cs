/*
 * Sets up the lesson screen and carries a lesson from the button press to the start of its show.
 * OnCreated takes the card left by SetInputParam and loads what the screen needs; OnStarted wires
 * the buttons and shows the book. A press opens the confirm dialog, whose callback sends the
 * request, and TakeAnswer writes the answer into the player's data. Once its further loads are
 * done, StartLessonEffect takes over. The touch blocker, raised when the request is made, stays up
 * until ShowReward lowers it.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// Where a card works through its schedule book. The book, the buttons and the dialogs ask it for the rules, through <see cref="I"/>.
/// </summary>
public partial class KvScreenSpecialLesson : Component, IShowsHoldings
{
    private const string c_SCREEN_NAME = "SpecialLesson";
    private const string c_NORMAL_BACKGROUND_NAME = "SPLesson/BG_normal.png", c_STAIR_BACKGROUND_NAME = "SPLesson/BG_stairs.png";
    /// <summary>
    /// The names sent to the server, indexed by the lesson type's value.
    /// </summary>
    private static readonly string[] c_LessonTypeStringArray = ["vocal", "dance", "visual"];

    /// <summary>
    /// Carries the card over to a screen that does not exist yet, so SetInputParam has to be called
    /// before the screen is created.
    /// </summary>
    private static readonly KvHandover<KvUserCard> s_targetCard = new();

    [Set] public Image backgroundImage;
    [Set] public SceneObject systemUiParent, lessonTopPanel, touchBlocker;
    [Set] public KvScreenSpecialLessonScheduleBook scheduleBook;
    [Set] public KvScreenSpecialLessonChara targetChara;
    [Set] public KvSpecialLessonButtons lessonButtons;
    [Set] public KvButtonFast helpButton, boardButton, memoButton, skipButton;
    [Set] public KvScreenSpecialLessonTutorial tutorialManager;

    private KvUserCard targetCard;
    private List<KvDescriptionSet> descriptionSetList = [];
    private eSP_LESSON_TYPE selectedLessonType;
    /// <summary>
    /// Set only when a lesson's answer changes the costume, and null again after that show. Stamp
    /// and ChangeCostume tell by it whether a change is to be played.
    /// </summary>
    private KvSpLessonCardChangeSet? cardChengeSet;
    /// <summary>
    /// Kept apart from cardChengeSet, which is already cleared when StageRewardDialog needs to know
    /// whether this lesson changed her.
    /// </summary>
    private bool doCostumeChangeLesson;
    private List<KvResponseSongInfo> releaseSongList = [];
    private KvResponseClearedMissions clearedMissions = new();

    public static KvScreenSpecialLesson? I { get; private set; }

    /// <summary>The player's own record of the card; a lesson writes its result into it.</summary>
    public static void SetInputParam(KvUserCard pUserCard) => s_targetCard.Leave(pUserCard);

    public KvButtonFast GetTutorialTargetLessonButton() => lessonButtons[eSP_LESSON_TYPE.VOCAL].button;

    public void UpdateHoldings() => lessonButtons.Show(eSP_LESSON_TYPE.NON);

    protected override void OnCreated()
    {
        I = this;
        targetCard = s_targetCard.Peek();
        // Reads the card through GetTargetUserCard, so targetCard must be set first.
        InitLessonMenuAndCellList();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, loads.Add(), Object.Name);
            targetChara.Initialize(GetTargetUserCard().GetMasterCard().characterId, loads.Add());
            KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.SP_LESSON,
                loads.Add<List<KvDescriptionSet>>(pages => descriptionSetList = pages));
            KvSpriteManager.RequestSprite(c_NORMAL_BACKGROUND_NAME, loads.Add(backgroundImage.Expect()), nameof(KvScreenSpecialLesson));
            if (KvTutorialManager.IsInTutorial()) KvUserData.RequestAPI(eUSERTABLE.ITEM, loads.Add());
        });
    }

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(systemUiParent, c_COMMON__SPECIALLESSON, CbBack, eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(systemUiParent, eHEADER_TYPE.SHOP, null);
        KvGlobalMenu.Load(systemUiParent, null, null);
        KvUIAudioPlayer.PlayBgm(KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU, true, 0, 0.3f);

        lessonButtons.Load(CbPressLessonButton);
        lessonButtons.Show(eSP_LESSON_TYPE.NON);
        helpButton.OnClickUp(() => KvDialogImageDescription.Open(descriptionSetList, false));
        boardButton.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.SPECIAL_LESSON_BOARD));
        memoButton.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.SPECIAL_LESSON_POSSESSION_MEMO));
        skipButton.OnClickUp(SkipLessonEffect);
        ReturnToTheBook();
        if (KvTutorialManager.IsInTutorial()) tutorialManager.CheckTutorial();
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, descriptionSetList);
    }

    protected override void OnDestroyed()
    {
        descriptionSetList.ForEach(page => page.DestroySprite());
        StopLessonSe();
        KvUIAudioPlayer.UnloadAllVoice();
        // A screen created later has put itself here, and that one must not be wiped out by the
        // end of this one.
        if (I == this) I = null;
    }

    private void CbBack()
    {
        // The blocker is up from the confirmed start of a lesson until its reward, so the player
        // cannot leave while the answer or the show is still running.
        if (touchBlocker.Active) return;
        KvWait.StopAll();
        KvScreenCardDetail.SetInputParam(GetTargetUserCard(), GetTargetUserCard().GetUserCharacter()!, eSCREENPATHTYPE.IDOL_LIST, true);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.CARD_DETAIL);
    }

    private void CbPressLessonButton(eSP_LESSON_TYPE eType)
    {
        // The limit-breaking lessons open only when the ordinary ones of all types are done. With
        // vocal's ordinary lessons finished but one dance lesson left, a press on vocal finds a
        // limit-breaking menu and does nothing.
        if (FindNextMenu(eType) is not { } menu || menu.CheckLimitBreakingMenu() && !IsCompletedNormalLesson()) return;
        // The type is taken from the menu, not from the button, since the later steps use it as an
        // index into lists of vocal, dance and visual.
        KvDialogSpecialLessonStartConfirm.SetInputParam((eSP_LESSON_TYPE)menu.GetLessonType(), CbPressLessonStartButton);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SPECIAL_LESSON_START_CONFIRM);
    }

    private void CbPressLessonStartButton(eSP_LESSON_TYPE eType)
    {
        selectedLessonType = eType;
        touchBlocker.Active = true;
        systemUiParent.Active = false;
        // Stays set until the loads in TakeAnswer are done, which covers the lesson request and
        // those that follow it.
        Get<KvScreen>()!.NeedsEveryCall = true;
        if (KvTutorialManager.IsInTutorial())
        {
            RequestTutorialLesson(KvTutorialManager.I!);
            return;
        }
        // The counts are still the old ones here, so the total is the index of the next cell: with
        // five lessons done, index 5 is the sixth cell, the one this lesson stamps.
        var request = new KvRequestDoSpLesson
        {
            user_id = GetUserID(), userCardId = GetTargetUserCard().id, type = c_LessonTypeStringArray[(int)eType],
            cell_id = (int)spLessonCellList[GetTotalLessonedCount(eSP_LESSON_TYPE.ALL)].keyId,
        };
        KvAPIManager.ReqAPI<KvResponseDoSpLesson>(eAPITYPE.DO_SP_LESSON, response => TakeAnswer(response.card, response.user), request);
    }

    private void RequestTutorialLesson(KvTutorialManager tutorial)
    {
        // Read once before the call, so that the choice of endpoint and the status sent, one above
        // the current state, rest on the same value.
        var state = tutorial.GetTutorialState();
        var kind = state == KvTutorialManager.eTUTORIAL.IDOL_STORY ? eAPITYPE.TUTORIAL_SP_LESSON_FIRST : eAPITYPE.TUTORIAL_SP_LESSON_SECOND;
        KvAPIManager.ReqAPI<KvResponseTutorialDoSpLesson>(kind, response =>
        {
            TakeAnswer(response.card, response.user);
            tutorial.UpdateTutorialStatue(response.isTutee, response.status);
        }, new KvRequestTutorialDoSpLesson { userCardId = GetTargetUserCard().id, status = (int)state + 1 });
    }

    private void TakeAnswer(KvResponseCard card, KvResponseSpLessonUser user)
    {
        // Compared before the answer is written into the record, because afterwards the old state
        // could no longer be told from the new.
        doCostumeChangeLesson = !GetTargetUserCard().isChanged && card.isChanged;
        GetTargetUserCard().UpdateSpLessonData(card);
        KvUserData.GetUserItems().Update(user.items.ConvertAll(item => new KvUserItem(item)), bAllowCreateItem: false);
        releaseSongList = user.releasedSongs;
        user.characters.ForEach(KvUserData.GetUserCharacters().UpdateFromResponse);

        var loads = new KvLoadCounter(this, counter =>
        {
            // The counter also reports while loads are outstanding; the show must wait for all of
            // them, as it uses the sprites, the voice and the missions without checking again.
            if (!counter.IsDone) return;
            Get<KvScreen>()!.NeedsEveryCall = false;
            StartLessonEffect();
            // Hidden only after the show has set its stage, so that the loading display covers the
            // switch from the book.
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        });
        KvAPIManager.ReqAPI(eAPITYPE.MISSIONS_REWARDS, loads.Add<KvResponseClearedMissions>(response => clearedMissions = response));
        if (doCostumeChangeLesson) cardChengeSet = LoadChangeSet(GetTargetUserCard().GetMasterCard(), loads);
        // Comes after the last Add, those made inside LoadChangeSet included, so that the counter
        // knows the full set of loads.
        loads.Seal();
    }

    private static KvSpLessonCardChangeSet LoadChangeSet(KvMasterCard master, KvLoadCounter loads)
    {
        var words = KvMasterManager.GetMasterData<KvMasterWords>();
        // The set is returned before its sprites have arrived; the load callbacks fill it in
        // later, so it is to be read only once the counter is done.
        var set = new KvSpLessonCardChangeSet { changeWord = words.GetValueOrDefault(master.GetMasterCharacter().changeWordId) };
        var before = GetCardCostumeFromMasterCard(master, eCHANGE_STATE.NOT_CHANGE);
        // Without a costume the whole call is skipped, its Add included, so the sprite stays null
        // and the counter does not wait for it.
        before?.GetSpriteStanding(loads.Add<Sprite?>(sprite => set.speaker = sprite));
        before?.GetSpriteFullScreen(loads.Add<Sprite?>(sprite => set.changeBeforeCard = sprite));
        GetCardCostumeFromMasterCard(master, eCHANGE_STATE.CHANGE)
            ?.GetSpriteFullScreen(loads.Add<Sprite?>(sprite => set.changeAfterCard = sprite));
        KvSpriteManager.RequestSprite(c_STAIR_BACKGROUND_NAME, loads.Add<Sprite?>(sprite => set.stairs = sprite),
            nameof(KvScreenSpecialLesson));
        // Loaded ahead because KvScreenSpecialLessonChangeBeforeEffect plays this voice directly
        // from a call of its clip.
        if (set.changeWord is { HasVoice: true } word)
            KvUIAudioPlayer.RequestVoice(word.fileName, loads.Add(), nameof(KvScreenSpecialLesson));
        return set;
    }
}
