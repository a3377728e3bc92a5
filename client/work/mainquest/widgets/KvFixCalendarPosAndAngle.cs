namespace Troupe.Client;

/// <summary>Pins its object to the place of one object and the tilt of another, after all else has moved.</summary>
public class KvFixCalendarPosAndAngle : Component
{
    public SceneObject? transformPos, transformAngle;

    protected override void OnLateFrame()
    {
        if (transformPos != null) Object.Position = transformPos.Position;
        if (transformAngle == null) return;
        var right = Vector3.Transform(Vector3.UnitX, transformAngle.Rotation);
        Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(right.Y, right.X));
    }
}
