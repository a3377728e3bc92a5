/*
 * When created, adds each group's adjustmentValue once to the local position of its listed
 * objects, provided KvNotchedScreenJudger reports a notch.
 */
namespace Troupe.Client;

/// <summary>Moves objects on a screen with a notch.</summary>
public class KvNotchedScreenUIPositionAdjuster : Component
{
    public List<UIAdjustmentData> adjustmentDataList = [];

    protected override void OnCreated()
    {
        if (!KvNotchedScreenJudger.IsNotchedScreen()) return;
        foreach (var data in adjustmentDataList)
            foreach (var ui in data.uiList) ui.LocalPosition += data.adjustmentValue;
    }
}
