namespace Troupe.Client;

/// <content>The server's and the master data's type texts, and screens that the tutorial treats apart.</content>
public static partial class KvDef
{
    /// <summary>Screens whose own back action still runs in the tutorial, after its explanation has ended.</summary>
    public static readonly string[] TutorialDontOverwriteBackkeyScreens =
        ["ScreenGashaDrawing", "ScreenIdolFileGroup", "ScreenCharageki"];

    /// <summary>Screens on which the back key does nothing in the tutorial.</summary>
    public static readonly string[] TutorialDoNotAnyBackkeyActionScreens =
        ["ScreenPracticeLive", "ScreenTrimCheckLive", "ScreenZethLive", "ScreenZethLive2D", "ScreenSpecialLesson"];

    public static readonly Dictionary<string, eMAJOR_ITEM> ItemMajorTypeDict = new()
    {
        ["Point"] = eMAJOR_ITEM.POINT,
        ["Card"] = eMAJOR_ITEM.CARD,
        ["Item"] = eMAJOR_ITEM.ITEM,
        ["Song"] = eMAJOR_ITEM.SONG,
        ["Memorial::Card"] = eMAJOR_ITEM.MEMORIAL_CARD,
        ["Medal"] = eMAJOR_ITEM.MEDAL,
        ["Character::LiveCostume"] = eMAJOR_ITEM.LIVE_COSTUME,
        ["Memorial::CustomItem"] = eMAJOR_ITEM.CUSTOM_ITEM,
    };

    public static readonly Dictionary<string, eLIVE_REWARD_TYPE> RewardTypeDict = new()
    {
        ["live_reward_clear"] = eLIVE_REWARD_TYPE.CLEAR,
        ["live_reward_work"] = eLIVE_REWARD_TYPE.WORK,
        ["live_reward_rank_b"] = eLIVE_REWARD_TYPE.RANK_B,
        ["live_reward_rank_a"] = eLIVE_REWARD_TYPE.RANK_A,
        ["live_reward_rank_s"] = eLIVE_REWARD_TYPE.RANK_S,
        ["live_reward_rank_ss"] = eLIVE_REWARD_TYPE.RANK_SS,
        ["live_reward_recommended_character"] = eLIVE_REWARD_TYPE.RECOMMENDED_CHARACTER,
        ["live_reward_pickup_song_difficulty"] = eLIVE_REWARD_TYPE.PICKUP_SONG_DIFFICULTY,
    };

    public static readonly Dictionary<string, ePERFORMANCE_TYPE> PerformanceTypeDict = new()
    {
        ["Performance::Effect::ScoreUpByParameter"] = ePERFORMANCE_TYPE.SCORE_UP_BY_PARAM,
        ["Performance::Effect::ScoreUp"] = ePERFORMANCE_TYPE.SCORE_UP,
        ["Performance::Effect::VoltageUp"] = ePERFORMANCE_TYPE.VOLTAGE_UP,
    };

    /// <summary>The item kind of a server type text; an ordinary item for any other text.</summary>
    public static eMAJOR_ITEM SearchItemMajorTypeEnum(string? itemType) =>
        ItemMajorTypeDict.GetValueOrDefault(itemType ?? "", eMAJOR_ITEM.ITEM);

    public static bool IsCard(string? itemType) => SearchItemMajorTypeEnum(itemType) == eMAJOR_ITEM.CARD;

    /// <summary>The kind of a live reward's type text; WORK for any other text.</summary>
    public static eLIVE_REWARD_TYPE GetRewardTypeNum(string? rewardType) =>
        RewardTypeDict.GetValueOrDefault(rewardType ?? "", eLIVE_REWARD_TYPE.WORK);

    /// <summary>The kind of a performance effect's type text, which must be a known one.</summary>
    public static ePERFORMANCE_TYPE GetPerformanceEffectTypeEnum(string effectType) => PerformanceTypeDict[effectType];
}
