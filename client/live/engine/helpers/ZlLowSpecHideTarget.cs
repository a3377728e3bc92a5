namespace Troupe.Client;

/// <summary>Its object is left out of the light 3D show.</summary>
public class ZlLowSpecHideTarget : Component
{
    protected override void OnStarted() => Object.Active = !ZethLiveManager.IsHardwareSpec_LOW();
}
