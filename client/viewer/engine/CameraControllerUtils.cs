namespace ModelViewEngine.Controller;

public static class CameraControllerUtils
{
    /// <summary>Drops a roll of 180 degrees or more, counted from 0 to 360.</summary>
    public static Quaternion CorrectRotation(Quaternion rotation)
    {
        var angles = Geometry.Angles(rotation) * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z is >= 0 and < MathF.PI ? angles.Z : 0);
    }

    /// <summary>Where an orbit puts the camera; it looks at the focus, upright.</summary>
    internal static (Vector3 Position, Quaternion Rotation) Place(ILookingAtCameraController orbit, Vector3 basePoint)
    {
        var focus = basePoint + Vector3.Transform(orbit.ScreenOffset * orbit.Zoom, CorrectRotation(orbit.Rotation));
        var away = Vector3.Transform(Vector3.UnitZ, orbit.Rotation);
        return (focus + away * orbit.Zoom,
            Quaternion.CreateFromYawPitchRoll(MathF.Atan2(-away.X, -away.Z), MathF.Asin(Math.Clamp(away.Y, -1, 1)), 0));
    }
}
