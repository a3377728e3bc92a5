/*
 * Keeps the sources, roots and pool sizes for the note side of the screen, and runs three pools of
 * its own for chain bonuses, note lines and slide markers. The Create methods fill these pools and
 * have to run before anything is borrowed from them. Reset hides the chain, the bonuses and the
 * lines but leaves the slide markers as they stand, while Release destroys what all three pools
 * hold.
 */
using System.Globalization;

namespace Troupe.Client;

/// <summary>The notes' side of the screen: what the lanes copy, where they put it, and the chain.</summary>
public class ZrRhythmNotesView : Component
{
    private const string NoteHoldingEffectName = "notes_effect_long_tap_new";

    public ZrRhythmVisualNotes visualNotes = new();
    public ZrRhythmVisualLongNotes visualLongNotes = new();
    [Set] public SceneObject srcNoteEff;
    public List<SceneObject> srcNoteFlickEff = [], srcNoteFadeOutEff = [], srcNoteHomingEff = [];
    [Set] public SceneObject srcNoteSpawnEff;
    [Set] public StyledText comboValueText;
    [Set] public SceneObject srcComboBonus;

    /// <summary>The first lane, from which others are copied.</summary>
    [Set] public ZrRhythmLane srcLane_A;
    [Set] public SceneObject srcNoteLine, srcSlideMarker;
    [Set] public SceneObject noteEffRoot, noteHomingEffRoot, comboRoot, showComboRoot, laneRoot, noteLineRoot, slideMarkerRoot;
    public int normalNotesPoolCount = 30, otherNotesPoolCount = 30, effectPoolCount = 30;

    /// <summary>Beats.</summary>
    public float traceLineLength = 3;

    /// <summary>Milliseconds.</summary>
    public int noteSpawnTime = 300, noteStayTime = 500;

    /// <summary>Seconds.</summary>
    public float showFullComboDelay = 1;

    private readonly ZrEffectPool comboBonus = new(), notesLinePool = new(), slideMarkerPool = new();
    private StatePlayer? comboAnim;

    /// <summary>
    /// This lane is both the source of the copies and the first lane in play.
    /// </summary>
    protected override void OnCreated() => srcLane_A.Object.Active = true;

    public void CreateComboBonusPool() => comboBonus.CreatePool("combo bonus", srcComboBonus, effectPoolCount, comboRoot);

    public void CreateNoteLinePool() => notesLinePool.CreatePool("NoteLine", srcNoteLine, normalNotesPoolCount, noteLineRoot);

    public void CreateSlideMarkerPool(int laneNum)
    {
        // Set on the source before the pool is filled from it, so that the markers start with the
        // current effect setting.
        ZrDef.GoSetActive(srcSlideMarker.Find(NoteHoldingEffectName), ZethRhythmManager.GetRhythmEffectFlag());
        slideMarkerPool.CreatePool("SlideMarker", srcSlideMarker, laneNum, slideMarkerRoot);
    }

    /// <summary>Lets a bonus rise above the chain.</summary>
    public void ShowComboBonus(int chainBonus)
    {
        // When the pool has nothing to lend, the bonus is simply not shown.
        if (comboBonus.FindObject() is not { } bonus) return;
        bonus.Position = showComboRoot.Position + new Vector3(0, 30, 0);
        // One place for the sign and eleven for the longest int, -2147483648, so formatting cannot
        // run out of room.
        Span<char> text = stackalloc char[12];
        text[0] = '+';
        chainBonus.TryFormat(text[1..], out int digits, default, CultureInfo.InvariantCulture);
        // The sign adds one to the length: 150 gives three digits, and the first four characters
        // read +150.
        bonus.GetBelow<StyledText>()?.SetCharacters(text[..(digits + 1)]);
    }

    public void PlayComboAnim(string name, float normalizedTime)
    {
        // Looked up at the first call and then kept; while none is found, nothing plays and the
        // next call looks again.
        comboAnim ??= showComboRoot.Get<StatePlayer>();
        comboAnim?.Play(name, normalizedTime);
    }

    public void HideCombo() => ZrDef.GoSetActive(showComboRoot, false);

    public void Reset()
    {
        HideCombo();
        comboBonus.HideAll();
        notesLinePool.HideAll();
    }

    /// <summary>
    /// Hides the inherited Release, so a call through a base type does not empty these pools.
    /// </summary>
    public new void Release()
    {
        comboBonus.DestroyAll();
        notesLinePool.DestroyAll();
        slideMarkerPool.DestroyAll();
    }

    public ZrRhythmLane GetRhythmLane() => srcLane_A;
}
