/*
 * Compares the cue names in sound sheets with the tables and enums by which the game's code asks
 * for them. Shipped reads a sheet from the shipped folder, while voices are made by VoiceMaker and
 * loaded from the bytes it gives. Some lists have to match in their order too, others only have to
 * contain the names.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Music;

namespace Troupe.Tests.WorldTests;

/// <summary>The game asks for sounds by name, or by their place in a sheet.</summary>
public sealed class SheetTests
{
    private static string[] Shipped(string file)
    {
        // The bank of the same name is passed on only if it lies beside the sheet. The names are
        // gathered in an array before the sheet is destroyed.
        string path = Path.Combine(Files.ShippedFolder, "Audio", file), bank = Path.ChangeExtension(path, ".awb");
        var sheet = CueSheet.Load(path, File.Exists(bank) ? bank : null);
        string[] names = [.. sheet.Cues.Select(x => x.Name)];
        EngineObject.DestroyNow(sheet);
        return names;
    }

    [Fact]
    public void The_game_ships_with_every_effect_of_its_screens()
    {
        Assert.Equal(KvAcbCueSheet.SE_TABLE, Shipped("Se/outgameSE.bytes"));
        // Rows that share a sheet are checked together, so it is loaded once for them. Empty cue
        // names are skipped, and the sheet may hold more cues than the rows name.
        foreach (var rows in KvAcbCueSheet.SE_ANIMATION_TABLE.GroupBy(x => x.acbName))
            Assert.Empty(rows.Select(x => x.cueName).Where(x => x.Length > 0).Except(Shipped($"Se/{rows.Key}.acb")));
        Assert.Equal(["title", "asset_download"], Shipped("Bgm/initialbgm.acb"));
        Assert.True(Shipped("initialtitlecall.acb").Length >= 3);
    }

    [Theory, InlineData("practice_live/tutorial", 108), InlineData("rhythm_trim/trim", 100)]
    public void Players_have_something_to_practise_with(string name, float tempo)
    {
        string path = Path.Combine(Files.ShippedFolder, "DATA", name);
        EngineObject.DestroyNow(CueSheet.Load(path + "_BGM.acb", path + "_BGM.awb"));
        ZrNotesReader.Read(path + "_01.bnt", out List<ZrNote> notes, out float found);
        Assert.Equal(tempo, found);
        Assert.True(notes.Count > 20);
    }

    [Fact]
    public void Every_screen_has_its_music() =>
        Assert.Empty(KvAcbManager.s_BGM_TABLE.Values.Except(new[] { "common", "produce", "event" }.SelectMany(MenuMusic.CuesOf)));

    [Fact]
    public void Idols_say_what_they_are_asked_for()
    {
        string[] Voices(string file) =>
            [.. CueSheet.Load(file, new VoiceMaker().List().Single(x => x.Path.EndsWith(file)).Make()).Cues.Select(x => x.Name)];
        // Gives an enum's names in lower case by ascending value, without the negative ones; the
        // cues have to stand in that same order.
        static IEnumerable<string> Names<T>() where T : struct, Enum =>
            Enum.GetValues<T>().Where(x => Convert.ToInt32(x) >= 0).Order().Select(x => x.ToString().ToLowerInvariant());

        Assert.Equal(Names<KvAcbManager.eSYSTEM_VOICE_CUE_ID>(), Voices("v007_systemvoice.acb"));
        Assert.Equal(Names<KvAcbManager.eLIVE_VOICE_CUE_ID>(), Voices("v007_live.acb"));
        Assert.Equal(Names<KvAcbManager.eSUPPORTER_VOICE_CUE_ID>(), Voices("supporter.acb"));
    }
}
