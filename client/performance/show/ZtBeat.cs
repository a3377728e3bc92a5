namespace Troupe.Client;

/// <summary>The pulse of the song, for whatever moves with it on the drawn stage. It beats on after the music, for the bows.</summary>
[FrameOrder(-14)]
public class ZtBeat : Component
{
    /// <summary>Beats since the first sample.</summary>
    public float Now { get; private set; }

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; private set; }

    public bool IsSung { get; private set; }

    /// <summary>The player has notes to read.</summary>
    public bool IsPlayed { get; private set; }

    /// <summary>The music has ended.</summary>
    public bool IsOver { get; private set; }

    protected override void OnFrame()
    {
        if (!ZethRhythmManager.GetStartedFlag()) return;
        var game = ZethRhythmManager.I!;
        var model = game.pTheModel;
        float second = Math.Max(0, model.lNowSample) / (float)ZrDef.s_sSampleRate;
        Tempo = model.fBPM;
        IsOver = IsOver || ZethRhythmManager.IsGameEnd();
        Now = IsOver ? Now + Time.Delta * Tempo / 60 : second * Tempo / 60;
        IsPlayed = !game.bMovieMode && model.GetNowBlock() is ZrTimeLineBlockLastGroove;
        IsSung = false;
        if (model.pLyricsData is null) return;
        foreach (var line in model.pLyricsData.theLyrics) IsSung |= line.showFrom <= second && second <= line.showTo;
    }
}
