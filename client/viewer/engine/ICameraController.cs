namespace ModelViewEngine.Controller;

public interface ICameraController
{
    /// <summary>Places the camera; called late in every frame.</summary>
    void Update(CameraAccessor camera);
}
