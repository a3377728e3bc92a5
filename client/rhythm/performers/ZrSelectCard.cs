/*
 * Runs the choice of performers as a state machine that Process moves on each frame. Setup fills
 * the cards, StartAnimation opens the choice, the cards then appear from the middle outwards, and
 * touches count only in CARD_SELECTING. When the countdown stops, CloseChoice fills the open
 * picks, sends the performers to the stage and hands the picks to the model. A pick is a list of
 * slots, so a bonded pair counts as one pick but two performers. The performers are remembered,
 * and the next Setup disables their cards.
 */
namespace Troupe.Client;

/// <summary>
/// The choice before a performance: the deck's cards fly in, the player touches who is to perform, and what he leaves open
/// fills itself. Later it shows the performers' skills and adds them to the score.
/// </summary>
public partial class ZrSelectCard : Component
{
    public enum eState
    {
        /// <summary>
        /// The order is part of the logic: Next goes on by adding one, and Process compares states
        /// with &lt; and &gt;=. A new state must stand where it is to run.
        /// </summary>
        INIT, CARD_C_IN, CARD_C_IN_DELAY, CARD_B_D_IN, CARD_B_D_IN_DELAY, CARD_A_E_IN, CARD_A_E_IN_DELAY, CARD_SELECTING,
        CARD_SELECT_TO_END, CARD_SELECTED, CARD_SELECT_END
    }

    private const float c_fCardInDelay = 0.02f, c_fCardInAnimTime = 0.3f;

    /// <summary>
    /// Indexed by slot, so pCardList may not hold more cards than there are positions.
    /// </summary>
    private static readonly Vector3[] initCardPositions =
        [new(-400, -170, 0), new(-200, -170, 0), new(0, -170, 0), new(200, -170, 0), new(400, -170, 0)];

    /// <summary>The five cards, from left to right.</summary>
    public List<ZrUiCard> pCardList = [];

    /// <summary>One for each card that moves to the stage.</summary>
    public List<KvAnimPlayer> pCardMoveAnims = [];

    /// <summary>Shown only while the choice is open.</summary>
    [Set] public SceneObject pSelectUiRoot;
    [Set] public SceneObject pTextIdolSelect1, pTextIdolSelect2;
    public List<SceneObject> pCardSelectedIndicator1 = [], pCardSelectedIndicator2 = [];

    /// <summary>The countdown. The choice closes when it stops.</summary>
    [Set] public ClipPlayer pTimeUpAnimation;
    [Set] public SceneObject pPfSkillInfo, pPfSkillInfoKizuna;

    /// <summary>Whether the card gives its special performance, and whether that is also seen, which takes a costume that has it.</summary>
    public bool bSpPerformance, bPlaySpPerformance;

    private readonly ZrSelectCardSkillInfoUi m_pSkillInfo = new();
    private readonly ZrSelectCardSkillInfoUi[] m_pSkillInfoKizuna = [new(), new()];
    /// <summary>
    /// Slots in the deck, not ids of cards.
    /// </summary>
    private List<int> m_pPrevSelectedCardIdList = [];
    private eState m_eState;
    private float m_fTimer;
    /// <summary>
    /// The first counts picks, not cards: with two picks, three idols perform if one pick is a
    /// pair.
    /// </summary>
    private int sSelectCount = ZrDef.c_sCardCountFirst, m_sNowSelectedCount;

    /// <summary>The slots of each pick: one, or the two of the bonded pair.</summary>
    public List<List<int>> pSelectedCardId { get; private set; } = [];

    /// <summary>Finds the views of the skills; once for a song.</summary>
    public void Initialize()
    {
        pSelectedCardId = [];
        m_pSkillInfo.Find(pPfSkillInfo.Find("root"));
        m_pSkillInfoKizuna[0].Find(pPfSkillInfoKizuna.Find("root"));
        m_pSkillInfoKizuna[1].Find(pPfSkillInfoKizuna.Find("root2"));
    }

    /// <summary>Two are picked for the first performance and one for the second; who has performed cannot again.</summary>
    public void Setup(List<ZethRhythmCardParam> pCardParam, bool bFirst)
    {
        sSelectCount = bFirst ? ZrDef.c_sCardCountFirst : ZrDef.c_sCardCountSecond;
        // Reads the remembered performers, so a Reset that replaces them has to come before. The
        // shorter of the two lists sets the end.
        for (int i = 0; i < pCardList.Count && i < pCardParam.Count; i++)
            pCardList[i].Setup(pCardParam[i], m_pPrevSelectedCardIdList.Contains(i), bFirst);
    }

    /// <summary>Opens the choice.</summary>
    public void StartAnimation()
    {
        // Runs the first step at once, so that the cards are hidden and the old picks cleared
        // before this returns, not only at the next frame.
        m_eState = eState.INIT;
        Process();
    }

    /// <summary>Replaces who has performed before.</summary>
    public void Reset(List<int>? pPrevSelected)
    {
        // Null keeps the remembered performers, while an empty list forgets them. The copy keeps
        // later changes to the caller's list out.
        if (pPrevSelected is not null) m_pPrevSelectedCardIdList = [.. pPrevSelected];
    }

    public List<int> GetPrevSelectedCardIdList() => m_pPrevSelectedCardIdList;

    public int _GetSelectCount() => sSelectCount;

    private bool IsPicked(int sSlot) => pSelectedCardId.Exists(pick => pick.Contains(sSlot));

    protected override void OnCreated()
    {
        for (int i = 0; i < pCardList.Count; i++)
        {
            // Each handler needs its own copy, since all closures of a for loop share the one loop
            // variable.
            int slot = i;
            bool wasPicked = false;
            pCardList[i].pCardButton.OnClickDown(() => wasPicked = IsPicked(slot));
            // Two thumbs on a bonded pair ask for the same: the second would undo what the first has done for both.
            pCardList[i].pCardButton.OnClickUp(() =>
            {
                // Example: thumbs go down on both partners, and both note "not picked". The first
                // release picks the pair; at the second the card is picked, which differs from the
                // note, so nothing happens.
                if (IsPicked(slot) == wasPicked) PushCardButton(slot);
            });
        }
    }

    protected override void OnFrame() => Process();

    private void Process()
    {
        switch (m_eState)
        {
            case eState.INIT: Open(); break;
            case eState.CARD_C_IN:
                Appear(2);
                (sSelectCount == 1 ? pTextIdolSelect1 : pTextIdolSelect2).Active = true;
                pTimeUpAnimation.Object.Active = true;
                // The countdown starts with the first card, so the entrance of the others, about
                // 0.34 seconds, is taken from the time to choose.
                _KickAnim(pTimeUpAnimation.Object,
                    ZethRhythmManager.GetRhythmEffectFlag() ? "pf_contdown_card_select_anm" : "pf_contdown_card_select_anm_simple");
                Next();
                break;
            case eState.CARD_B_D_IN:
                Appear(1);
                Appear(3);
                Next();
                break;
            case eState.CARD_A_E_IN:
                Appear(0);
                Appear(4);
                Next();
                break;
            case eState.CARD_C_IN_DELAY or eState.CARD_B_D_IN_DELAY: Wait(c_fCardInDelay); break;
            // The last cards get the whole time of their entrance before touches count; the
            // earlier waits only stagger the cards.
            case eState.CARD_A_E_IN_DELAY: Wait(c_fCardInAnimTime); break;
            case eState.CARD_SELECTED:
                CloseChoice();
                // Leaving the state at once makes the closing run a single time; a second run
                // would add the picks to the model again.
                m_eState = eState.CARD_SELECT_END;
                break;
            case eState.CARD_SELECT_END: ZrDef.GoSetActive(pTimeUpAnimation.Object, false); break;
        }
        // Checked after the switch, so the closing itself runs in the next call. The states of the
        // entrance are left out, so the choice cannot close before all cards are in.
        if (m_eState is >= eState.CARD_SELECTING and < eState.CARD_SELECTED && !pTimeUpAnimation.IsPlaying) m_eState = eState.CARD_SELECTED;
    }

    private void Next()
    {
        m_eState++;
        m_fTimer = 0;
    }

    private void Wait(float fSeconds)
    {
        m_fTimer += Time.Delta;
        if (m_fTimer > fSeconds) Next();
    }

    private void Open()
    {
        for (int i = 0; i < pCardList.Count; i++)
        {
            pCardList[i].Object.LocalPosition = initCardPositions[i];
            pCardList[i].Object.Active = false;
        }
        pTimeUpAnimation.Object.Active = pTextIdolSelect1.Active = pTextIdolSelect2.Active = false;
        HidePfInfo();
        // Only this list is emptied. The model and the remembered performers hold lists of their
        // own and keep the last choice.
        pSelectedCardId.Clear();
        m_sNowSelectedCount = 0;
        ShowIndicators();
        Next();
    }

    private void Appear(int sSlot)
    {
        pCardList[sSlot].Object.Active = true;
        pCardList[sSlot].KickAnim(ZrUiCard.eANIMATION_TYPE.ANIM_APPEAR, false);
    }

    private static void _KickAnim(SceneObject pObj, string pName)
    {
        if (pObj.Get<ClipPlayer>() is not { } player) return;
        player.Stop();
        player.Rewind(pName);
        player.Play(pName);
    }

    // ---- touching ------------------------------------------------------------------------------------------

    /// <summary>Picks a card, with its bonded partner, or takes the pick back.</summary>
    public void PushCardButton(int sIndex)
    {
        if (ZrRhythmViewPresenter.GetIsPause()) return;
        // The buttons are active from Setup on, so touches can come during the entrance; they
        // change no pick.
        if (m_eState == eState.CARD_SELECTING)
        {
            if (pSelectedCardId.FindIndex(pick => pick.Contains(sIndex)) is >= 0 and var at) TakeBack(at);
            else if (m_sNowSelectedCount < sSelectCount)
            {
                var pick = PickOf(sIndex);
                foreach (int slot in pick) pCardList[slot].KickAnim(ZrUiCard.eANIMATION_TYPE.ANIM_SEL_START, false);
                Add(pick);
                m_sNowSelectedCount++;
                ZrRhythmViewPresenter.PlaySE("ui_live_card_select");
            }
        }
        ShowIndicators();
    }

    private void TakeBack(int sPick)
    {
        foreach (int slot in pSelectedCardId[sPick])
        {
            // Must come before the animation, because the card builds the name of its state from
            // the flag and would else play the idle state of a picked card.
            pCardList[slot].bSelected = false;
            pCardList[slot].KickAnim(ZrUiCard.eANIMATION_TYPE.ANIM_IDLE, false);
        }
        pSelectedCardId.RemoveAt(sPick);
        m_sNowSelectedCount = Math.Max(0, m_sNowSelectedCount - 1);
        ZrRhythmViewPresenter.PlaySE("ui_live_card_select");
    }

    private void Add(List<int> pPick)
    {
        pSelectedCardId.Add(pPick);
        foreach (int slot in pPick) pCardList[slot].bSelected = true;
    }

    /// <summary>The card's slot, or those of the pair that it belongs to. One whose partner is not in the deck performs alone.</summary>
    private List<int> PickOf(int sSlot)
    {
        // In the second performance Setup gives all cards -1, so there everyone performs alone.
        // For a pair the first partner is listed first, whichever was touched; MoveToStage relies
        // on that.
        if (pCardList[sSlot].sKizunaIndex < 0) return [sSlot];
        int first = pCardList.FindLastIndex(card => card.sKizunaIndex == 0);
        int second = pCardList.FindLastIndex(card => card.sKizunaIndex == 1);
        return first >= 0 && second >= 0 ? [first, second] : [sSlot];
    }

    private void ShowIndicators()
    {
        Show(pCardSelectedIndicator1, sSelectCount == 1);
        Show(pCardSelectedIndicator2, sSelectCount != 1);

        void Show(List<SceneObject> pIndicators, bool bUsed)
        {
            // Lights one mark for each pick, so a pair lights one, not two.
            for (int i = 0; i < pIndicators.Count; i++) pIndicators[i].Active = bUsed && i < pSelectedCardId.Count;
        }
    }

    // ---- closing -------------------------------------------------------------------------------------------

    private void CloseChoice()
    {
        foreach (var card in pCardList) card.SetButtonEnable(false);
        pTextIdolSelect1.Active = pTextIdolSelect2.Active = pTimeUpAnimation.Object.Active = false;
        // Goes through the slots in the fixed order of the box until the picks are full, passing
        // over those picked or remembered. With one of two picks made, one more is added, and that
        // may bring a partner along.
        foreach (int slot in ZrDef.s_pCardSelectBox)
        {
            if (pSelectedCardId.Count >= sSelectCount) break;
            if (!m_pPrevSelectedCardIdList.Contains(slot) && !IsPicked(slot)) Add(PickOf(slot));
        }
        var performers = pSelectedCardId.SelectMany(pick => pick).ToList();
        MoveToStage(performers);
        for (int i = 0; i < pCardList.Count; i++)
            if (!performers.Contains(i)) pCardList[i].KickAnim(ZrUiCard.eANIMATION_TYPE.ANIM_END, false);
        ShowIndicators();
        ZrRhythmViewPresenter.PlaySE("ui_live_card_decide");
        // Adds to what the model holds, so the picks of both performances stand there in turn.
        // Each is copied, to share no list with this class.
        if (ZethRhythmManager.I != null)
            foreach (var pick in pSelectedCardId) ZethRhythmManager.I.pTheModel.pSelectedCardIdListOfList.Add([.. pick]);
        // Replaces the list instead of extending it: only the performers of the latest choice are
        // remembered.
        m_pPrevSelectedCardIdList = performers;
    }

    private void MoveToStage(List<int> pPerformers)
    {
        int player = 0;
        // Three performers can only be a pair and a single one: the pair stands close together on
        // the left, the other on the right.
        if (pPerformers.Count == 3)
        {
            foreach (var pick in pSelectedCardId)
            {
                if (pick.Count == 1) Move(pick[0], new Vector3(200, 0, 0), false);
                else
                {
                    Move(pick[0], new Vector3(-230, 30, 0), false);
                    Move(pick[1], new Vector3(-170, -30, 0), true);
                }
            }
            return;
        }
        // Sorted by slot, so that the paths do not cross. Picks of slot 3 and then slot 1 become 1
        // and 3: slot 1 goes to -200 and slot 3 to 200. A single performer goes to the middle.
        var inOrder = pPerformers.Order().ToList();
        for (int i = 0; i < inOrder.Count; i++)
            Move(inOrder[i], inOrder.Count == 1 ? Vector3.Zero : new Vector3(i == 0 ? -200 : 200, 0, 0), false);

        void Move(int sSlot, Vector3 vTo, bool bSecond)
        {
            var card = pCardList[sSlot];
            card.KickAnim(ZrUiCard.eANIMATION_TYPE.ANIM_END, bSecond);
            // With no mover left the card still plays its end, but stays where it is.
            if (player >= pCardMoveAnims.Count) return;
            var mover = pCardMoveAnims[player++];
            var key = mover.animKeys[0];
            key.theObject = card.Object;
            // The tween starts from where the card is now and is written anew each time, as a
            // mover may carry another card at the next choice.
            key.tweenFrom = new Vector4(card.Object.LocalPosition, 0);
            key.tweenTo = new Vector4(vTo, 0);
            mover.Object.Active = true;
            mover.PlayAll();
        }
    }
}
