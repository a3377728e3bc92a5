namespace Troupe.Client;

/// <summary>The offset of a split screen's camera. About an idol's place, only "none" switches it off.</summary>
public class ZlCommandCameraSliceViewOffset(string pCommandName, bool bHasFocus) : ZlCommandCameraOffset(pCommandName, bHasFocus)
{
    protected override void Apply(ZlCommandItem line, ZethLiveManager live, bool bON, Vector3 vPoint, float fScale)
    {
        if (line.IsForThisDeck && (HasFocus || line.Has("charaId")))
            ZlTimelineControlItemList<ZlCameraSliceViewItem>.GetItem(line.Integer("id", -1))?.SetCameraOffsetParam(bON, vPoint, fScale);
    }
}
