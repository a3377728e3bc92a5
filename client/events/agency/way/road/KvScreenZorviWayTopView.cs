/*
 * Drives two scrolled areas, the ring of units and the grid of steps, and swaps them for an idol's
 * missions. Moves of the ring raise the barrier through BeginRingMove, and OnFrame lowers it when
 * the ring rests; for moves on the road the caller has to raise and lower it through
 * SetActiveScrollBarrier. Moves by animation go through Move, which writes object, start and end
 * into the first key of the player concerned. Chibis are copies of two templates, one for the road
 * and one for its edge.
 */
namespace Troupe.Client;

/// <summary>What the road's screen shows. The barrier lies over road and ring while either is moved by the screen itself.</summary>
public sealed class KvScreenZorviWayTopView : Component
{
    private const float c_GRID_ITEM_ROW_SPACE = 85, c_UNIT_LIST_MOVE_DURATION = 0.1f;

    /// <summary>An idol's name and the sign of her reward reach so far to her right.</summary>
    private const float c_NAME_ROOM = 210;

    /// <summary>The road opens with the foremost idol on this step of the view.</summary>
    private const int c_CENTER_INDEX = 3;

    /// <summary>So many units are seen before the one in the middle, and as many after it.</summary>
    private const int c_UNITS_BESIDE = 2;

    /// <summary>Between the lanes, by their number.</summary>
    private static readonly float[] c_GRID_ITEM_COLUMN_SPACE = [0, 0, 200, 50, 15, 15];

    [Set] public SceneObject header, middle, fotter, mission, chibiCharaDisplayRange, chibiCharaParent, wipeParent, scrollBarrier;
    [Set] public KvScrollLoop unitList;
    [Set] public KvButtonFast prevButton, nextButton, helpButton;
    [Set] public SceneObject giftBefore, giftAfter;
    [Set] public KvScrollGridFast gridSteps;
    [Set] public KvScreenZorviWayChibiCharaView chibiCharaItemToClone;
    [Set] public KvScreenZorviWayWipeChibiCharaView wipeItemToClone;
    [Set] public KvAnimPlayer scrollAnim, autoScrollAnim, chibiCharaMoveAnim;
    [Set] public KvStaticBluredScreen bluredScreen;
    [Set] public Image[] starImages = [];

    /// <summary>
    /// One buffer, refilled by each call of GetChibiCharaDisplayCorners and handed out itself, so a
    /// caller who wants to keep corners has to copy them.
    /// </summary>
    private readonly Vector3[] chibiCharaDisplayCorners = new Vector3[4];
    /// <summary>
    /// Set while the barrier is up for the ring, so that OnFrame does not lower one that was raised
    /// for the road.
    /// </summary>
    private bool isRingMoving;

    private SceneObject RingContent => unitList.theScrollRect!.Content!;
    private SceneObject RoadContent => gridSteps.theScrollRect!.Content!;

    protected override void OnStarted() => HideMissionView();

    protected override void OnFrame()
    {
        // The buttons move the ring through unitList, a tap on a logo through scrollAnim, so both
        // have to be at rest.
        if (!isRingMoving || unitList.IsMoving() || !scrollAnim.IsEnd()) return;
        isRingMoving = false;
        SetActiveScrollBarrier(false);
    }

    public static void SetBg(Sprite? pBg)
    {
        // Without a sprite the present background is left as it is.
        if (pBg is not null) KvCommonBgManager.I?.ShowImageBackground(pBg);
    }

    public static void HideBg() => KvCommonBgManager.I?.HideImageBackground();

    public void CreateHeader(string pLocalizeCode, Action cbBack) =>
        KvUIScreenTitle.Load(header, pLocalizeCode, cbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);

    public void CreateGlobalMeun() => KvGlobalMenu.Load(fotter, null, null);

    public void SetOnClickUpPrevButton(Action onClickUp) => prevButton.OnClickUp(onClickUp);

    public void SetOnClickUpNextButton(Action onClickUp) => nextButton.OnClickUp(onClickUp);

    public void SetOnClickUpHelpButton(Action onClickUp) => helpButton.OnClickUp(onClickUp);

    public void SetActiveHeader(bool bIsActive) => header.Active = bIsActive;

    public void SetActiveScrollBarrier(bool bIsActive) => scrollBarrier.Active = bIsActive;

    public void SetStarColor(Color pColor)
    {
        foreach (var star in starImages) star.Color = pColor;
    }

    // ---- the ring of units -------------------------------------------------------------------------------

    public KvScrollLoop CreateUnitList(int sItemNum, int sInitialIndex)
    {
        unitList.itemNumPerGroup = sItemNum;
        unitList.Create();
        float height = unitList.itemToClone!.heightY;
        // Puts the chosen unit in the middle from the start: at height 100 and spacing 10, index 2
        // gives 50 + 110 * 2 = 270.
        RingContent.LocalPosition = RingContent.LocalPosition with { Y = height / 2 + (height + unitList.spacePerItem) * sInitialIndex };
        return unitList;
    }

    public Vector3 GetContentLocalPosition() => RingContent.LocalPosition;

    public void MovePrevForUnitList()
    {
        BeginRingMove();
        unitList.MovePrevItem(c_UNIT_LIST_MOVE_DURATION, 1);
    }

    public void MoveNextForUnitList()
    {
        BeginRingMove();
        unitList.MoveNextItem(c_UNIT_LIST_MOVE_DURATION, 1);
    }

    public void ScrollList(Vector3 vFrom, Vector3 vTo)
    {
        BeginRingMove();
        // Snapping would pull at the content while the animation moves it, so it is off until the
        // animation ends.
        unitList.isSnapItem = false;
        scrollAnim.SetOnEndAll(() => unitList.isSnapItem = true);
        Move(scrollAnim, RingContent, vFrom, vTo);
    }

    /// <summary>Without a movement.</summary>
    public void PlaceUnitList(KvScreenZorviWayTopUnitListItemView pUnitItem) =>
        RingContent.LocalPosition -= pUnitItem.GetPositionInContentSpace() with { X = 0 };

    /// <param name="units">Negative for those before the one in the middle.</param>
    public void ShowWayToGift(int units)
    {
        // Units up to two away are in sight and show their own sign: -3 lights the button before,
        // 3 the one after, and -2 to 2 neither.
        giftBefore.Active = units < -c_UNITS_BESIDE;
        giftAfter.Active = units > c_UNITS_BESIDE;
    }

    public void StopUnitList() => unitList.theScrollRect!.Stop();

    /// <summary>
    /// The move has to start in the same call, since the next OnFrame that finds the ring at rest
    /// lowers the barrier again.
    /// </summary>
    private void BeginRingMove() => SetActiveScrollBarrier(isRingMoving = true);

    // ---- the road ----------------------------------------------------------------------------------------

    /// <returns>The pooled rows, each one step of all lanes.</returns>
    public IEnumerable<KvScrollItemGroupFast> CreateGridSteps(int sStepNum, int sCharacterNum, int sInitialIndex)
    {
        gridSteps.lineNum = sCharacterNum;
        gridSteps.itemNumPerGroup = sStepNum;
        // A foremost idol on step 7 opens the road at 4, which leaves three steps before her; on
        // step 2 the difference is negative and the road opens at 0.
        gridSteps.Create(GetStepItemSpace(sCharacterNum), Math.Max(sInitialIndex - c_CENTER_INDEX, 0));
        gridSteps.KeepWithinEnds();
        chibiCharaParent.PlaceLast();
        return gridSteps.GetScrollItems()?.Cast<KvScrollItemGroupFast>() ?? [];
    }

    public void DestroyGridSteps() => gridSteps.Destroy();

    /// <summary>
    /// Few lanes stand far apart: two get 200, three get 50. Beyond the table the last entry holds,
    /// so seven lanes take index 5 and get 15.
    /// </summary>
    public static Vector2 GetStepItemSpace(int sCharacterNum) =>
        new(c_GRID_ITEM_ROW_SPACE, c_GRID_ITEM_COLUMN_SPACE[Math.Min(sCharacterNum, c_GRID_ITEM_COLUMN_SPACE.Length - 1)]);

    /// <summary>How far an idol there and her name would reach out of sight on the right.</summary>
    public float OverhangAt(Vector3 vPosition) => Math.Max(0, vPosition.X + c_NAME_ROOM - GetChibiCharaDisplayCorners()[3].X);

    /// <summary>Not beyond the road's end.</summary>
    public void ScrollStepContent(Vector3 vAdd)
    {
        var from = RoadContent.LocalPosition;
        // The content's X when the road's last stretch is in sight. A window of 800 and a road of
        // 1500 give 400 - 1500 = -1100.
        float end = gridSteps.ComputeWidthHeightOfScrollView().X / 2 - RoadContent.Width;
        // The road moves to the left, so the larger X is the shorter move: from -900 with -300
        // asked for, Max(-300, -200) stops it at -1100.
        Move(autoScrollAnim, RoadContent, from, from + vAdd with { X = Math.Max(vAdd.X, end - from.X) });
    }

    public void PlayChibiCharaMoveAnim(SceneObject pObj, Vector3 vFrom, Vector3 vTo) => Move(chibiCharaMoveAnim, pObj, vFrom, vTo);

    public KvScreenZorviWayChibiCharaView CreateChibiChara(KvMasterCharacter pMasterCharacter, Action<KvChibiChara> cbLoaded,
        bool bIsActive)
    {
        var main = chibiCharaItemToClone.Object.Copy(chibiCharaParent).Get<KvScreenZorviWayChibiCharaView>()!;
        main.Object.Active = true;
        // bIsActive hides just the chibi. The object around her stays active, so the balloon of an
        // idol not yet scouted can be seen.
        main.CreateChibiChara(pMasterCharacter, cbLoaded, bIsActive);
        return main;
    }

    public KvScreenZorviWayWipeChibiCharaView CreateWipeChibiChara(KvMasterCharacter pMasterCharacter, Action<KvChibiChara> cbLoaded,
        bool bIsActive)
    {
        var wipe = wipeItemToClone.Object.Copy(wipeParent).Get<KvScreenZorviWayWipeChibiCharaView>()!;
        // Here bIsActive hides the whole copy, frame included, while the chibi inside is always
        // active.
        wipe.Object.Active = bIsActive;
        wipe.CreateChibiChara(pMasterCharacter, cbLoaded, true);
        return wipe;
    }

    /// <summary>In the world, as the window is now: bottom left, top left, top right, bottom right.</summary>
    public Vector3[] GetChibiCharaDisplayCorners()
    {
        chibiCharaDisplayRange.GetCorners(chibiCharaDisplayCorners);
        return chibiCharaDisplayCorners;
    }

    // ---- an idol's missions ------------------------------------------------------------------------------

    public SceneObject GetMissionParent() => mission;

    public bool IsTheMissionDisplayed() => mission.Active;

    public void ShowMissionView() => SwitchMissionView(true);

    public void HideMissionView() => SwitchMissionView(false);

    public void SetBlurEnable(bool bIsEnabled)
    {
        if (bluredScreen.IsBlurEnabled() != bIsEnabled) bluredScreen.SetBlurEnabled(bIsEnabled);
    }

    private void SwitchMissionView(bool isShown)
    {
        mission.Active = isShown;
        // The missions take the place of road and footer. The header is not touched;
        // SetActiveHeader switches it.
        fotter.Active = middle.Active = !isShown;
    }

    private static void Move(KvAnimPlayer player, SceneObject moved, Vector3 from, Vector3 to)
    {
        // The player needs at least one key. Its object is set anew each time, so one player can
        // serve different objects, but a call during a running move takes the key from it.
        var key = player.animKeys[0];
        key.theObject = moved;
        key.tweenFrom = new(from, 0);
        key.tweenTo = new(to, 0);
        player.PlayAll();
    }
}
