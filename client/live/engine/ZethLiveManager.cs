namespace Troupe.Client;

/// <summary>Runs the 3D show of a live. Its operations do nothing without one.</summary>
public class ZethLiveManager : Component
{
    public static ZethLiveManager? I { get; private set; }

    public Camera? theMainCamera;
    public ZlDef.eSPEC_MODE specMode;

    public static bool IsHardwareSpec_LOW() => I is { specMode: ZlDef.eSPEC_MODE.LOW_60 or ZlDef.eSPEC_MODE.LOW_30 };

    /// <summary>Seconds.</summary>
    public static float GetLiveTime() => 0;

    public static bool IsEnd() => true;

    public static void Pause(bool bPause) { }

    /// <summary>Goes to a second of the show.</summary>
    public static void ForceSetLiveTime(float fTime) { }

    /// <summary>Plays a scene of the idol in a place of the stage.</summary>
    public static void PlayPerformance(int sCharaId, ZlDef.PerformanceState eState, int sRankOrId) { }

    public static void StopPerformance() { }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
