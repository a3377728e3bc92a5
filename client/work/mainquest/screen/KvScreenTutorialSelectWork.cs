namespace Troupe.Client;

/// <summary>The tutorial's guide to the board of works: the magnet is to be dragged to the sheet that its idol wishes for.</summary>
public class KvScreenTutorialSelectWork : KvScreenTutorialWorkGroupBase
{
    private const int c_MESSAGE_SET_ID_1st = 9, c_MESSAGE_SET_ID_2nd = 12;

    /// <summary>Where the drag ends, seen from the sheet.</summary>
    public Vector3 diffTo;

    private KvButtonFast mbrBtnCenterIdol;
    private SceneObject mbrTraFrom;
    private Vector3[] mbrPositionsWorkSheet = [];

    public void SetCenterIdolButton(KvButtonFast pButton)
    {
        mbrBtnCenterIdol = pButton;
        pButton.OnClickDown(HideFingerPointer);
    }

    /// <summary>Places beside the magnet's own.</summary>
    public void SetWorkSheetPositions(Vector3[] pPositions) => mbrPositionsWorkSheet = pPositions;

    public void SetTraFrom(SceneObject pMagnet) => mbrTraFrom = pMagnet;

    public override void Process1stWeek() => Guide(c_MESSAGE_SET_ID_1st);

    public override void Process2ndWeek() => Guide(c_MESSAGE_SET_ID_2nd);

    public override void Process3rdWeek() => PlayFocusing();

    public override void Process4thWeek() => PlayFocusing();

    /// <summary>Shows the drag until the magnet is taken.</summary>
    public void PlayFocusing()
    {
        var origin = mbrTraFrom.Parent!.Position - KvTutorialContainer.I!.Object.Position;
        var idol = Array.Find(KvScreenWorkGroup.I!.GetIdolModels(), idol => idol.GetIsSelected());
        var sheet = idol?.GetDesiredWorkModel() is { } wish ? mbrPositionsWorkSheet[wish.GetIndex()] : mbrTraFrom.LocalPosition;
        mbrBtnCenterIdol.SetEnabled(true);
        ShowDragDropAnimation(origin + mbrTraFrom.LocalPosition, origin + sheet + diffTo);
    }

    private void Guide(int sMessageSetId)
    {
        mbrBtnCenterIdol.SetEnabled(false);
        ShowTutorialExplanation(sMessageSetId, PlayFocusing);
    }
}
