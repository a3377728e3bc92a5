namespace Troupe.Client;

/// <summary>The score on show, which counts up to the real one.</summary>
public class ZrRhythmScoreModel
{
    public readonly ReactiveProperty<float> NowShowingTotalScore = new(0);

    /// <summary>Once a frame; the rate is points a second.</summary>
    public void UpdateShowingTotalScore(ZethRhythmModel pModel, float fRate)
    {
        float shown = NowShowingTotalScore.Value + Time.Delta * fRate;
        NowShowingTotalScore.Value = pModel.sTotalScore < shown || pModel.bDeserializing ? pModel.sTotalScore : shown;
    }
}
