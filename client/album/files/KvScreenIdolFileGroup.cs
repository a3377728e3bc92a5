/*
 * Runs the idol file screen: it takes the handed-over inputs, has the domain load the data, and
 * keeps the selected idol that the button actions read. OnStarted gives the loaded list to the
 * strip, which answers through SelectIdol; that picks a line, requests its voice and fills the
 * view. UpdateHoldings redraws the same idol without a new line. The 3D viewer takes the screen's
 * place until it hands back the idol last shown.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The idols' files: one is chosen from a strip, and her second page leads to all that has been collected of her.</summary>
public class KvScreenIdolFileGroup : Component, IShowsHoldings
{
    public enum eSCREEN_TYPE { TUTORIAL, TOP, DETAIL }

    public const int c_NONE = -1;
    private const int c_COMMENT_LINE_LENGHT = 33;

    /// <summary>
    /// Each setter copies the waiting values with one of them changed, so they can be called in
    /// whatever order before the screen opens. With none called, back leads to the menu.
    /// </summary>
    private static readonly KvHandover<(eSCREENPATHTYPE BackScreen, int UnitId, int CharacterId)> s_input =
        new((eSCREENPATHTYPE.MENU, c_NONE, c_NONE));

    [Set] public KvScreenIdolFileView thisView;
    [Set] public KvScreenTutorialIdolFileTop idolFileTopTutorialManager;

    private eSCREENPATHTYPE backScreen;
    private int unitId, firstCharacterId;
    private KvScreenIdolFileDomain domain = null!;
    private KvMasterCharacter selectedCharacter = null!;
    private KvModelViewerBehaviour? modelViewerBehaviour;
    private eSCREEN_TYPE currentScreenType = eSCREEN_TYPE.TOP;

    public static KvScreenIdolFileGroup? I { get; private set; }

    /// <summary>Like the two other inputs, it lasts for one visit.</summary>
    public static void SetBackScreenType(eSCREENPATHTYPE eScreen) => s_input.Leave(s_input.Peek() with { BackScreen = eScreen });

    /// <summary>From 1 on, only this unit's idols are listed.</summary>
    public static void SetSelectedUnitId(int sUnitId) => s_input.Leave(s_input.Peek() with { UnitId = sUnitId });

    public static int GetSelectedUnitId() => I?.unitId ?? c_NONE;

    public static void SetSelectedCharacterId(int sCharacterId) => s_input.Leave(s_input.Peek() with { CharacterId = sCharacterId });

    public KvResponseUserDramas GetUserDramas() => domain.GetResponseUserDrama();

    protected override void OnCreated()
    {
        I = this;
        (backScreen, unitId, firstCharacterId) = s_input.Take();
        var services = KvServiceLocator.GetOrCreateInstance();
        domain = new(services.pUIService, services.pMasterDataService, services.pApiService, services.pUserDataService);
        KvLoadCounter.LoadOnAwake(this, loads => domain.Initialize(unitId, loads));
    }

    protected override void OnStarted()
    {
        bool isTutorial = KvTutorialManager.IsInTutorial();
        thisView.commonView.Initialize(CbBack, GoToShop, isTutorial);
        thisView.idolView.Initialize(KvScreenIdolFileIdolView.eIDOL_VIEW_MODE.IMAGE, new(
            () => UpdateComment(true), thisView.ShowIdolImage, () => thisView.ShowIdolChibiChara(selectedCharacter),
            thisView.ChangeIdolChibiCharaAnim, Show3dViewMode, domain.HasAnyLiveCostumes));
        // This selects an idol before it returns and so calls SelectIdol, which uses the picture
        // view; that view is therefore initialised first. The button actions below read
        // selectedCharacter when pressed, not now, so they follow later choices.
        thisView.footerView.Initialize(domain.loadIdolList, id => SelectIdol(id, true), firstCharacterId, isTutorial);
        thisView.InitializeIdolDetailView(new()
        {
            showDetail = ShowIdolDetail,
            updateComment = () => UpdateComment(true),
            scoutIdol = () => domain.ScoutIdol(selectedCharacter),
            showResume = () => domain.ShowResume(selectedCharacter),
            idolMemory = () => domain.TransitToIdolMemory(selectedCharacter),
            showRelationship = () => domain.ShowRelationship(selectedCharacter),
            showIntroduction = () => domain.ShowIntroduction(selectedCharacter),
            kizunePicutreBook = () => domain.TransitToKizunaPictureBook(selectedCharacter),
            voiceList = () => domain.TransitToVoiceList(selectedCharacter),
            cardAlbum = () => domain.TransitToCardAlbum(selectedCharacter),
        }, isTutorial);
        // PlayVoice returns at once while the tutorial's explanation is unfinished, so the first
        // selection above may have been silent; the tutorial gets PlayVoice as its callback.
        idolFileTopTutorialManager.TutorialCheck(PlayVoice);
    }

    protected override void OnDestroyed()
    {
        domain.UnLoadSprites();
        domain.UnloadVoice();
        // The viewer hangs from this screen's parent, so it would not go together with this
        // screen.
        if (modelViewerBehaviour != null) DestroyNow(modelViewerBehaviour.Object);
        I = null;
    }

    private void CbBack()
    {
        // The first case that fits wins: the tutorial leaves for PRODUCE_SELECT, an open viewer is
        // closed before the page changes, and the second page returns to the top before backScreen
        // is used.
        if (KvTutorialManager.IsInTutorial()) KvUIManager.ReqScreen(eSCREENPATHTYPE.PRODUCE_SELECT);
        else if (modelViewerBehaviour != null) Destroy(modelViewerBehaviour.Object);
        else if (currentScreenType == eSCREEN_TYPE.DETAIL) ShowIdolTop();
        else KvUIManager.ReqScreen(backScreen);
    }

    /// <summary>The way back from there leads to the same idol.</summary>
    private void GoToShop()
    {
        // OnCreated has taken the inputs, so they are left again for the return. They are copied
        // here, which frees the callback from this screen's fields.
        var input = (backScreen, unitId, selectedCharacter.masterCharacterId);
        KvScreenPurchaseShop.OpenFromHere(() => s_input.Leave(input));
    }

    private void ShowIdolTop()
    {
        currentScreenType = eSCREEN_TYPE.TOP;
        thisView.ShowIdolTop();
    }

    private void ShowIdolDetail()
    {
        currentScreenType = eSCREEN_TYPE.DETAIL;
        thisView.ShowIdolDetail();
    }

    private void SelectIdol(int sCharacterId, bool bPlayVoice)
    {
        if (domain.loadIdolList.Find(idol => idol.masterCharacterId == sCharacterId) is not { } idol) return;
        selectedCharacter = idol;
        UpdateComment(bPlayVoice);
        ShowSelected();
    }

    /// <summary>Shows her cards and trust at once, and what the server has to tell as it comes: a new idol brings her first memory.</summary>
    public void UpdateHoldings()
    {
        // The counter's callback redraws through ShowSelected, which reads the figures afresh and
        // leaves the comment and its voice alone. The picture stays too, since the picture view
        // skips an idol it already shows.
        var loads = new KvLoadCounter(this, _ => ShowSelected());
        domain.LoadReleased(loads);
        loads.Seal();
    }

    private void ShowSelected()
    {
        int id = selectedCharacter.masterCharacterId;
        thisView.SetIdol(selectedCharacter, domain.GetKizunaRelaseRate(id), domain.GetIdolMemoryReleaseRate(selectedCharacter),
            domain.GetVoiceListReleaseNum(id, KvDef.GetCurrentClientTime()), domain.GetCardAlbumReleaseNum(id));
    }

    private void UpdateComment(bool bPlayVoice)
    {
        domain.UpdateCurrentWord(selectedCharacter.masterCharacterId);
        thisView.UpdateCommentText(domain.GetCurrentWord()?.GetText(c_COMMENT_LINE_LENGHT, true) ?? "");
        if (bPlayVoice) PlayVoice();
    }

    private void PlayVoice()
    {
        if (!idolFileTopTutorialManager.TutorialExplanationFinished() || domain.GetCurrentWord() is not { } word) return;
        thisView.idolView.DisablePlayVoiceButton();
        // The file arrives later, when the line may have changed. Say lines A and B share a file
        // and B replaces A meanwhile: A's callback keeps the file but plays nothing, because the
        // word differs, and B's own request plays B. With another file current, or the screen
        // gone, the file is unloaded. An open 3D viewer keeps the line silent.
        KvUIAudioPlayer.RequestVoice(word.fileName, () =>
        {
            if (!IsDestroyed) thisView.idolView.EnalbePlayVoiceButton();

            // Lines share their files: one that the present line needs must stay.
            if (IsDestroyed || domain.GetCurrentWord()?.fileName != word.fileName) KvUIAudioPlayer.UnloadVoice(word.fileName);
            else if (domain.GetCurrentWord() == word && modelViewerBehaviour == null)
                KvUIAudioPlayer.PlayVoice(word.fileName, word.cueName, false, 0, 0);
        }, Object.Name);
    }

    private void Show3dViewMode()
    {
        if (modelViewerBehaviour != null) return;
        thisView.ShowIdolImage();
        KvUIAudioPlayer.StopAllVoice(0);
        // The viewer is put beside this screen, not under it: onSetUp switches this screen off,
        // and a child would be switched off with it.
        modelViewerBehaviour = KvModelViewerBehaviour.Create(new()
        {
            masterCharacter = selectedCharacter,
            parent = Object.Parent,
            onSetUp = () => Object.Active = false,
            onTearDown = last =>
            {
                if (IsDestroyed) return;
                Object.Active = true;
                SelectIdol(last.masterCharacterId, false);
                // The strip follows to the viewer's last idol. If that changes its choice, its
                // callback runs SelectIdol once more, this time with voice; the false here mutes
                // only the slide sound.
                thisView.footerView.JumpIdolListTo(last, false);
                thisView.idolView.HideCatchCopy();
            },
        });
    }
}
