namespace Kv.Work;

/// <summary>What a kind of event calls its stages.</summary>
public interface IStageViewSettings
{
    string LevelName { get; }
    string StageResultName { get; }
    string StageRewardName { get; }
}
