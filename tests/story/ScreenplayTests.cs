/*
 * Checks the written stories without playing them on a screen. Screenplay turns text into
 * episodes, Staging makes a Drama of an episode, and Rehearsal.Run follows its script through the
 * answers. The episodes, except those for radio, go that way; the other tests feed in small faulty
 * texts and look for the place named in the FormatException.
 */
using Troupe.World.Stories;

namespace Troupe.Tests.StoryTests;

public class ScreenplayTests
{
    [Fact]
    public void Every_scene_that_is_written_can_be_played_through_all_its_answers()
    {
        Assert.Distinct(Screenplay.AllEpisodes.Select(episode => episode.Id));
        foreach (var episode in Screenplay.AllEpisodes.Where(x => x.Kind != EpisodeKind.Radio)) Rehearsal.Run(new Staging(episode).Drama);
    }

    [Fact]
    public void The_gallery_uses_every_command()
    {
        var gallery = DramaMaker.Gallery;
        var used = (gallery.Script + gallery.Texts["parts.txt"]).Split('\n').Select(line => Kv.LineParser.ParseLine(line)?.CommandName);
        // Works in one direction: it lists commands the gallery lacks, not names in the gallery
        // that are no commands.
        Assert.Empty(new Kv.DefaultCommandSetFactory(new Kv.ExternalDataProvider()).Create().Select(x => x.CommandName).Except(used));
    }

    /// <summary>
    /// Two good lines stand before the tested one, hence (3). In the last case the fault shows only
    /// in the line after the answer, hence (4).
    /// </summary>
    [Theory]
    [InlineData("だれか: こんにちは", "(3): who is 'だれか'?")]
    [InlineData("ひより angry: こら", "(3): 'angry' is no face")]
    [InlineData("@place mars", "(3): 'mars' is none of")]
    [InlineData("ひより: a, b", "(3): punctuation")]
    [InlineData("? はい\n@music night", "(4): join the answers first")]
    public void A_mistake_in_a_screenplay_is_named_with_its_line(string line, string mistake) =>
        Assert.Contains("stories/main/02.txt" + mistake,
        Assert.Throws<FormatException>(() => new Screenplay("stories/main/02.txt", "= before 1 | 題\n@place sea\n" + line)).Message);

    /// <summary>
    /// The line is the fifth of the script and runs only for answer 3 of 3, so a rehearsal that
    /// stopped after the first answers would miss it.
    /// </summary>
    [Theory]
    [InlineData("goto gone", "script(5): LABEL not found")]
    [InlineData("texChange file=gone", "script(5): there is no 'gone.png'")]
    [InlineData("move se=effects.acb#gone", "script(5): there is no cue 'effects.acb#gone'")]
    [InlineData("textSet csv=\"lines@id::1@words\"", "script(5): there is no cell")]
    [InlineData("label: start", "script(5): the label 'start' stands twice")]
    [InlineData("goto start", "the choices never end")]
    public void The_rehearsal_finds_what_hides_behind_the_last_answer(string line, string mistake) =>
        Assert.Contains(mistake, Assert.Throws<FormatException>(() => Rehearsal.Run(new Drama(1,
            $"label: start\nselector num=3\nselectorShow true\nif _SELECTION == 3\n{line}\nendif", [StorySounds.EffectSheet], [])))
                .Message);
}
