namespace Troupe.Client;

/// <summary>Fits the main camera to the height of the idol "charaId", or with "none" to nobody's.</summary>
/// <param name="bHasFocus">The camera is scaled about the line's own point, and not about her place.</param>
public class ZlCommandCameraOffset(string pCommandName, bool bHasFocus) : ZlCommandBase(pCommandName)
{
    protected bool HasFocus => bHasFocus;

    public sealed override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        var idols = live.InternalGetModelControllers();
        if (!line.Has("charaId") || line.Is("charaId", "none")) Apply(line, live, false, default, 1);
        else if (idols.ElementAtOrDefault(ZlDef.GetCorrectCharaIdForCommand(line.Integer("charaId", -1))) is { } idol)
            Apply(line, live, true, bHasFocus ? line.Vector("focusX", "focusY", "focusZ") : idol.GetBasePosition(), idol.GetHeightScale());
    }

    protected virtual void Apply(ZlCommandItem line, ZethLiveManager live, bool bON, Vector3 vPoint, float fScale)
    {
        if (line.IsForThisDeck) live.InternalGetCameraControllerEx()?.SetCamOffsetParam(bON, vPoint, fScale);
    }
}
