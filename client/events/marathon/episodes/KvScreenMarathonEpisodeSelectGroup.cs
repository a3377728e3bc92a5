/*
 * Fits the shared episode group to marathons and remembers between visits on which page it opens
 * and where Back leads. FirstPage and BackScreen only peek at the handover, so a value left by
 * SetScreenIndex outlasts the screen.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The way into a run of a marathon.</summary>
public class KvScreenMarathonEpisodeSelectGroup : KvScreenEventEpisodeSelectGroupBase
{
    /// <summary>
    /// Until a value is left, a visit begins on EPISODE_SELECT, the zero member of the enum, and
    /// Back leads to MARATHON_TOP.
    /// </summary>
    private static readonly KvHandover<(eSCREEN_INDEX Page, eSCREENPATHTYPE BackScreen)> s_input =
        new((default, eSCREENPATHTYPE.MARATHON_TOP));

    public static KvScreenMarathonEpisodeSelectGroup? I { get; private set; }

    protected override eSCREEN_INDEX FirstPage => s_input.Peek().Page;

    protected override eSCREENPATHTYPE BackScreen => s_input.Peek().BackScreen;

    protected override string EpisodeTitle => KvLocalizeCode.c_MARATHON__SCREEN_EPISODE_TITLE;

    protected override KvDef.eHEADER_TYPE HeaderType => KvDef.eHEADER_TYPE.EVENT;

    /// <summary>Holds for all visits from now on.</summary>
    public static void SetScreenIndex(eSCREEN_INDEX eScreenIndex, eSCREENPATHTYPE eBackScreenPath) =>
        s_input.Leave((eScreenIndex, eBackScreenPath));

    /// <summary>
    /// Only the page changes; the way back is read from the handover and left there again.
    /// </summary>
    protected override void BeginOn(eSCREEN_INDEX page) => SetScreenIndex(page, BackScreen);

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
