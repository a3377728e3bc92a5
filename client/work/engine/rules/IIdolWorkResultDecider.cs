namespace Kv.Work;

/// <summary>Grades an idol's week.</summary>
public interface IIdolWorkResultDecider
{
    IdolWorkResult Decide(MotivationGain motivationGain, bool isProduceIdol);
}
