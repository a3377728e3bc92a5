using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The way into a run of a marathon.</summary>
public class KvScreenMarathonEpisodeSelectGroup : KvScreenEventEpisodeSelectGroupBase
{
    [OfPlayer] private static eSCREEN_INDEX s_ScreenIndex;
    [OfPlayer] private static eSCREENPATHTYPE s_BackScreen = eSCREENPATHTYPE.MARATHON_TOP;

    public static KvScreenMarathonEpisodeSelectGroup? I { get; private set; }

    protected override eSCREEN_INDEX FirstPage => s_ScreenIndex;

    protected override eSCREENPATHTYPE BackScreen => s_BackScreen;

    protected override string EpisodeTitle => KvLocalizeCode.c_MARATHON__SCREEN_EPISODE_TITLE;

    protected override KvDef.eHEADER_TYPE HeaderType => KvDef.eHEADER_TYPE.EVENT;

    /// <summary>Holds for all visits from now on.</summary>
    public static void SetScreenIndex(eSCREEN_INDEX eScreenIndex, eSCREENPATHTYPE eBackScreenPath) =>
        (s_ScreenIndex, s_BackScreen) = (eScreenIndex, eBackScreenPath);

    protected override void OnCreated()
    {
        I = this;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        I = null;
        base.OnDestroyed();
    }
}
