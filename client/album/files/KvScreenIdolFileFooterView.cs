/*
 * Lists the idols and reports the chosen one through a callback, from either a looping ring or a
 * plain row. Initialize settles the first choice and the layout, builds the list and then reports
 * that choice. In the ring, items watch their own position and call SetSelectedIdol on reaching
 * the slot; in the row, a tap calls it. Both ways end in Select, which keeps the index that
 * JumpIdolListTo measures its shift from.
 */
namespace Troupe.Client;

/// <summary>The strip of idols. Many make a ring, in which whoever comes to one slot is chosen; a few stand in a plain row.</summary>
public class KvScreenIdolFileFooterView : Component
{
    private const int c_MIN_ITEM_TO_LOOP = 8, c_TUTORIAL_MIN_ITEM_TO_LOOP = 4, c_INITIAL_POSITION_FROM_CENTER = 2;
    private const int c_DEFAULT_SELECT_IDOL_INDEX = 3;
    private const float c_LOOP_WIDTH_IN_TUTORIAL = 467, c_BAR_HEIGHT_IN_TUTORIAL = 725, c_CHANGE_IDOL_EFFECT_DURATION = 0.2f, c_EASE = 3;

    [Set] public KvScrollLoop idolLoopList;
    [Set] public SceneObject simpleListParent, loopRect;

    /// <summary>The bar is turned by a right angle, so its height is what looks like its width.</summary>
    [Set] public SceneObject barRect;
    [Set] public KvButtonFast nextBtn, prevBtn;
    [Set] public KvScreenIdolFileSelectItem idolListItemToClone;
    [Set] public KvAnimPlayer showIdolListAnim, hideIdolListAnim;

    /// <summary>Moves the ring to an idol who has been tapped.</summary>
    [Set] public KvAnimPlayer ringAnim;

    private readonly List<KvScreenIdolFileSelectItem> simpleIdolList = [];
    private List<KvMasterCharacter> masterCharacters = [];
    private Action<int>? onSelectIdol;
    private int selectedIdolIndex, selectPosFromCetner;
    private bool scroolLoop;

    public static KvScreenIdolFileFooterView? I { get; private set; }

    /// <summary>From one idol of the ring to the next.</summary>
    public float Stride => idolLoopList.itemToClone!.widthX + idolLoopList.spacePerItem;

    public bool IsLoop() => scroolLoop;

    /// <summary>By how many idols the chosen one stands left of the middle.</summary>
    public int GetSelectedPosFromCenter() => selectPosFromCetner;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    /// <summary>Tells of the first choice at once.</summary>
    /// <param name="sCharacterId">One who is not listed stands for the usual first choice.</param>
    public void Initialize(List<KvMasterCharacter> pIdols, Action<int> cbSelect, int sCharacterId, bool bIsTutorial)
    {
        masterCharacters = pIdols;
        onSelectIdol = cbSelect;
        selectedIdolIndex = pIdols.FindIndex(idol => idol.masterCharacterId == sCharacterId);
        // Outside the tutorial an unknown id gives index 3, or the last idol of a shorter list:
        // with two idols, Math.Min(3, 1) is 1. An empty list gives -1, which the count check
        // before Select keeps from being used.
        if (selectedIdolIndex < 0) selectedIdolIndex = bIsTutorial ? 0 : Math.Min(c_DEFAULT_SELECT_IDOL_INDEX, pIdols.Count - 1);
        scroolLoop = pIdols.Count >= (bIsTutorial ? c_TUTORIAL_MIN_ITEM_TO_LOOP : c_MIN_ITEM_TO_LOOP);
        selectPosFromCetner = bIsTutorial ? 0 : c_INITIAL_POSITION_FROM_CENTER;
        // The buttons only move the ring; the choice changes when an item finds itself in the
        // slot.
        nextBtn.OnClickUp(() => idolLoopList.MoveNextItem(c_CHANGE_IDOL_EFFECT_DURATION, c_EASE));
        prevBtn.OnClickUp(() => idolLoopList.MovePrevItem(c_CHANGE_IDOL_EFFECT_DURATION, c_EASE));
        if (bIsTutorial)
        {
            loopRect.Width = c_LOOP_WIDTH_IN_TUTORIAL;
            barRect.Height = c_BAR_HEIGHT_IN_TUTORIAL;
        }
        CreateList();
        if (pIdols.Count > 0) Select(selectedIdolIndex);
    }

    private void CreateList()
    {
        simpleListParent.Active = !scroolLoop;
        idolLoopList.Object.Active = nextBtn.Object.Active = prevBtn.Object.Active = scroolLoop;
        if (scroolLoop)
        {
            idolLoopList.itemNumPerGroup = masterCharacters.Count;
            idolLoopList.Create();
            // With index 3 outside the tutorial, the content moves left by 2 + 3 = 5 strides:
            // three bring the idol to the middle, two more to the slot.
            Shift(selectPosFromCetner + selectedIdolIndex);
            return;
        }
        foreach (int index in Enumerable.Range(0, masterCharacters.Count))
        {
            simpleIdolList.Add(KvDef.Create<KvScreenIdolFileSelectItem>(idolListItemToClone.Object, simpleListParent)!);
            SetItem(simpleIdolList[index], index);
        }
    }

    public void SetItem(KvScreenIdolFileSelectItem pItem, int sIndex) => pItem.SetItem(masterCharacters[sIndex]);

    public void SetSelectedIdol(KvMasterCharacter pIdol, bool bPlaySe)
    {
        int index = masterCharacters.IndexOf(pIdol);
        // A ring item also reports when the first choice or a jump has put it in the slot. The
        // index test drops such repeats, so the callback does not run again.
        if (index < 0 || index == selectedIdolIndex) return;
        if (bPlaySe && scroolLoop) KvUIAudioPlayer.PlaySe(SeCueType.UI_SLIDE_001);
        Select(index);
    }

    public void JumpIdolListTo(KvMasterCharacter pIdol, bool bPlaySe)
    {
        // The shift is measured from the old index, so it must come before SetSelectedIdol
        // replaces it. From index 5 to 2 it is -3, which moves the content three strides to the
        // right.
        if (scroolLoop && masterCharacters.IndexOf(pIdol) is >= 0 and var index) Shift(index - selectedIdolIndex);
        SetSelectedIdol(pIdol, bPlaySe);
    }

    public void ShowIdolList() => Play(showIdolListAnim);

    public void HideIdolList() => Play(hideIdolListAnim);

    private void Select(int sIndex)
    {
        var idol = masterCharacters[selectedIdolIndex = sIndex];
        // Only the row fills this list; ring items set their own frames from their position.
        foreach (var item in simpleIdolList) item.SetFrameActive(idol);
        onSelectIdol?.Invoke(idol.masterCharacterId);
    }

    private void Shift(int sIdols) => idolLoopList.theScrollRect!.Content!.LocalPosition -= new Vector3(Stride * sIdols, 0, 0);

    private static void Play(KvAnimPlayer pAnim)
    {
        // The barrier stays up until the animation's end handler lowers it.
        KvUIManager.EnableTopBarrier(true);
        pAnim.SetOnEndAll(() => KvUIManager.EnableTopBarrier(false));
        pAnim.PlayAll();
    }
}
