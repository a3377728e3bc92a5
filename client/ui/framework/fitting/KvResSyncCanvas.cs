namespace Troupe.Client;

/// <summary>Moves an object away from the middle as much as the screen is taller than usual, once, when it starts.</summary>
public class KvResSyncCanvas : Component
{
    public enum eSYNC_TYPE { NONE, MOVE_X, MOVE_Y }

    public enum eALIGN_TYPE_X { CENTER, RIGHT, LEFT }

    public enum eALIGN_TYPE_Y { CENTER, TOP, BOTTOM }

    /// <summary>Moves the object vertically by its middle, whatever the other settings say.</summary>
    public bool autoSync = true;
    public eSYNC_TYPE syncType = eSYNC_TYPE.MOVE_Y;

    /// <summary>Which of its edges keeps its place on the screen.</summary>
    public eALIGN_TYPE_X alignTypeX;
    public eALIGN_TYPE_Y alignTypeY;

    protected override void OnStarted()
    {
        if (autoSync) SyncAuto();
        else SyncManual();
    }

    public static float CalcResRate(eSYNC_TYPE eSyncType) =>
        RateOf(eSyncType, KvScreenResolutionUtility.ComputeCurrentAspectRatio());

    /// <summary>The rate of the tallest screen.</summary>
    public static float CalcMaxResRate(eSYNC_TYPE eSyncType) => RateOf(eSyncType, KvScreenResolutionUtility.ComputeMaxAspectRatio());

    private static float RateOf(eSYNC_TYPE eSyncType, float aspect)
    {
        float usual = KvScreenResolutionUtility.ComputeDefaultAspectRatio(), tallest = KvScreenResolutionUtility.ComputeMaxAspectRatio();
        return eSyncType switch
        {
            eSYNC_TYPE.MOVE_X => MathF.Min(aspect, tallest) / usual,
            eSYNC_TYPE.MOVE_Y => usual / MathF.Max(aspect, tallest),
            _ => 1,
        };
    }

    public void SyncAuto()
    {
        syncType = eSYNC_TYPE.MOVE_Y;
        CoreSync();
    }

    public void SyncManual()
    {
        bool isCentred = syncType == eSYNC_TYPE.MOVE_X ? alignTypeX == eALIGN_TYPE_X.CENTER : alignTypeY == eALIGN_TYPE_Y.CENTER;
        if (isCentred) CoreSync();
        else CoreSyncWithAlignment();
    }

    /// <summary>By the object's middle, seen from its parent's.</summary>
    public void CoreSync() => Object.LocalPosition *= RatesAlong(syncType);

    /// <summary>By an edge of the object, seen from the middle of the screen.</summary>
    public void CoreSyncWithAlignment()
    {
        if (syncType == eSYNC_TYPE.NONE || Camera.Main is not { } camera) return;
        var half = Object.Size / 2;
        var edge = syncType == eSYNC_TYPE.MOVE_X
            ? new Vector3(alignTypeX switch { eALIGN_TYPE_X.RIGHT => half.X, eALIGN_TYPE_X.LEFT => -half.X, _ => 0 }, 0, 0)
            : new Vector3(0, alignTypeY switch { eALIGN_TYPE_Y.TOP => half.Y, eALIGN_TYPE_Y.BOTTOM => -half.Y, _ => 0 }, 0);
        var centre = new Vector3(0.5f, 0.5f, 0);
        Object.LocalPosition += edge;
        var seen = camera.WorldToViewport(Object.Position);
        Object.Position = camera.ViewportToWorld((seen - centre) * RatesAlong(syncType) + centre);
        Object.LocalPosition -= edge;
    }

    private static Vector3 RatesAlong(eSYNC_TYPE eSyncType)
    {
        float rate = CalcResRate(eSyncType);
        return new Vector3(eSyncType == eSYNC_TYPE.MOVE_X ? rate : 1, eSyncType == eSYNC_TYPE.MOVE_Y ? rate : 1, 1);
    }
}
