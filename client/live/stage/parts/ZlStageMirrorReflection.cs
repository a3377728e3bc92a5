namespace Troupe.Client;

/// <summary>
/// Makes the mesh on its object a mirror that faces up: before a camera draws it, a hidden one films the scene from the other side of the
/// plane, and the material gets that picture. Mirrors do not show in mirrors.
/// </summary>
public class ZlStageMirrorReflection : Component
{
    private const string c_REFLECTION_TEX = "_ReflectionTex";

    private static bool InsideRendering;

    public int textureSize = 256;

    /// <summary>The plane that mirrors lies so far above the surface.</summary>
    public float clipPlaneOffset = 0.07f;
    public int reflectLayers = -1;

    private readonly Dictionary<Camera, Camera> reflectionCameras = [];
    private RenderTexture? reflectionTexture;

    public MeshView? MyRenderer => Get<MeshView>();

    /// <summary>For the plane of all points whose dot product with it, as (x, y, z, 1), is 0.</summary>
    public static Matrix4x4 CalculateReflectionMatrix(Vector4 plane) => Matrix4x4.CreateReflection(new Plane(plane));

    public void ReflectionDisabled()
    {
        Enabled = false;
        MyRenderer?.Material?.Set(c_REFLECTION_TEX, null);
    }

    protected override void OnEnabled() => MyRenderer?.WillRender += Reflect;

    protected override void OnDisabled()
    {
        MyRenderer?.WillRender -= Reflect;
        DestroyNow(reflectionTexture);
        foreach (var camera in reflectionCameras.Values) DestroyNow(camera.Object);
        reflectionCameras.Clear();
    }

    private void Reflect(Camera pViewer)
    {
        if (InsideRendering || MyRenderer?.Material is not { } material) return;
        InsideRendering = true;
        try
        {
            var normal = Vector3.Transform(Vector3.UnitY, Object.Rotation);
            var plane = new Vector4(normal, -Vector3.Dot(normal, Object.Position) - clipPlaneOffset);
            var camera = CreateMirrorObjects(pViewer);
            UpdateCameraModes(pViewer, camera);
            camera.OwnWorldToCamera = CalculateReflectionMatrix(plane) * pViewer.WorldToCamera;
            camera.OwnProjection = pViewer.ObliqueProjection(CameraSpacePlane(camera, Object.Position, normal, 1));
            camera.LayerMask = reflectLayers & ~(1 << Layer.RenderTarget);
            camera.Target = reflectionTexture;
            camera.Draw();
            if (material.Has(c_REFLECTION_TEX)) material.Set(c_REFLECTION_TEX, reflectionTexture);
        }
        finally { InsideRendering = false; }
    }

    private Camera CreateMirrorObjects(Camera pViewer)
    {
        if (reflectionTexture == null || reflectionTexture.Width != textureSize)
        {
            DestroyNow(reflectionTexture);
            reflectionTexture = new RenderTexture(textureSize, textureSize, depth: true) { Name = $"__MirrorReflection{GetHashCode()}" };
        }
        if (reflectionCameras.TryGetValue(pViewer, out var camera)) return camera;
        camera = reflectionCameras[pViewer] = new SceneObject($"MirrorCamera {GetHashCode()} {pViewer.GetHashCode()}").Add<Camera>();
        camera.Enabled = false;
        camera.IsMirrored = true;
        return camera;
    }

    private static void UpdateCameraModes(Camera pFrom, Camera pTo)
    {
        pTo.Background = pFrom.Background ?? Color.Black;
        pTo.Near = pFrom.Near;
        pTo.Far = pFrom.Far;
        pTo.OwnAspect = pFrom.Aspect;
        pTo.Orthographic = pFrom.Orthographic;
        pTo.OrthographicSize = pFrom.OrthographicSize;
        pTo.FieldOfView = pFrom.FieldOfView;
    }

    private Vector4 CameraSpacePlane(Camera pCamera, Vector3 pos, Vector3 normal, float sideSign)
    {
        var toCamera = pCamera.WorldToCamera;
        var seen = Vector3.Normalize(Vector3.TransformNormal(normal, toCamera)) * sideSign;
        return new Vector4(seen, -Vector3.Dot(Vector3.Transform(pos + normal * clipPlaneOffset, toCamera), seen));
    }
}
