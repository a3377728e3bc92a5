/*
 * Lets scripted fingers play the sample song frame by frame until the result block ends, then
 * checks the model's counts, picks and log.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.RhythmTests;

/// <summary>Whole songs, played by touches.</summary>
public sealed class SongTests : RhythmTest
{
    [Theory]
    [InlineData(ZrDef.eDIFFICULTY.DEBUT)]
    [InlineData(ZrDef.eDIFFICULTY.PRO)]
    public void A_song_is_played_to_all_perfect_from_the_first_beat_to_its_success(ZrDef.eDIFFICULTY difficulty)
    {
        Start(SampleSong.Param(difficulty));
        new SceneObject("fingers").Add<ScriptedFingers>();
        // The limit of 6000 frames, 100 seconds, keeps a song that hangs from looping forever; the
        // assertion after it tells the two ends apart.
        for (int i = 0; i < 60 * 100 && !ZrRhythmViewPresenter.GetIsEndResultBlock(); i++) Step(1, 1 / 60.0);

        Assert.True(ZrRhythmViewPresenter.GetIsEndResultBlock());
        Assert.Equal((0, 0, 0, 0), (Model.sLostCount, Model.sMissCount, Model.sGoodCount, Model.sGreatCount));
        // Zeros in the other counts would also come from notes that were not judged at all.
        Assert.Equal(Model.sTotalNotesCount, Model.sPerfectCount);
        Assert.Equal(Model.sTotalNotesCount, Model.sMaxChainCount);
        Assert.Equal([2, 1, 3], Model.pSelectedCardIdListOfList.Select(pick => Assert.Single(pick)));
        Assert.Equal([100, 100, 100], Model.pQteValueList);
        Assert.DoesNotContain(Logged, entry => entry.Kind != LogKind.Warning);
    }
}
