namespace Troupe.Client;

/// <summary>The tutorial's guide to the choice of an idol: always the one in the middle.</summary>
public class KvScreenTutorialSelectIdol : KvScreenTutorialWorkGroupBase
{
    private const int c_MESSAGE_SET_ID_1st = 8, c_MESSAGE_SET_ID_2nd = 11, c_MESSAGE_SET_ID_3rd = 13, c_MESSAGE_SET_ID_4th = 14;

    /// <summary>Where the finger points, seen from her middle.</summary>
    public Vector3 posTarget;

    private KvButtonFast mbrBtnCenterIdol;

    public void SetCenterIdolButton(KvButtonFast pButton)
    {
        mbrBtnCenterIdol = pButton;
        pButton.OnClickDown(HideFingerPointer);
    }

    public override void Process1stWeek() => Guide(c_MESSAGE_SET_ID_1st);

    public override void Process2ndWeek() => Guide(c_MESSAGE_SET_ID_2nd);

    public override void Process3rdWeek() => Guide(c_MESSAGE_SET_ID_3rd);

    public override void Process4thWeek() => Guide(c_MESSAGE_SET_ID_4th);

    private void Guide(int sMessageSetId)
    {
        mbrBtnCenterIdol.SetEnabled(false);
        ShowTutorialExplanation(sMessageSetId, () =>
        {
            mbrBtnCenterIdol.SetEnabled(true);
            ShowFocusingPointer(mbrBtnCenterIdol.Object.Position + posTarget, Vector3.UnitY);
        });
    }
}
