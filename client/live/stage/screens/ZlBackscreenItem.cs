namespace Troupe.Client;

/// <summary>A picture that big screens can show, with the camera that films it.</summary>
public sealed class ZlBackscreenItem : ITimelineControlItem, IDisposable
{
    /// <summary>The main one, with the id 0.</summary>
    public ZlBackscreenItem(ZlCameraControllerRT pMain)
    {
        Name = "main";
        RenderCamera = pMain.GetRenderCamera();
        RenderTex = pMain.GetRenderCamera().Target;
    }

    /// <summary>A further one, with a camera and a picture like those of the main one.</summary>
    public ZlBackscreenItem(int id, ZlCameraControllerRT pMain, ZlBackscreenCameraAnimationCreator? pCreator)
    {
        Id = id;
        Name = $"sub_{id:00}";
        var main = pMain.GetRenderCamera();
        var parent = pMain.Object.Parent;
        RenderTex = main.Target is { } like ? new RenderTexture(like.Width, like.Height, like.HasDepth) { Name = Name } : null;
        RenderCamera = new SceneObject("CameraRT_" + Name, parent) { Position = ZlDef.s_CAMERA_RT_POS }.Add<Camera>();
        RenderCamera.CopyFrom(main);
        RenderCamera.Target = RenderTex;
        CameraControllerRTSub = RenderCamera.Object.Add<ZlCameraControllerRTSub>();
        CameraControllerRTSub.Initialize(RenderCamera, pCreator?.InstantiateTemplate(parent), pCreator?.GetBoneName() ?? "");
    }

    public int Id { get; }
    public string Name { get; }
    public RenderTexture? RenderTex { get; private set; }
    public Camera RenderCamera { get; }

    /// <summary>None for the main one.</summary>
    public ZlCameraControllerRTSub? CameraControllerRTSub { get; }

    public void Dispose()
    {
        if (RenderTex is null) return;
        // Without a target it would draw to the window.
        if (RenderCamera != null)
        {
            RenderCamera.Enabled = false;
            RenderCamera.Target = null;
        }
        EngineObject.DestroyNow(RenderTex);
        RenderTex = null;
    }
}
