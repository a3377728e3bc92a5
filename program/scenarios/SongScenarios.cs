using Troupe.Client;

namespace Troupe;

/// <summary>A song by itself, as ./play --song opens it.</summary>
internal static class SongScenarios
{
    public static void DialogPauseLiveNew(Driver game)
    {
        game.Start().Open(KvScreenDef.eSCREENPATHTYPE.BLANK);
        KvSongOpener.Open(1, ZrDef.eDIFFICULTY.PRO, bResume: false);
        game.Until(ZethRhythmManager.GetStartedFlag).Wait(8).Picture("Song").Back().Expect("DialogPauseLiveNew");
    }
}
