using ModelViewEngine.Controller;

namespace Troupe.Client;

/// <content>The camera: a drag sideways turns her, one up and down moves along her; two fingers or the wheel zoom.</content>
public partial class KvModelViewerBehaviour
{
    private enum OperationMode { Nop, Translation, Zoom }

    /// <summary>A notch of the wheel counts as a pinch of so many pixels.</summary>
    private const float c_PIXELS_A_NOTCH = 60;

    /// <summary>Distances from the point that is looked at.</summary>
    public float cameraZoom = 2.5f, cameraZoomMax = 3, cameraZoomMin = 1;

    /// <summary>For each pixel: metres of distance, degrees, and metres of height when nearest and when farthest.</summary>
    public float zoomSpeed = 1, rotationalSpeed = 1, translationSpeedMin = 1, translationSpeedMax = 1;

    /// <summary>The square of the pixels in one frame from which a drag is no tap.</summary>
    public float swipeThreshold = 10;
    public Vector3 cameraRotation, cameraTranslation;

    private Vector2 cameraTranslationMin, cameraTranslationMax, prevTranslationTouchPos;
    private Vector3 initialCameraRotation, initialCameraTranslatioin, renderTargetBasePosition;
    private float initialCameraZoom, prevZoomPinchLength;
    private OperationMode prevOperation;
    private bool isOperating;

    private float TranslationSpeed =>
        float.Lerp(translationSpeedMin, translationSpeedMax, (cameraZoom - cameraZoomMin) / (cameraZoomMax - cameraZoomMin));

    protected override void OnFrame()
    {
        if (modelViewManager == null || modelViewManager.MainCamera.Controller is not LookingAtCameraController orbit) return;
        // Under a dialog no finger is hers; one that is down when it goes begins there.
        bool isCovered = KvUIManager.IsDialogExistOnScreen();
        FollowTouches(isCovered ? [] : Input.Touches);
        if (!isCovered) FollowWheel();
        var angles = cameraRotation * (MathF.PI / 180);
        orbit.Rotation = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        orbit.Zoom = cameraZoom;
        orbit.LookAt = renderTargetBasePosition + cameraTranslation;
    }

    private void ResetCamera(Vector3 feet, Vector3 head)
    {
        var middle = renderTargetBasePosition = (feet + head) / 2;
        cameraTranslationMin.Y = feet.Y - middle.Y;
        cameraTranslationMax.Y = head.Y - middle.Y;
        cameraZoom = initialCameraZoom;
        cameraRotation = initialCameraRotation;
        cameraTranslation = initialCameraTranslatioin;
        modelViewManager.MainCamera.Controller = new LookingAtCameraController(middle, Quaternion.Identity, cameraZoom, Vector3.Zero);
    }

    /// <summary>Whenever the number of fingers changes, they are measured afresh, so that the camera never jumps.</summary>
    private void FollowTouches(IReadOnlyList<Touch> touches)
    {
        var mode = touches.Count switch { 1 => OperationMode.Translation, 2 => OperationMode.Zoom, _ => OperationMode.Nop };
        bool goesOn = mode == prevOperation;
        prevOperation = mode;
        if (mode == OperationMode.Translation)
        {
            var delta = goesOn ? touches[0].Position - prevTranslationTouchPos : default;
            prevTranslationTouchPos = touches[0].Position;
            cameraRotation.Y += rotationalSpeed * delta.X;
            Raise(-delta.Y * TranslationSpeed);
            if (delta.LengthSquared() >= swipeThreshold) SetOperating(true);
        }
        else if (mode == OperationMode.Zoom)
        {
            float length = Vector2.Distance(touches[0].Position, touches[1].Position);
            if (goesOn) Pinch(length - prevZoomPinchLength);
            prevZoomPinchLength = length;
            SetOperating(true);
        }
        else if (!goesOn) SetOperating(false);
    }

    /// <summary>The height under the pointer stays under it.</summary>
    private void FollowWheel()
    {
        float before = TranslationSpeed;
        Pinch(Input.Wheel.Y * c_PIXELS_A_NOTCH);
        Raise((Input.PointerPosition.Y - Screen.Size.Y / 2) * (before - TranslationSpeed));
    }

    private void Pinch(float pixels) => cameraZoom = Math.Clamp(cameraZoom - pixels * zoomSpeed, cameraZoomMin, cameraZoomMax);

    private void Raise(float metres) =>
        cameraTranslation.Y = Math.Clamp(cameraTranslation.Y + metres, cameraTranslationMin.Y, cameraTranslationMax.Y);

    private void SetOperating(bool isOn)
    {
        isOperating = isOn;
        btnShowUi.SetEnabled(!isOn);
    }
}
