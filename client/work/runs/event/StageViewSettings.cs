/*
 * Holds the three stage words, looked up once when an instance is made; a later change of language
 * does not reach it.
 */
namespace Kv.Work;

/// <inheritdoc cref="IStageViewSettings"/>
public sealed class StageViewSettings : IStageViewSettings
{
    public string LevelName { get; set; } = "";
    public string StageResultName { get; set; } = "";
    public string StageRewardName { get; set; } = "";

    /// <summary>
    /// Differs from CreateMarathon only in the word for the reward.
    /// </summary>
    public static StageViewSettings CreateDefault() =>
        Create(KvLocalizeCode.c_MARATHON__LIVE_LV, KvLocalizeCode.c_RHYTHMRESULT__LIVE_RESULT, KvLocalizeCode.c_COMMON__REWARD);

    public static StageViewSettings CreateMarathon() => Create(KvLocalizeCode.c_MARATHON__LIVE_LV,
        KvLocalizeCode.c_RHYTHMRESULT__LIVE_RESULT, KvLocalizeCode.c_RHYTHMRESULT__LIVE_REWARD);

    public static StageViewSettings CreateDramaOnStage() => Create(KvLocalizeCode.c_DRAMA_ON_STAGE__EVENT__PERFORMANCE_LV,
        KvLocalizeCode.c_DRAMA_ON_STAGE__EVENT__PERFORMANCE_RESULT, KvLocalizeCode.c_DRAMA_ON_STAGE__EVENT__PERFORMANCE_REWARD);

    /// <summary>
    /// Takes localization codes, not finished text. All three are strings, so the compiler won't
    /// notice a swapped order.
    /// </summary>
    private static StageViewSettings Create(string level, string result, string reward) => new()
    {
        LevelName = KvLocalizeManager.Format(level), StageResultName = KvLocalizeManager.Format(result),
        StageRewardName = KvLocalizeManager.Format(reward),
    };
}
