/*
 * Supplies the shared episode selection with its title, header, first page and way back. The last
 * two live in a static handover that is only peeked at, so they outlast a single visit.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The way into a run of a drama on stage.</summary>
public class KvScreenDramaOnStageEpisodeSelectGroup : KvScreenEventEpisodeSelectGroupBase
{
    private static readonly KvHandover<(eSCREEN_INDEX Page, eSCREENPATHTYPE BackScreen)> s_input =
        new((default, eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP));

    public static KvScreenDramaOnStageEpisodeSelectGroup? I { get; private set; }

    protected override eSCREEN_INDEX FirstPage => s_input.Peek().Page;

    protected override eSCREENPATHTYPE BackScreen => s_input.Peek().BackScreen;

    protected override string EpisodeTitle => KvLocalizeCode.c_DRAMA_ON_STAGE__SCREEN_EPISODE_TITLE;

    protected override KvDef.eHEADER_TYPE HeaderType => KvDef.eHEADER_TYPE.GAUGE_AND_STONE;

    /// <summary>Holds for all visits from now on.</summary>
    public static void SetScreenIndex(eSCREEN_INDEX eScreenIndex, eSCREENPATHTYPE eBackScreenPath) =>
        s_input.Leave((eScreenIndex, eBackScreenPath));

    /// <summary>
    /// Changes the page alone: BackScreen is read from the old pair before the new one is left.
    /// </summary>
    protected override void BeginOn(eSCREEN_INDEX page) => SetScreenIndex(page, BackScreen);

    protected override void OnCreated()
    {
        // Comes before the base's set-up, so that whatever this brings up can already find the
        // group through I.
        I = this;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        I = null;
        base.OnDestroyed();
    }
}
