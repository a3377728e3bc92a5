/*
 * Collects the touches of a frame and files them under the lanes they cover. Initialize makes one
 * list for each lane and has to come first. After Update, RemovesTapInputOutsideRange must run
 * before ProcessInputDataForEachLane, because a touch beside the lanes carries lane -1, which is
 * no index of a list.
 */
namespace Troupe.Client;

/// <summary>The touches of a frame, as one list and for each lane.</summary>
public class ZrRhythmInput
{
    private readonly ZrTapInput _tapInput = new();
    private readonly List<List<ZrTapInputData>> _inputListPerLane = [];

    public List<ZrTapInputData> InputDataRaw { get; private set; } = [];

    public void Initialize(float fFlickThreshold, int numLane)
    {
        _tapInput.fFlickThreshold = fFlickThreshold;
        _inputListPerLane.Clear();
        for (int i = 0; i < numLane; i++) _inputListPerLane.Add([]);
    }

    public void Update(long lNowSample, int laneNum) => InputDataRaw = _tapInput.Update(lNowSample, laneNum);

    public void RemovesTapInputOutsideRange() => InputDataRaw.RemoveAll(static touch => touch.IsLaneIdInvalid());

    public void ProcessInputDataForEachLane()
    {
        foreach (var lane in _inputListPerLane) lane.Clear();
        // A sideways flick from lane 1 to lane 3 puts the same record into lists 1, 2 and 3.
        foreach (var touch in InputDataRaw)
            foreach (int lane in touch.pLaneIds) _inputListPerLane[lane].Add(touch);
    }

    public List<ZrTapInputData> GetInputListFromIndex(int index) => _inputListPerLane[index];
}
