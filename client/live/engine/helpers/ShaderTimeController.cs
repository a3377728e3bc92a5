namespace Troupe.Client;

/// <summary>Tells all shaders the time of the 3D show.</summary>
public static class ShaderTimeController
{
    private const float TimeR = 0.05f;

    /// <summary>Seconds.</summary>
    public static float LiveTime { set => Material.SetGlobal("_LiveTime", value * TimeR); }
}
