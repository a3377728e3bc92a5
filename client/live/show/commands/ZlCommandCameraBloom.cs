/*
 * Sends a script line's bloom settings to the post-process manager's bloom controller. The two
 * switches are read first, so a line that omits one uses the value remembered from earlier lines.
 * On low-spec hardware the bloom is held off and the rest of the line is skipped.
 */
namespace Troupe.Client;

/// <summary>
/// The glow of bright things, which the light show leaves out. Both switches are kept for later lines; nothing catches up.
/// </summary>
public class ZlCommandCameraBloom() : ZlCommandBase("cameraBloom")
{
    private bool enabled, firstReduction;

    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        // Stored before the controller is looked up, so the switches are remembered even when
        // there is no bloom to change.
        enabled = line.Flag("enabled", enabled);
        firstReduction = line.Flag("firstReduction", firstReduction);
        if (ZlPostProcessManager.GetOrCreateInstance().BloomCtrl is not { } bloom) return;
        bloom.Enabled = enabled && !ZethLiveManager.IsHardwareSpec_LOW();
        if (ZethLiveManager.IsHardwareSpec_LOW()) return;
        if (line.Has("samplingCount")) bloom.SamplingCount = line.Integer("samplingCount", 6);
        bloom.FirstReduction = firstReduction;
        float duration = line.Number("duration");
        // Only the target key starts a tween; "startIntensity" alone does nothing, and without it
        // the tween leaves from the current value.
        if (line.Has("intensity"))
            bloom.TweenIntensity(line.Number("startIntensity", bloom.Intensity), line.Number("intensity", 0.5f), duration);
        if (line.Has("threshold"))
            bloom.TweenThreshold(line.Number("startThreshold", bloom.Threshold), line.Number("threshold", 1.5f), duration);
        if (line.Has("softThreshold"))
            bloom.TweenSoftThreshold(line.Number("startSoftThreshold", bloom.SoftThreshold), line.Number("softThreshold", 0.5f), duration);
        if (line.Has("color")) bloom.TweenColor(line.Color("startColor", bloom.Color), line.Color("color", Color.White), duration);
    }
}
