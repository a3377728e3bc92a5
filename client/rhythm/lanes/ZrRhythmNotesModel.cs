namespace Troupe.Client;

/// <summary>What the lanes are built from, and the wait before a full chain is celebrated.</summary>
public class ZrRhythmNotesModel
{
    /// <summary>What the lanes copy, and where they put it.</summary>
    internal ZrRhythmVisualNotes visualNotes = new();
    internal ZrRhythmVisualLongNotes visualLongNotes = new();
    internal SceneObject noteEffRoot = null!, noteHomingEffRoot = null!, srcNoteEff = null!, srcNoteSpawnEff = null!;
    internal List<SceneObject> srcNoteFlickEff = [], srcNoteFadeOutEff = [], srcNoteHomingEff = [];
    internal int normalNotesPoolCount = 30, otherNotesPoolCount = 30, effectPoolCount = 30;

    public ZrUiNoteTexBundler? VisualNoteTexBundler { get; private set; }

    /// <summary>How long a note travels, in beats.</summary>
    public float TraceLineLength { get; set; } = 3;

    /// <summary>Milliseconds.</summary>
    public int NoteSpawnTime { get; set; } = 300;

    /// <summary>How long a note waits at its spawn point, in milliseconds.</summary>
    public int NoteStayTime { get; set; } = 500;

    /// <summary>Seconds.</summary>
    public float FullComboDelay { get; set; } = 100;

    public bool FullComboDelayTrgd { get; set; }

    public bool FullComboShowTrgd { get; set; }

    public void SetVisualNote(ZrRhythmVisualNotes notes) => visualNotes = notes;

    public void SetVisualLongNote(ZrRhythmVisualLongNotes notes) => visualLongNotes = notes;

    public void SetPoolCount(int normal, int other, int effect)
    {
        normalNotesPoolCount = normal;
        otherNotesPoolCount = other;
        effectPoolCount = effect;
    }

    public void SetEffects(SceneObject noteEffRoot, SceneObject srcNoteEff, SceneObject srcNoteSpawnEff, List<SceneObject> srcNoteFlickEff,
        List<SceneObject> srcNoteFadeOutEff, SceneObject noteHomingEffRoot, List<SceneObject> srcNoteHomingEff)
    {
        this.noteEffRoot = noteEffRoot;
        this.srcNoteEff = srcNoteEff;
        this.srcNoteSpawnEff = srcNoteSpawnEff;
        this.srcNoteFlickEff = srcNoteFlickEff;
        this.srcNoteFadeOutEff = srcNoteFadeOutEff;
        this.noteHomingEffRoot = noteHomingEffRoot;
        this.srcNoteHomingEff = srcNoteHomingEff;
    }

    /// <summary>The pictures of the look that the player chose.</summary>
    public void LoadVisualNoteBundler()
    {
        int look = (int)ZethRhythmManager.GetNoteVisualType() + 1;
        VisualNoteTexBundler = Resources.Load<ZrUiNoteTexBundler>($"NoteTexBundler/NoteTexBundler{look:00}");
    }

    /// <summary>Makes the lanes, side by side in the middle part of the screen; the given one becomes the first.</summary>
    public List<ZrRhythmLane> InitLane(Canvas canvas, SceneObject laneRoot, ZrRhythmLane firstLane, float tapRange)
    {
        var lanes = new List<ZrRhythmLane>();
        var notes = ZethRhythmManager.I?.pTheModel.pNotes ?? [];
        float width = ZrDef.GetScreenResInCanvasSpace(canvas).X;
        ZrDef.GetLanePosLeft_and_Distance(width, tapRange, notes.Count, true, out float left, out float distance);
        for (int i = 0; i < notes.Count; i++)
        {
            var lane = i == 0 ? firstLane : EngineObject.Copy(firstLane, laneRoot);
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
