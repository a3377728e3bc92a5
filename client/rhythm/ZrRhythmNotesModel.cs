namespace Troupe.Client;

/// <summary>What the lanes are built from, and the wait before a full chain is celebrated.</summary>
public class ZrRhythmNotesModel
{
    /// <summary>The scene's side: what is copied, how often, and where it stands.</summary>
    public ZrRhythmNotesView View { get; private set; } = null!;

    public ZrUiNoteTexBundler? VisualNoteTexBundler { get; private set; }

    /// <summary>How long a note travels, in beats.</summary>
    public float TraceLineLength { get; private set; } = 3;

    /// <summary>How long a note waits at its spawn point, in milliseconds.</summary>
    public int NoteStayTime { get; private set; } = 500;

    /// <summary>Seconds.</summary>
    public float FullComboDelay { get; set; } = 100;

    public bool FullComboDelayTrgd { get; set; }

    public bool FullComboShowTrgd { get; set; }

    public void Take(ZrRhythmNotesView pView)
    {
        View = pView;
        (TraceLineLength, NoteStayTime) = (pView.traceLineLength, pView.noteStayTime);
    }

    /// <summary>The pictures of the look that the player chose.</summary>
    public void LoadVisualNoteBundler()
    {
        int look = (int)ZethRhythmManager.GetNoteVisualType() + 1;
        VisualNoteTexBundler = Resources.Load<ZrUiNoteTexBundler>($"NoteTexBundler/NoteTexBundler{look:00}");
    }

    /// <summary>Makes the lanes, side by side in the middle part of the screen; the view's own becomes the first.</summary>
    public List<ZrRhythmLane> InitLane(Canvas canvas, float tapRange)
    {
        var lanes = new List<ZrRhythmLane>();
        var notes = ZethRhythmManager.I?.pTheModel.pNotes ?? [];
        float width = ZrDef.GetScreenResInCanvasSpace(canvas).X;
        ZrDef.GetLanePosLeft_and_Distance(width, tapRange, notes.Count, true, out float left, out float distance);
        for (int i = 0; i < notes.Count; i++)
        {
            var lane = i == 0 ? View.srcLane_A : EngineObject.Copy(View.srcLane_A, View.laneRoot);
            lane.SetLaneUIPos(new Vector3(left + distance * i, 0, 0));
            lane.Object.Name = $"Lane-{i}";
            lane.Object.Active = true;
            lane.Init(this, i, notes[i]);
            lanes.Add(lane);
        }
        return lanes;
    }

    public void Reset(float showFullComboDelay)
    {
        FullComboDelay = showFullComboDelay;
        FullComboDelayTrgd = FullComboShowTrgd = false;
    }
}
