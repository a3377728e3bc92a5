namespace Troupe.Client;

/// <summary>Turns its object towards the show's camera: wholly, or about one axis only.</summary>
public class ZlBillboard : Component
{
    public enum eTYPE { FULL, CUSTOM_AXIS }

    public eTYPE billboardType;
    public Vector3 vAxisToRotate;

    private Vector3 m_vUp;

    protected override void OnStarted() => m_vUp = Vector3.Transform(Vector3.UnitY, Object.Rotation);

    protected override void OnFrame()
    {
        if ((ZethLiveManager.I?.theMainCamera ?? Camera.Main) is not { } camera) return;
        var forward = Object.Position - camera.Object.Position;
        if (billboardType == eTYPE.CUSTOM_AXIS && vAxisToRotate != Vector3.Zero)
            forward -= vAxisToRotate * Vector3.Dot(forward, vAxisToRotate) / vAxisToRotate.LengthSquared();
        // Seen from straight above, any turn is as good as the last one.
        if (Vector3.Cross(m_vUp, forward) != Vector3.Zero)
            Object.Rotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, -forward, m_vUp));
    }
}
