namespace ModelViewEngine.Controller;

/// <summary>An orbit round a point.</summary>
public interface ILookingAtCameraController
{
    /// <summary>Shifts that point, in the orbit's own frame and in units of <see cref="Zoom"/>.</summary>
    Vector3 ScreenOffset { get; set; }

    /// <summary>The camera sits along its z axis.</summary>
    Quaternion Rotation { get; set; }

    /// <summary>The distance from the point.</summary>
    float Zoom { get; set; }
}
