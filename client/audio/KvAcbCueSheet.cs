namespace Troupe.Client;

/// <summary>
/// Which cue belongs to an effect of the screens or of an animation. A cue has the name of its member in lower case,
/// animations' behind a prefix; what differs is listed.
/// </summary>
public static class KvAcbCueSheet
{
    private const string Animation = "animationSE", Title = "titleSE", Event = "eventSE";

    public static readonly string[] ANIMATION_SE_ACB_NAMES = [Animation, Title, Event];

    /// <summary>In the order of <see cref="SeCueType"/>.</summary>
    public static readonly string[] SE_TABLE =
        [.. Enumerable.Range(0, (int)SeCueType.MAX).Select(i => GetCueName((SeCueType)i))];

    /// <summary>In the order of <see cref="AnimationSeCueType"/>.</summary>
    public static readonly KvAcbCueNameData[] SE_ANIMATION_TABLE =
        [.. Enum.GetValues<AnimationSeCueType>().Select(type => new KvAcbCueNameData(GetAcbName(type), GetCueName(type)))];

    /// <summary>Empty for NONE.</summary>
    public static string GetSeCueName(SeCueType seCueType) => seCueType == SeCueType.NONE ? "" : SE_TABLE[(int)seCueType];

    public static KvAcbCueNameData GetAnimSeAcbCueNameData(AnimationSeCueType seAnimationCueType) =>
        SE_ANIMATION_TABLE[(int)seAnimationCueType];

    private static string GetCueName(SeCueType type) =>
        type == SeCueType.UI_PRODU_004 ? "ui_produ_004_b" : type.ToString().ToLowerInvariant();

    private static string GetAcbName(AnimationSeCueType type) => type switch
    {
        >= AnimationSeCueType.SE_ANI_TITLE_01 and <= AnimationSeCueType.SE_ANI_TITLE_03 => Title,
        AnimationSeCueType.SE_ANI_CLEAR_02 => Event,
        >= AnimationSeCueType.SE_ANI_LASTPER_08 and <= AnimationSeCueType.UI_EVEND_012_2 => Event,
        _ => Animation,
    };

    private static string GetCueName(AnimationSeCueType type) => type switch
    {
        AnimationSeCueType.ANIM_GASHA_007 or AnimationSeCueType.ANIM_GASHA_008 or AnimationSeCueType.SE_ANI_PLUS15P
            or AnimationSeCueType.SE_ANI_EVRESULT_05_2 or AnimationSeCueType.UI_EVSTART_003 => "",
        AnimationSeCueType.ANIM_GASHA_013_SSR => GetCueName(AnimationSeCueType.ANIM_GASHA_013),
        AnimationSeCueType.SE_ANI_FGASHA_01 => "se_ani_fgasya_01",
        AnimationSeCueType.SE_ANI_FGASHA_02 => "se_ani_fgasya_02",
        AnimationSeCueType.SE_ANI_KIZUNA_ICON => "se_ani_kizunaicon",
        _ => type.ToString().ToLowerInvariant()
            .Replace("anim_gasha_", "se_ani_gas_").Replace("anim_gen_", "se_ani_gen_").Replace("anim_", "ui_anime_")
            // A few were recorded under names with capitals.
            .Replace("_logb_", "_LogB_").Replace("_card_", "_Card_").Replace("_lesp_", "_LesP_").Replace("_chcount_", "_ChCount_"),
    };
}
