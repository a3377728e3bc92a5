namespace Troupe.Client;

/// <content>The carousel of idols, and the three ways of looking at them.</content>
public partial class KvScreenMyPage
{
    /// <summary>Everything; the idols and what they say; the idol alone.</summary>
    public enum eDISPLAY_MODE { MODE_ALL, MODE_CUTIN, MODE_MAINCUT_ONLY }

    private const float c_SWIPETOLERANCE = 6, c_TAPTOLERANCE = 5, c_SWIPEDURATION = 0.5f;

    /// <summary>A mouse often stops before it lets go: a drag of this length is a swipe all the same.</summary>
    private const float c_DRAGTOLERANCE = 100;

    [Set] public KvInertList charaInertList;
    [Set] public KvButtonFast btnNEXT, btnPREV, btnEXPAND;

    /// <summary>They take away the button that changes the mode, and the two that change the idol.</summary>
    [Set] public KvAnimPlayer closeDisplaySwitchAnim, closeSwipeButtonAnim;

    private List<KvUserCard> myDeskCards = [];
    private List<KvScreenMyPageCutinGroup> cutinDataList = [];
    private KvScreenMyPageCharaItem? currentCharacterItem;
    private eDISPLAY_MODE displayMode;
    private int currentIndex, prevIndex;
    private Vector2 pressPosition;

    /// <summary>The idol who is shown; null for an empty deck.</summary>
    public KvScreenMyPageCharaItem? GetItem() => currentCharacterItem;

    public List<KvUserCard> GetMyDeskCards() => myDeskCards;

    /// <summary>What each of the cards says.</summary>
    public List<KvScreenMyPageCutinGroup> GetCutinDataList() => cutinDataList;

    /// <summary>Each item calls this when it starts. Those beside the screen stay hidden.</summary>
    public void InitCharaItem(KvScreenMyPageCharaItem item)
    {
        // The room slides along with an idol only where it has to cover the other one's picture.
        bool isShown = item.selflistItem.itemIndex == currentIndex;
        item.SetActiveBg(HasFullSprite(isShown ? prevIndex : currentIndex));
        if (!isShown) item.Object.Active = false;
    }

    /// <summary>The item in the middle calls this in every frame.</summary>
    public void SetCharaItem(KvScreenMyPageCharaItem item)
    {
        if (currentCharacterItem == item) return;
        if (currentCharacterItem != null) currentCharacterItem.Object.Active = false;
        currentCharacterItem = item;
        if (displayMode != eDISPLAY_MODE.MODE_MAINCUT_ONLY) item.PlayCutinAnimation(false);
        item.SetTapEvent(CbTapIdol);
    }

    private void ChooseLines()
    {
        myDeskCards =
            [.. (KvUserData.GetMyDeskDeck()?.GetCards() ?? []).Where(card => card is { cardId: not 0 }).Select(card => card.Clone())];
        bool isInTutorial = KvTutorialManager.IsInTutorial();
        var selectManager = new KvScreenMyPageCutinSelectManager(myDeskCards);
        selectManager.TryResetLoginCount(KvDef.GetCurrentClientTime());
        if (s_IS_FIRST_VISIT && !isInTutorial) selectManager.AddLoginCount();
        cutinDataList = isInTutorial ? selectManager.CreateCutinDataListFixedCenter() : selectManager.CreateCutinDataList();
        selectManager.SaveLastLoginAt();
    }

    private void CreateCharaList()
    {
        btnNEXT.Object.Active = btnPREV.Object.Active = myDeskCards.Count > 1;
        btnEXPAND.Object.Active = myDeskCards.Count > 0;
        currentIndex = prevIndex = KvScreenMyPageCutinSelectManager.s_PREV_FIRST_VIEW_CARD_INDEX;
        charaInertList.moveDuration = c_SWIPEDURATION;
        charaInertList.itemNum = myDeskCards.Count;
        charaInertList.Create(currentIndex);
    }

    private void UpdateList()
    {
        if (KvUIManager.IsDialogExistOnScreen() || IsBannerSwiped() || KvLoadingManager.IsAnyLoadingObject()) return;
        if (KvUIManager.I!.InternalIsIdle() && !KvUIManager.CheckIsScreenAnimPlaying()) dialogProcess.Update();
        if (IsButtonClicking() || !Input.PointerReleased() || KvTutorialManager.IsInTutorial()) return;

        float swipe = KvUIManager.GetMouseSwipeVector().X, drag = Input.PointerPosition.X - pressPosition.X;
        if (MathF.Abs(swipe) < c_SWIPETOLERANCE) swipe = MathF.Abs(drag) < c_DRAGTOLERANCE ? 0 : drag;
        if (swipe != 0 && charaInertList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas())) GoToItem(swipe > 0 ? -1 : 1);
    }

    private bool IsBannerSwiped() => banner != null && banner.IsBannerSwiped();

    private bool HasFullSprite(int index) => myDeskCards[index].GetMasterCard().HasFullSprite();

    /// <param name="step">1 for the next idol, -1 for the one before.</param>
    private void GoToItem(int step)
    {
        if (myDeskCards.Count < 2 || charaInertList.IsTweening() || currentCharacterItem == null) return;
        (prevIndex, currentIndex) = (currentIndex, (currentIndex + step + myDeskCards.Count) % myDeskCards.Count);
        charaInertList.GoToIndex(step > 0, currentIndex);
        currentCharacterItem.SetActiveBg(HasFullSprite(currentIndex));
        currentCharacterItem.ResetItem();
    }

    private void CbTapIdol()
    {
        bool isTap = Vector2.Distance(Input.PointerPosition, pressPosition) < c_TAPTOLERANCE && !charaInertList.IsTweening();
        if (isTap && displayMode != eDISPLAY_MODE.MODE_ALL) ChangeDisplayMode();
    }

    private void ChangeDisplayMode()
    {
        if (KvUIManager.CheckIsScreenAnimPlaying() || currentCharacterItem?.IsEndAllCutinAnimation() != true) return;
        switch (displayMode)
        {
            case eDISPLAY_MODE.MODE_ALL:
                screen.animSlideOut!.SetOnEndAll(() => ShowControls(false));
                Replay(screen.animSlideOut);
                displayMode = eDISPLAY_MODE.MODE_CUTIN;
                break;
            case eDISPLAY_MODE.MODE_CUTIN:
                SlideIdolButtons(false);
                currentCharacterItem.PlayReverseCutinAnimation();
                displayMode = eDISPLAY_MODE.MODE_MAINCUT_ONLY;
                break;
            default:
                ShowControls(true);
                screen.animSlideIn!.SetOnEndAll(null);
                Replay(screen.animSlideIn);
                SlideIdolButtons(true);
                currentCharacterItem.PlayCutinAnimation(true);
                displayMode = eDISPLAY_MODE.MODE_ALL;
                break;
        }
    }

    private void ShowControls(bool areShown) => screen.animSlideIn!.animKeys.ForEach(key => key.theObject!.Active = areShown);

    private void SlideIdolButtons(bool comeBack)
    {
        foreach (var player in new[] { closeDisplaySwitchAnim, closeSwipeButtonAnim })
        {
            player.animKeys.ForEach(key => key.isReverse = comeBack);
            player.Object.Active = true;
            player.SetOnEndAll(comeBack ? null : () => player.Object.Active = false);
            Replay(player);
        }
    }

    private static void Replay(KvAnimPlayer player)
    {
        player.ResetAll();
        player.PlayAll();
    }
}
