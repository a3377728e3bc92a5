/*
 * Works through the notes of the first lane in order, with its place kept in next, and injects
 * touches for them. Touch puts the fingers down and LetGo strokes and lifts them; a short note
 * gets both at once, while a long one waits in held and keeps back all later notes until its tail.
 * Steps for later frames wait in coming, which is emptied first in each frame, even in a pause.
 */
namespace Troupe.Client;

/// <summary>Plays the song that runs, by the same touches as a player's.</summary>
[FrameOrder(-10)]
internal sealed class ScriptedFingers : Component
{
    private const float StrokeLength = 120;
    /// <summary>
    /// Notes use fingers 0 to 8, three for each of three turns, so 9 is never one of theirs.
    /// </summary>
    private const int ChargingFinger = 9;

    /// <summary>How far each touch may be off, in milliseconds.</summary>
    public int spread;

    /// <summary>How late all of them are, in milliseconds.</summary>
    public int delay;

    /// <summary>Which part of the notes is left alone.</summary>
    public float laziness;

    private readonly record struct Step(int Frame, int Finger, TouchPhase Phase, Vector2 Place);

    private readonly Random chance = new(7);
    private readonly List<Step> coming = [];
    private int next, turn;
    private long error;
    private ZrNote? held;
    private bool isCharging;

    /// <summary>The finger of the last stroke stays down, to turn back.</summary>
    private bool zigzags;

    protected override void OnFrame()
    {
        var manager = ZethRhythmManager.I!;
        var model = manager.pTheModel;
        for (int i = 0; i < coming.Count; i++)
        {
            if (coming[i].Frame > Time.Frame) continue;
            Input.Inject(coming[i].Finger, coming[i].Phase, coming[i].Place);
            coming.RemoveAt(i--);
        }
        if (ZrRhythmViewPresenter.GetIsPause()) Lift();
        if (ZrRhythmViewPresenter.GetIsPause() || model.pNotes is not [var notes, ..]) return;
        Charge(ZrRhythmViewPresenter.I!.view.pQteObj);
        // What is done now is seen in the next frame.
        long frame = (long)(Time.Delta * ZrDef.s_sSampleRate), soon = model.lNowSample + frame + frame / 2;
        // Jumps ahead when the manager's index is further on, so that notes already passed are not
        // touched late.
        next = Math.Max(next, manager.pNowNoteIndex[0]);
        if (held is not null)
        {
            // The same error times this tail and the next head, as only the loop below draws a new
            // one.
            if (held.lKeyOff + error > soon) return;
            LetGo(held);
            held = null;
            return;
        }
        // At 60 frames and 48,000 samples a second a frame is 800 samples and soon lies 1,200
        // ahead; a touch seen 800 ahead is then at most half a frame off, error aside.
        while (next < notes.Count && notes[next].lKeyOn + error <= soon)
        {
            var note = notes[next++];
            if (chance.NextSingle() >= laziness) Touch(note);
            // Next leaves out its upper end, hence the 1. At 48,000 samples a second, a spread of
            // 12 gives up to 576 samples either way of the delay. The first note comes before any
            // draw and has no error.
            error = (delay + chance.Next(-spread, spread + 1)) * ZrDef.s_sSampleRate / 1000;
            if (held is not null) return;
        }
    }

    /// <summary>Holds from when the prompt shows until the charge is full.</summary>
    private void Charge(ZrQte pPrompt)
    {
        bool holds = pPrompt.Object.ActiveInTree && !pPrompt.IsValueFix() && pPrompt.GetValue() < pPrompt.fChargeMax;
        if (holds == isCharging) return;
        isCharging = holds;
        Input.Inject(ChargingFinger, holds ? TouchPhase.Began : TouchPhase.Ended, Screen.Size / 2);
    }

    private void Touch(ZrNote pNote)
    {
        // The finger is still down from the stroke before, so this note needs only its own stroke.
        if (zigzags && pNote.eFlickChain == ZrDef.eFLICKCHAINFLAG.ZIGZAG)
        {
            LetGo(pNote);
            return;
        }
        // Must come before turn changes, since Finger depends on it.
        if (zigzags) Put(0, Finger(0), TouchPhase.Ended, Start(pNote, 0));
        int fingers = pNote.GetNeedTapCount();
        // Takes other fingers than the last note, whose own may not be lifted yet.
        turn = (turn + 1) % 3;
        for (int i = 0; i < fingers; i++) Put(0, Finger(i), TouchPhase.Began, Start(pNote, i));
        if (pNote.IsLongNote) held = pNote;
        else LetGo(pNote, 1);
    }

    private int Finger(int sIndex) => turn * 3 + sIndex;

    private void LetGo(ZrNote pNote, int sAfter = 0)
    {
        zigzags = pNote.pNextNote_CHAIN is { eFlickChain: ZrDef.eFLICKCHAINFLAG.ZIGZAG };
        for (int i = 0; i < pNote.GetNeedTapCount(); i++)
        {
            var way = WayOf(pNote.eType, i);
            var end = Start(pNote, i) + way * StrokeLength;
            // A short flick begins at once, moves a frame later and ends after two; a plain tap
            // ends after one. A held flick moves at once and ends a frame later.
            if (way != Vector2.Zero) Put(sAfter, Finger(i), TouchPhase.Moved, end);
            if (!zigzags) Put(way == Vector2.Zero ? sAfter : sAfter + 1, Finger(i), TouchPhase.Ended, end);
        }
    }

    /// <summary>The pause's window is answered with free hands.</summary>
    private void Lift()
    {
        int fingers = held?.GetNeedTapCount() ?? (zigzags ? 1 : 0);
        for (int i = 0; i < fingers; i++) Put(0, Finger(i), TouchPhase.Ended, Screen.Size / 2);
        held = null;
        zigzags = false;
    }

    private void Put(int sAfter, int sFinger, TouchPhase ePhase, Vector2 vPlace)
    {
        if (sAfter == 0) Input.Inject(sFinger, ePhase, vPlace);
        else coming.Add(new Step(Time.Frame + sAfter, sFinger, ePhase, vPlace));
    }

    /// <summary>So that a stroke goes through the middle of the screen.</summary>
    private static Vector2 Start(ZrNote pNote, int sIndex) =>
        Screen.Size * new Vector2(0.5f, 0.3f) - WayOf(pNote.eType, sIndex) * StrokeLength / 2 + new Vector2(0, sIndex * 40);

    private static Vector2 WayOf(ZrDef.eNOTE_TYPE eType, int sIndex)
    {
        // A long kind has the way of its short one, so a long flick strokes when its tail is let
        // go.
        var kind = eType >= ZrDef.eNOTE_TYPE.LONG_NORMAL ? eType - ZrDef.c_sLongKindOffset : eType;
        return kind switch
        {
            ZrDef.eNOTE_TYPE.FLICK_UP or ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE => Vector2.UnitY,
            ZrDef.eNOTE_TYPE.FLICK_DOWN => -Vector2.UnitY,
            ZrDef.eNOTE_TYPE.FLICK_LEFT => -Vector2.UnitX,
            ZrDef.eNOTE_TYPE.FLICK_RIGHT => Vector2.UnitX,
            ZrDef.eNOTE_TYPE.FLICK_LEFT_RIGHT => sIndex == 0 ? -Vector2.UnitX : Vector2.UnitX,
            _ => Vector2.Zero,
        };
    }
}
