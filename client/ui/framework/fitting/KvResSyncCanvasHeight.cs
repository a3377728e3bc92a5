namespace Troupe.Client;

/// <summary>Makes an object higher on a taller screen: in proportion, or by as much as the screen is higher.</summary>
public class KvResSyncCanvasHeight : Component
{
    public enum SyncType { Ratio, Delta }

    public SyncType syncType;

    protected override void OnStarted()
    {
        float height = Object.SizeDelta.Y;
        Object.SizeDelta = Object.SizeDelta with
        {
            Y = syncType == SyncType.Delta ? height + KvScreenResolutionUtility.ComputeScaledDeltaHeightFromDefaultScreen()
                : height * KvResSyncCanvas.CalcResRate(KvResSyncCanvas.eSYNC_TYPE.MOVE_Y),
        };
    }
}
