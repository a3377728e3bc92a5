/*
 * Lets the player or auto mode put the selected idol's magnet on a work sheet, and turns that into
 * the week's result. Each frame MainUpdate moves the magnets, then the sheets, which report a
 * magnet above them through TryShowNextValue; that assigns the work on trial and shows the
 * forecast. With no report the trial is dropped. Once the magnet has settled on the reported
 * sheet, FixWeek calculates for good, updates the log and asks for the next screen.
 * mbrSelectedWorkSheet and her assigned work are set and cleared together, and have to stay in
 * step.
 */
namespace Troupe.Client;

/// <summary>
/// The week's second choice: the board with four works, on which the others' magnets stand already. While the selected idol's magnet
/// is over a sheet, all gauges foretell the week; where it settles, she works.
/// </summary>
public class KvScreenWorkGroupSelectWork : KvScreenWorkGroupSelectBase
{
    private const float c_AUTO_SECONDS = 1;

    /// <summary>Sheets and magnets share their origin, so that a place on a sheet is a magnet's local position.</summary>
    [Set] public List<KvWorkSheet> workSheets = [];
    [Set] public List<KvIdolMagnet> idolMagnets = [];
    [Set] public SceneObject rectBorder;
    [Set] public KvCalendarIcon calendar;
    [Set] public Text textIdolName, textWish;
    [Set] public Box wishPlate;
    public float waitTimeForNextScreen = 0.3f;
    [Set] public KvScreenTutorialSelectWork tutorialManager;

    private KvIdolMagnet mbrSelectedIdolMagnet;
    private KvWorkSheet? mbrSelectedWorkSheet;
    private bool mbrIsFinished, mbrIsShowNextValue;

    private KvWorkPartIdolModel SelectedIdol => mbrSelectedIdolMagnet.GetIdolModel();

    private KvScreenTutorialSelectWork? Guide => KvTutorialManager.IsInTutorial() ? tutorialManager : null;

    public override void Initialize()
    {
        base.Initialize();
        // Magnet n belongs to idol n and sheet n to work n; SetUp relies on this to find a sheet
        // by its work's index.
        foreach (var (index, magnet) in idolMagnets.Index()) magnet.Initialize(index, rectBorder);
        foreach (var (index, sheet) in workSheets.Index()) sheet.Initialize(index, this);
        Guide?.SetCenterIdolButton(idolMagnets[KvUserDeck.CenterPositionIndex].GetGeo().GetButtonToDrag()!);
        Guide?.SetWorkSheetPositions([.. workSheets.Select(sheet => sheet.Object.LocalPosition)]);
    }

    public override void SetUp()
    {
        base.SetUp();
        mbrSelectedWorkSheet = null;
        mbrIsFinished = false;
        mbrIsShowNextValue = false;
        // Throws if no idol is selected; the idol selection marks one before it leaves.
        mbrSelectedIdolMagnet = idolMagnets.First(magnet => magnet.GetIdolModel().GetIsSelected());
        // A work left from an earlier week or a broken-off trial would otherwise put her magnet on
        // a sheet in the loop below.
        SelectedIdol.SetAssignedWork(null);
        Host.GetLogic().UpdateAssignInfo();
        calendar.Show(Host.GetQuestModel().GetRemainigWeeks());

        ResetWorkSheets();
        foreach (var magnet in idolMagnets)
        {
            if (magnet.GetIdolModel().GetAssignedWorkModel() is { } work) workSheets[work.GetIndex()].Assign(magnet);
            magnet.SetUp();
        }
        var wish = SelectedIdol.GetDesiredWorkModel();
        foreach (var sheet in workSheets)
            sheet.SetUp(mbrSelectedIdolMagnet, !KvTutorialManager.IsInTutorial() || sheet.GetWorkModel() == wish);
        ShowWish(wish);
        mbrSelectedIdolMagnet.Object.PlaceLast();
        Guide?.SetTraFrom(mbrSelectedIdolMagnet.Object);
        RegisterAutoModeEvent(c_AUTO_SECONDS, AutoModeSelect);
    }

    private void ShowWish(KvWorkPartWorkModel? wish)
    {
        textIdolName.Content = SelectedIdol.GetMstChara().name;
        wishPlate.Object.Active = wish is not null;
        if (wish is not null)
        {
            textWish.Content = wish.GetName();
            textWish.OutlineColor = wish.GetOutlineColor();
            wishPlate.Color = wish.GetMainColor();
        }
    }

    public void ResetWorkSheets() => workSheets.ForEach(sheet => sheet.Reset());

    public override void MainUpdate()
    {
        if (mbrIsFinished) return;
        if (KvUIManager.IsDialogExistOnScreen())
        {
            // The release that would end a drag goes to the dialog.
            if (mbrSelectedIdolMagnet.GetGeo().GetIsDragging()) mbrSelectedIdolMagnet.CancelDrag();
            return;
        }
        bool wasDragging = mbrSelectedIdolMagnet.GetGeo().GetIsDragging();
        foreach (var magnet in idolMagnets) magnet.MainUpdate();
        foreach (var sheet in workSheets) sheet.MainUpdate();
        // Going from sheet A to B: in the first frame off A, B's report is refused and the flag
        // stays false, so the trial of A ends here; in the next frame B is accepted.
        if (!mbrIsShowNextValue) DropPreview();
        mbrIsShowNextValue = false;

        // The sheet has to have reported in this same frame, or DropPreview has just cleared it.
        if (mbrSelectedIdolMagnet.IsMoveEnd() && mbrSelectedWorkSheet is not null) FixWeek();
        else if (mbrSelectedIdolMagnet.IsMoveEnd() && GetAutoPlayDisposable() is not null)
        {
            // A sheet that may not be chosen has sent the magnet back.
            mbrSelectedIdolMagnet.EnableToDrag();
            Guide?.PlayFocusing();
        }
        else if (wasDragging && mbrSelectedIdolMagnet.Movable()) Guide?.PlayFocusing();
    }

    /// <summary>Called in each frame by the sheets that the magnet is over. A new sheet takes over once the old one has let go.</summary>
    public void TryShowNextValue(KvWorkSheet pSheet)
    {
        if (mbrIsShowNextValue || mbrSelectedWorkSheet is not null && mbrSelectedWorkSheet != pSheet) return;
        mbrIsShowNextValue = true;
        if (mbrSelectedWorkSheet is not null) return;
        mbrSelectedWorkSheet = pSheet;
        SimulateNextValue(pSheet.GetWorkModel());
        mbrSelectedIdolMagnet.ShowNextMotivation();
        foreach (var sheet in workSheets) sheet.ShowSimulatedValue();
    }

    public void SimulateNextValue(KvWorkPartWorkModel pWork)
    {
        // The assignment comes first, so that the info and the forecast made after it include her.
        SelectedIdol.SetAssignedWork(pWork);
        Host.GetLogic().UpdateAssignInfo();
        Host.GetLogic().CalcAndSetNextParameters(bSimulate: true);
    }

    private void DropPreview()
    {
        if (mbrSelectedWorkSheet is null) return;
        mbrSelectedWorkSheet = null;
        SelectedIdol.SetAssignedWork(null);
        mbrSelectedIdolMagnet.HideNextMotivation();
        foreach (var sheet in workSheets) sheet.HideSimulatedValue();
    }

    private void FixWeek()
    {
        // Stops MainUpdate, so the week is not fixed again during the wait. Her work is still the
        // one assigned by the trial, and the log is updated after the final calculation so that it
        // sees those values.
        mbrIsFinished = true;
        Host.GetLogic().UpdateAssignInfo();
        Host.GetLogic().CalcAndSetNextParameters(bSimulate: false);
        Host.GetLog().UpdateLog(Host.GetIdolModels());
        After(waitTimeForNextScreen, RequestNextScreen);
    }

    /// <summary>Takes the magnet, also out of the player's hand.</summary>
    public void AutoModeSelect()
    {
        mbrSelectedIdolMagnet.GetGeo().SetEnableDrag(true);
        // Clears a trial under the player's hand, so that the sheet the magnet is sent to can
        // report afresh.
        DropPreview();
        int best = Host.GetLogic().CalcSelectWorkIndex(Host.GetWorkModels(), SelectedIdol);
        // She starts without a work; the sheet's report assigns it, and the week is fixed on the
        // same path as after a drag.
        SelectedIdol.SetAssignedWork(null);
        workSheets[best].MoveSelectedIdolMagnet();
    }

    public void RequestNextScreen() => Host.ChangeScreen(KvScreenWorkGroup.eSCREEN.WORKING);
}
