/*
 * Draws one idol's magnet and takes it through a small state machine. Initialize ties it to an
 * idol once; SetUp starts each entry with the selected idol DRAGGABLE and the others IDLE.
 * MainUpdate, run each frame by the board, follows the drag or plays a move, and a finished move
 * rests in MOVE_END until the board fixes the week or calls EnableToDrag. The motivation gauge is
 * fetched from the host at each SetUp, so the preview methods need that call first.
 */
namespace Troupe.Client;

/// <summary>An idol's face on the board. Only the selected idol's can be dragged; its rim has the colour of her wish.</summary>
public class KvIdolMagnet : Component
{
    public enum eSTATE { IDLE, DRAGGABLE, MOVING, MOVE_END }

    private const float c_EASE = 4;

    /// <summary>All that lifts while the magnet is dragged.</summary>
    [Set] public SceneObject objectMagnetParts;
    [Set] public SceneObject objectGaugeParent, imageFrameEff, imageDrag;
    [Set] public KvFeelingIcons feelings;
    [Set] public Image imageIdolFace;
    [Set] public Box imageFrame;
    [Set] public KvGeo geoMagnet;
    public Color colorDefault = Color.White;
    public Vector3 defaultPos, diffDragging, scaleDragging = Vector3.One;

    private KvWorkPartIdolModel mbrIdolModel;
    private KvMotivationGauge mbrMotivationGauge;
    private KvValueAnimator mbrValueAnimator = new();
    private eSTATE mbrState;
    /// <summary>
    /// Dragging in the last frame and in the one before it, kept for the sounds in MainUpdate.
    /// </summary>
    private bool mbrIsDraggingPrev, mbrIsDraggingPrev2;

    public KvGeo GetGeo() => geoMagnet;

    public KvWorkPartIdolModel GetIdolModel() => mbrIdolModel;

    public void Initialize(int sIndex, SceneObject pBorder)
    {
        var host = KvScreenWorkGroup.I!;
        mbrIdolModel = host.GetIdolModel(sIndex);
        geoMagnet.Initialize();
        geoMagnet.SetDragBorder(pBorder);
        mbrIdolModel.GetMstChara().GetSpriteThumbnailNormal(host.GetAsyncLoadHelper().Register(imageIdolFace.Expect()), false);
    }

    public void SetUp()
    {
        bool isSelected = mbrIdolModel.GetIsSelected();
        mbrState = isSelected ? eSTATE.DRAGGABLE : eSTATE.IDLE;
        mbrValueAnimator = new();
        mbrIsDraggingPrev = mbrIsDraggingPrev2 = false;
        // The others were handed to their sheets just before this call, so their position is left
        // alone.
        if (isSelected) Object.LocalPosition = defaultPos;
        geoMagnet.SetEnableDrag(isSelected);
        // A tap on another's magnet goes to the sheet below it.
        imageFrame.TakesPointer = isSelected;
        imageFrame.Color = isSelected && mbrIdolModel.GetDesiredWorkModel() is { } wish ? wish.GetMainColor() : colorDefault;
        imageFrameEff.Active = mbrIdolModel.GetFeeling() == KvDef.eIDOL_FEELING.SPECIAL;
        feelings.Show(mbrIdolModel.GetFeeling(), KvHappyIcon.c_PLACED);
        mbrMotivationGauge = KvScreenWorkGroup.I!.PlaceMotivationGauge(mbrIdolModel, objectGaugeParent, KvMotivationGauge.eMODE.LOOP, 0);
        mbrMotivationGauge.SetSound(isSelected);
        ShowPose(false);
    }

    public void MainUpdate()
    {
        bool isDragging = geoMagnet.GetIsDragging() && mbrState == eSTATE.DRAGGABLE;
        ShowPose(isDragging);
        if (mbrState == eSTATE.MOVING)
        {
            mbrValueAnimator.MainUpdate();
            Object.LocalPosition = mbrValueAnimator.GetResultVec3();
            // The animator's last value is applied before the state changes, and the sound plays
            // once, since the next frame no longer finds MOVING.
            if (mbrValueAnimator.IsEnd()) mbrState = eSTATE.MOVE_END;
            if (IsMoveEnd() && mbrIdolModel.GetIsSelected()) KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004);
        }
        else if (mbrState == eSTATE.DRAGGABLE)
        {
            geoMagnet.MainUpdate();
            // The drop sounds one frame late: with dragging true, false, false it plays at the
            // second false. If Move was called in between, the state is MOVING, and the sound
            // waits for the end of that move.
            if (isDragging && !mbrIsDraggingPrev) KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004_A);
            else if (!isDragging && !mbrIsDraggingPrev && mbrIsDraggingPrev2) KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004);
        }
        (mbrIsDraggingPrev2, mbrIsDraggingPrev) = (mbrIsDraggingPrev, isDragging);
    }

    private void ShowPose(bool isDragging)
    {
        (objectMagnetParts.LocalPosition, objectMagnetParts.Scale) =
            isDragging ? (diffDragging, scaleDragging) : (Vector3.Zero, Vector3.One);
        imageDrag.Active = mbrState == eSTATE.DRAGGABLE && !isDragging && !KvWorkAutoMode.IsAuto;
    }

    /// <summary>It is neither held nor on its way, and has not settled.</summary>
    public bool Movable() => mbrState is eSTATE.IDLE or eSTATE.DRAGGABLE && !geoMagnet.GetIsDragging();

    public bool IsMoveEnd() => mbrState == eSTATE.MOVE_END;

    /// <summary>
    /// Starts from where the magnet stands, so a call during a move turns it towards the new goal.
    /// </summary>
    public void Move(Vector3 vGoal, float fDuration)
    {
        mbrValueAnimator.AnimateVec3(Object.LocalPosition, vGoal, fDuration, KvAnimPlayer.eEASETYPE.EASE_OUT, c_EASE);
        mbrState = eSTATE.MOVING;
    }

    public void MoveToDefaultPos(float fDuration) => Move(defaultPos, fDuration);

    public void EnableToDrag()
    {
        // A magnet on its way keeps going; without this it would stop short of its goal.
        if (mbrState == eSTATE.MOVING) return;
        mbrState = eSTATE.DRAGGABLE;
        geoMagnet.SetEnableDrag(true);
    }

    /// <summary>Takes it out of the player's hand and puts it back where it began.</summary>
    public void CancelDrag()
    {
        // Relies on SetEnableDrag(true) to end a hold that is under way; a magnet in MOVING keeps
        // its own course.
        geoMagnet.SetEnableDrag(true);
        if (mbrState == eSTATE.DRAGGABLE) Object.LocalPosition = defaultPos;
    }

    /// <summary>
    /// Reads the motivation that the logic last calculated, so the simulation has to run before.
    /// </summary>
    public void ShowNextMotivation()
    {
        mbrMotivationGauge.SetFeatureMotivation(mbrIdolModel.GetMotivationNext());
        mbrMotivationGauge.Play();
    }

    public void HideNextMotivation() => mbrMotivationGauge.Stop();
}
