namespace Troupe.Client;

/// <summary>A second view over a part of the picture. It stays dark until the script switches it on, and during cuts.</summary>
public class ZlCameraSliceViewItem : ITimelineControlItem
{
    private readonly ZlCameraControllerEx cameraController;

    public ZlCameraSliceViewItem(ZlCameraControllerEx cameraController, int id)
    {
        this.cameraController = cameraController;
        Id = id;
        Name = cameraController.Name;
        cameraController.CameraEnabled = false;
    }

    public int Id { get; }

    public string Name { get; }

    public Camera RenderCamera => cameraController.theActualCamera;

    public void MainUpdate() => cameraController.MainUpdate();

    public void SetCameraEnabled(bool enabled) => cameraController.CameraEnabled = enabled;

    /// <summary>From 0 to 1 across the picture.</summary>
    public void SetCameraViewport(Rect viewportRect) => RenderCamera.Viewport = viewportRect;

    public void TweenPers(float pers, ZlTween tween) => cameraController.TweenPers(pers, tween);

    public void SetCameraOffsetParam(bool enabled, Vector3 charaPos, float charaHeightScale) =>
        cameraController.SetCamOffsetParam(enabled, charaPos, charaHeightScale);

    public void PlayDanceAnimation(float startTime) => cameraController.PlayDanceAnim(startTime);

    public void SwitchAnimationClip(string clipName) => cameraController.SwitchAnimationClip(clipName);
}
