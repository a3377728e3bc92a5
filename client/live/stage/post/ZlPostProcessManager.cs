namespace Troupe.Client;

/// <summary>
/// Puts the image effects of a 3D live on its cameras, and lets the script switch them. They run in the order in which they are applied;
/// all but the edge filter begin switched off.
/// </summary>
public class ZlPostProcessManager
{
    private static ZlPostProcessManager? instance;

    /// <summary>The main camera's first.</summary>
    private readonly List<ZlDepthOfField> dofList = [];
    private Camera? effectCamera;
    private ZlGradationOverlay? gradationOverlay;
    private bool mainCameraDofEnabled;

    /// <summary>None before <see cref="ApplyBloom"/>.</summary>
    public BloomController? BloomCtrl { get; private set; }

    public static ZlPostProcessManager GetOrCreateInstance() => instance ??= new();

    public static void Release()
    {
        instance?.BloomCtrl?.Dispose();
        instance?.dofList.Clear();
        instance = null;
    }

    /// <summary>The one that draws last; without it nothing is applied.</summary>
    public void SetCamera(Camera camera) => effectCamera = camera;

    public void ApplyFXAA(bool enable) => Apply<ZlFXAA>(effectCamera)?.Enabled = enable;

    public void ApplyDOF(IEnumerable<Camera> targetCameras) =>
        dofList.AddRange(targetCameras.Select(Apply<ZlDepthOfField>).OfType<ZlDepthOfField>());

    public void ApplyGradationOverlay() => gradationOverlay = Apply<ZlGradationOverlay>(effectCamera);

    public void ApplyBloom()
    {
        if (Apply<Bloom>(effectCamera) is { } bloom) BloomCtrl = new BloomController(bloom);
    }

    /// <param name="index">Among the cameras of <see cref="ApplyDOF"/>; all when it is below 0. The first waits for the dance.</param>
    public void EnableDOF(float fFocalSize, float fBlurScale, int index)
    {
        for (int i = 0; i < dofList.Count; i++)
        {
            var dof = dofList[i];
            if (index >= 0 && index != i || dof == null) continue;
            dof.FocalDistance = fFocalSize;
            dof.maxBlurRadius = fBlurScale;
            if (i == 0) mainCameraDofEnabled = true;
            if (index != 0) dof.Enabled = true;
        }
    }

    /// <summary>On all cameras.</summary>
    public void DisableDOF()
    {
        mainCameraDofEnabled = false;
        foreach (var dof in dofList)
            if (dof != null) dof.Enabled = false;
    }

    /// <summary>For each frame of the dance.</summary>
    public void ApplyEnableDOF()
    {
        if (dofList is [var main, ..] && main != null) main.Enabled = mainCameraDofEnabled;
    }

    public void EnableGradationOverlay(Color topColor, Color bottomColor, float centerPos, float angle, float strength)
    {
        if (gradationOverlay == null) return;
        var overlay = gradationOverlay;
        overlay.topColor = topColor;
        overlay.bottomColor = bottomColor;
        overlay.centerPos = centerPos;
        overlay.angle = angle;
        overlay.strength = strength;
        overlay.Enabled = true;
    }

    public void DisableGradationOverlay()
    {
        if (gradationOverlay != null) gradationOverlay.Enabled = false;
    }

    private T? Apply<T>(Camera? pCamera) where T : ImageEffect
    {
        if (effectCamera == null || pCamera == null) return null;
        var effect = pCamera.Object.GetOrAdd<T>();
        effect.Enabled = false;
        return effect;
    }
}
