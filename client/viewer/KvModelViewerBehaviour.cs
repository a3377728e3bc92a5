/*
 * Runs one viewing session from Create to the destruction of its object. Initialize builds the
 * domain and the view manager, then makes the first ChangeIdolModel call, which needs both;
 * OnStarted wires the buttons and takes over touch input and background. The idol and costume
 * buttons open dialogs through the domain, and the model is loaded again if the costume id has
 * changed. hasBeenDestroyed makes late callbacks harmless to a closed view, and OnDestroyed gives
 * back what the session took.
 */
using ModelViewEngine;
using ModelViewEngine.IO;

namespace Troupe.Client;

/// <summary>One idol in 3D, to be looked at from all sides and dressed. Destroying its object closes it.</summary>
public partial class KvModelViewerBehaviour : Component
{
    /// <summary>Far below all other 3D objects.</summary>
    private static readonly Vector3 s_vSCENE_POSITION = new(0, -500, 0);

    [Set] public KvButtonFast btnBack, btnShowUi, btnHideUi, btnChangeIdol, btnChangeCostume;
    [Set] public SceneObject footerBtns;
    [Set] public CameraPicture renderImage;

    /// <summary>Her standing picture takes the place of a model that cannot be had.</summary>
    [Set] public SceneObject standInPlace;
    [Set] public Image standIn;

    private ModelViewManager modelViewManager;
    private KvModelViewerDomain domain;
    private bool hasBeenDestroyed;

    public static KvModelViewerBehaviour Create(KvModelViewerBehaviourParameter parameter)
    {
        var viewer = Resources.Load<SceneObject>("Prefab/ModelViewer")!.Copy(parameter.parent).Get<KvModelViewerBehaviour>()!;
        // The idol is read at tear-down, so the caller gets the one chosen last, not the one it
        // passed in.
        viewer.Initialize(parameter.masterCharacter, parameter.initialCostume, new InputData([], [])
        {
            OnSetUp = _ => parameter.onSetUp?.Invoke(), OnTearDown = _ => parameter.onTearDown?.Invoke(viewer.domain.Character),
        });
        return viewer;
    }

    public void Initialize(KvMasterCharacter masterCharacter, KvUserCharacterLiveCostume? userCharacterLiveCostume, InputData inputData)
    {
        domain = new KvModelViewerDomain(KvUIManager.I!.currentScreenName, masterCharacter, userCharacterLiveCostume);
        modelViewManager = ModelViewerStarter.StartViewer(inputData);
        modelViewManager.Object.Position = s_vSCENE_POSITION;
        renderImage.Camera = modelViewManager.MainCamera.TheCamera;
        // Caps the fineness for a software renderer: 2 becomes 1.5, while 1 stays as it is.
        if (Renderer.IsSoftware) renderImage.Fineness = MathF.Min(renderImage.Fineness, 1.5f);
        // These must be saved before ChangeIdolModel, because ResetCamera returns to them for each
        // new model.
        initialCameraZoom = cameraZoom;
        initialCameraRotation = cameraRotation;
        initialCameraTranslatioin = cameraTranslation;
        domain.TryRequestConfirmDeviceRotationDialog();
        ChangeIdolModel();
    }

    public void SetUiVisible(bool visible)
    {
        btnBack.Object.Active = visible;
        footerBtns.Active = visible;
        btnShowUi.Object.Active = !visible;
    }

    protected override void OnStarted()
    {
        btnBack.OnClickUp(() =>
        {
            if (KvUIManager.IsDialogExistOnScreen()) return;
            // Set before Destroy, so that a load or dialog callback is turned away even if the
            // object lingers for a while.
            hasBeenDestroyed = true;
            Destroy(Object);
        });
        btnHideUi.OnClickUp(() => SetUiVisible(false));
        // While a camera gesture is under way this asks for a hidden UI, so lifting the finger
        // after a drag does not bring the buttons back.
        btnShowUi.OnClickUp(() => SetUiVisible(!isOperating));
        btnChangeIdol.OnClickUp(() => RequestChange(domain.RequestCharacterChange));
        btnChangeCostume.OnClickUp(() => RequestChange(domain.RequestCostumeChange));
        SetUiVisible(true);
        TakeOverScreen(true);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Name, KvAcbManager.eBGM_CUE_ID.BGM0007_PROFILE, true, 0, 0.3f);
    }

    protected override void OnDestroyed()
    {
        hasBeenDestroyed = true;
        TakeOverScreen(false);
        if (KvUIManager.I != null) KvUIManager.I.CloseAllDialogs(true);
        EndLoading();
        // The manager removes the character before the bundles that her model and motion came from
        // are destroyed.
        if (modelViewManager != null) modelViewManager.Dispose();
        currentIdolAssetBundle?.Destroy();
        currentAnimationAssetBundle?.Destroy();
    }

    private static void TakeOverScreen(bool isOpen)
    {
        Input.MultiTouch = isOpen;
        if (KvCommonBgManager.I == null) return;
        KvCommonBgManager.I.SetCommonBgActive(!isOpen);
        KvCommonBgManager.I.SetPortraitCommonBgActive(isOpen);
    }

    /// <summary>Choosing what is shown already loads nothing.</summary>
    private void RequestChange(Action<Action> request)
    {
        if (hasBeenDestroyed) return;
        // A costume row belongs to one character, so comparing costume ids notices a change of
        // idol as well.
        int before = domain.GetCurrentLiveCostumeId();
        request(() =>
        {
            if (!hasBeenDestroyed && domain.GetCurrentLiveCostumeId() != before) ChangeIdolModel();
        });
    }
}
