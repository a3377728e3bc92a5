/*
 * Builds the grid of steps and puts an idol's chibis on each lane. Cells are numbered row by row,
 * so an index is step * lanes + lane, and OnStepIndexChange and StepOf undo this with
 * idols.Length. The arrays passed in must therefore match idols in length and order.
 * CreateStepList has to run before CreateChibiCharas, whose CalcStepPosition reads the cells. A
 * tap on a chibi or its sign goes through OnTapChibi to the mission screen.
 */
namespace Troupe.Client;

/// <content>The steps, and the idols who stand on them.</content>
public sealed partial class KvScreenZorviWay
{
    private readonly List<KvScrollItemGroupFast> stepListItemGroup = [];

    /// <summary>By pooled row, then by lane.</summary>
    private KvScreenZorviWayTopStepListItemView[][] stepListItems = [];
    private KvScreenZorviWayChibiChara[] chibiCharas = [];

    public void CreateStepList(KvMasterCharacter[] pMasterCharacters)
    {
        int lanes = pMasterCharacters.Length;
        stepListItemGroup.Clear();
        // Without idols the grid is removed and stepListItems ends up empty. Otherwise all lanes
        // get the same number of cells, and OnStepIndexChange hides those that have no mission.
        if (lanes == 0) view.DestroyGridSteps();
        else stepListItemGroup.AddRange(view.CreateGridSteps(domain.FindMaxStepColumn(pMasterCharacters) * lanes, lanes,
            domain.FindInitialStepIndex(pMasterCharacters)));
        // The cell that the row clones from is left out, so that the place in the array is the
        // lane.
        stepListItems = [.. stepListItemGroup.Select(row => row.Object.GetAllBelow<KvScreenZorviWayTopStepListItemView>(true)
            .Where(step => step.GetScrollItem() != row.itemToClone).ToArray())];
        foreach (var row in stepListItemGroup) row.cb_OnItemIndexChanged += _ => UpdateSiblingIndexOfStepGroup();
        foreach (var step in stepListItems.SelectMany(row => row)) step.Init(OnStepIndexChange);
        // The events only tell of later changes, so the first order is made by hand.
        UpdateSiblingIndexOfStepGroup();
    }

    /// <summary>A later step lies beneath an earlier one, which covers the beginning of its stretch of road.</summary>
    public void UpdateSiblingIndexOfStepGroup()
    {
        // Each row is put first in turn, so the highest index ends up first: rows 0, 1, 2 become
        // 2, 1, 0. Only stepListItemGroup is sorted; stepListItems keeps the order in which it was
        // built.
        stepListItemGroup.Sort((a, b) => a.itemIndex - b.itemIndex);
        foreach (var row in stepListItemGroup) row.Object.PlaceFirst();
    }

    public void OnStepIndexChange(int sIndex, KvScreenZorviWayTopStepListItemView pStemItemView)
    {
        // With 3 lanes, index 7 is step 2 on lane 1. A negative index can give a negative lane, so
        // the sign is tested before idols is read.
        var (step, lane) = Math.DivRem(sIndex, idols.Length);
        bool exists = sIndex >= 0 && InfoOf(idols[lane]).ExistMission(step);
        pStemItemView.SetActive(exists);
        if (!exists) return;
        var mission = InfoOf(idols[lane]).GetMissionInfo(step);
        int rises = mission.GetRarityUpCount();
        pStemItemView.SetLocked(mission.IsLockedMission());
        pStemItemView.SetStarImage(rises);
        pStemItemView.SetRoadImage(rises);
        pStemItemView.SetStepImage(rises);
        pStemItemView.SetAuraImage(rises);
        pStemItemView.SetFlashingStarImage(rises);
        pStemItemView.SetReward(mission.GetMasterMissionRewardItems().FirstOrDefault(), mission.IsRarityUpMission());
        PlayStepAnim(pStemItemView, mission, step < 1);
    }

    public static void PlayStepAnim(KvScreenZorviWayTopStepListItemView? pStepItemView, KvScreenZorviWayMissionInfo pMissionInfo,
        bool bIsFirstStep)
    {
        // The first step looks unreleased until its mission is cleared, even if that mission is
        // released; a later step in the same state plays the challenging animation. A null view,
        // for a step out of the pool, is skipped.
        if (!pMissionInfo.IsReleasedMission() || bIsFirstStep && !pMissionInfo.IsClearedMission())
            pStepItemView?.PlayUnReleaseAnimation(bIsFirstStep);
        else if (pMissionInfo.HasGivenRewards()) pStepItemView?.PlayReleasedAnimation(bIsFirstStep);
        else pStepItemView?.PlayChallengeingAnimation(bIsFirstStep);
    }

    public void CreateChibiCharas(KvMasterCharacter[] pMasterCharacters, Action cbLoaded)
    {
        var loads = new KvLoadCounter(this, counter =>
        {
            if (counter.IsDone) cbLoaded();
        });
        // Each lane adds two loads, the wipe and the main chibi, so 3 idols make 6. The array is
        // built in full here, and so Seal below comes after the last Add.
        chibiCharas = [.. pMasterCharacters.Select((idol, lane) =>
        {
            var info = InfoOf(idol);
            bool isScouted = info.IsClearedFirestMission();
            var wipe = view.CreateWipeChibiChara(idol, loads.Add<KvChibiChara>(), isScouted);
            var main = CreateChibiChara(lane, idol, loads.Add(), isScouted);
            main.SetActiveFirestMissionCondition(!isScouted && info.ExistMission(0));
            if (info.ExistMission(0)) main.SetTextFirestMissionCondition(info.GetFirstMissionInfo().GetMasterMission().title);
            main.Object.Position = CalcStepPosition(lane, info.GetMissionProgress());
            return new KvScreenZorviWayChibiChara(view.GetChibiCharaDisplayCorners, main, wipe);
        })];
        loads.Seal();
    }

    public KvScreenZorviWayChibiCharaView CreateChibiChara(int sCharacterIndex, KvMasterCharacter pMasterCharacter, Action cbLoaded,
        bool bIsActive)
    {
        var shown = view.CreateChibiChara(pMasterCharacter, chibi =>
        {
            // The chibi can take its handler only once it has loaded, while the sign gets the same
            // one right away.
            chibi.OnClickUp(Choose);
            cbLoaded();
        }, bIsActive);
        shown.sign.OnClickUp(Choose);
        return shown;

        void Choose() => OnTapChibi(sCharacterIndex, pMasterCharacter);
    }

    public void ClearChibiCharas()
    {
        foreach (var pair in chibiCharas) pair.DestroyChibiChara();
        chibiCharas = [];
    }

    /// <summary>Where a step lies in the world, also one that no pooled row shows: the lane goes on straight.</summary>
    public Vector3 CalcStepPosition(int sCharacterIndex, int sProgress)
    {
        // Without a road the position is the default vector. With a single row there is no stride
        // to measure, so its own position is given for any step.
        if (stepListItems.Length == 0) return default;
        var first = stepListItems[0][sCharacterIndex];
        if (stepListItems.Length < 2) return first.GetPosition();
        var second = stepListItems[1][sCharacterIndex];
        // The distance between two rows, divided by the steps between them. If they show steps 4
        // and 6 at x 40 and 60, the stride is 10, and step 1 lies at 40 + 10 * (1 - 4) = 10.
        var stride = (second.GetPosition() - first.GetPosition()) / (StepOf(second) - StepOf(first));
        return first.GetPosition() + stride * (sProgress - StepOf(first));
    }

    /// <summary>No tap has dragged the road. The ring must rest, or it would turn to another unit beneath her missions.</summary>
    private void OnTapChibi(int lane, KvMasterCharacter idol)
    {
        // Rows that are switched off are not asked whether they were dragged.
        if (stepListItemGroup.Exists(row => row.Object.Active && row.IsMoved()) || !unitListItems.Exists(item => item.GetIsSelected()))
            return;
        view.StopUnitList();
        CreateMissionScreen(lane, idol, InfoOf(idol), false, null);
    }

    /// <summary>
    /// Integer division drops the lane: with 3 lanes, cells 6, 7 and 8 are all step 2.
    /// </summary>
    private int StepOf(KvScreenZorviWayTopStepListItemView cell) => cell.GetItemIndex() / idols.Length;

    /// <summary>None while the step is scrolled out of the pool.</summary>
    private KvScreenZorviWayTopStepListItemView? FindStep(int lane, int step) =>
        stepListItems.Select(row => row[lane]).FirstOrDefault(cell => StepOf(cell) == step);
}
