namespace Troupe.Client;

/// <summary>Switches the game's main camera off while a show brings its own.</summary>
public static class KvZethLiveReduceDrawcall
{
    private static (Camera cameraOther, bool cameraEnablePrev)? s_pREDUCEPROP;

    /// <summary>Notes how the camera stands.</summary>
    public static void Init() => s_pREDUCEPROP = KvGameSuperior.I is { mainCamera: var camera } ? (camera, camera.Enabled) : null;

    public static void Execute() => s_pREDUCEPROP?.cameraOther.Enabled = false;

    public static void Reset()
    {
        if (s_pREDUCEPROP is var (camera, wasEnabled) && camera != null) camera.Enabled = wasEnabled;
        s_pREDUCEPROP = null;
    }
}
