namespace Troupe.Client;

/// <summary>
/// The picture behind a cut: a quad far from the camera that fills its view, wherever the camera has moved in this frame.
/// </summary>
public class ZlFrustumBoard : Component
{
    [Set] public MeshView theQuad;
    public float billboardDist = ZlDef.s_FRUSTUMBOARD_DIST;

    private Camera? theCam;

    public static ZlFrustumBoard Create() => KvDef.LoadObjectTemplate<ZlFrustumBoard>(ZlDef.s_FRUSTUMBOARD_PATH)!;

    public void Init(Camera pCamera)
    {
        theCam?.PreCull -= _cbOnCameraPreCull;
        (theCam = pCamera).PreCull += _cbOnCameraPreCull;
    }

    public void SetTexture(Texture? pTexture) => theQuad.OwnMaterial!.Set(ZlDef.s_SHADERPARAM_MAINTEX, pTexture);

    public void SetQuadVisibility(bool bVisible) => theQuad.Enabled = bVisible;

    /// <summary>Its corners lie at <see cref="billboardDist"/> from the camera.</summary>
    public void MainUpdate()
    {
        if (theCam == null || theCam.Far <= 0) return;
        Vector3 low = Corner(0, 0), left = Corner(0, 1), high = Corner(1, 1);
        var quad = theQuad.Object;
        quad.Position = (low + high) / 2;
        quad.Rotation = theCam.Object.Rotation;
        quad.Scale = new(Vector3.Distance(left, high), Vector3.Distance(left, low), 1);
    }

    protected override void OnDestroyed() => theCam?.PreCull -= _cbOnCameraPreCull;

    private Vector3 Corner(float x, float y) =>
        theCam!.Object.Position + Vector3.Normalize(theCam.ViewportToWorld(new(x, y, theCam.Far)) - theCam.Object.Position) * billboardDist;

    private void _cbOnCameraPreCull(Camera pCamera) => MainUpdate();
}
