namespace Troupe.Client;

/// <summary>Makes objects larger on a screen with a notch.</summary>
public class KvNotchedScreenScaleAdjuster : Component
{
    public List<UIAdjustmentData> adjustmentDataList = [];

    protected override void OnStarted()
    {
        if (!KvNotchedScreenJudger.IsNotchedScreen()) return;
        foreach (var data in adjustmentDataList)
            foreach (var ui in data.uiList) ui.Scale += data.adjustmentValue;
    }
}
