/*
 * Turns the beats of one episode into a script of commands for the game and a CSV table of its
 * lines. The constructor does all the work: it builds the stage in the dark, sends each beat
 * through Direct, and ends with the music off, a cover and the exit, so Drama and Voices are
 * complete once the object exists. Who stands where is settled by Arrange, which compares the
 * present stage with the wanted one and writes only the difference. The stage list and the flags
 * therefore have to mirror what the script has done so far.
 */
using System.Text;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stories;

/// <summary>
/// Directs a scene: writes its script and its table of lines. Who speaks comes on stage and stands in the light, the others make
/// room and step back.
/// </summary>
internal sealed class Staging
{
    private const string Night = "232846", Lit = "ffffffff", Shaded = "d2cee2ff", Gone = "ffffff00";
    private const int MostOnStage = 3, Aside = 60, LettersInALine = 35;

    /// <summary>
    /// The x of each mark, by how many are on stage: two stand at -240 and 240. MostOnStage must
    /// not exceed the last index.
    /// </summary>
    private static readonly int[][] Marks = [[], [0], [-240, 240], [-400, 0, 400]];

    /// <param name="Face">Null where it depends on an answer.</param>
    /// <param name="SpokeAt">The number of her last line.</param>
    private sealed record Actor(Speaker Who, Mood? Face, int SpokeAt, bool IsLit = true);

    private readonly Episode episode;
    private readonly StringBuilder script = new(), table = new("id,conversantId,conversant,acbFileName,voiceId,words,end\n");
    /// <summary>
    /// Sorted and without doubles, so the list in Drama does not depend on the order of use. The
    /// table is here from the start because no call of Use adds it.
    /// </summary>
    private readonly SortedSet<string> files = new(StringComparer.Ordinal) { "lines.csv" };

    // From left to right.
    private List<Actor> stage = [];
    /// <summary>
    /// The scene starts covered, since BuildStage begins with a fade to Night; that is why the
    /// first place needs no Cover.
    /// </summary>
    private bool hasPlace, hasMusic, hasAir, isCovered = true, isTitled;
    private int lineCount;

    public Staging(Episode episode)
    {
        this.episode = episode;
        BuildStage();
        episode.Beats.ForEach(Direct);
        Say("soundStop bgm, fade=0.9");
        Cover("0.9");
        Say("exit");
    }

    /// <summary>The cues of the episode's own sheet of voices.</summary>
    public List<(Idol Idol, string Cue, string Text)> Voices { get; } = [];

    public Drama Drama => new(episode.Id, script.ToString(), [.. files], new() { ["lines.csv"] = table.ToString() })
    {
        VoiceCues = [.. Voices.Select(x => x.Cue)], Origin = $"{episode.Play.File}, {episode.Kind} {episode.Number}: script",
    };

    /// <summary>
    /// The first fitting case wins, so a shelved play goes by its shelf whatever the kind of
    /// episode. Chapters count from 1: play 3 takes Roster.Chapters[2].
    /// </summary>
    private string Series => episode switch
    {
        { Play.Shelf: { } shelf } => shelf.Title,
        { IsOfEvent: true } => Events.MarathonProgramme.Find(episode.Play.Number)!.Title,
        { Kind: EpisodeKind.Opening } => "プロローグ",
        { Kind: EpisodeKind.Memory or EpisodeKind.Later } => $"{Roster.Idol(episode.Number).Name}の思い出",
        _ => $"第{episode.Play.Number}章　{Roster.Chapters[episode.Play.Number - 1].Name}",
    };

    private void Say(string lines) => script.Append(lines).Append('\n');

    /// <summary>Notes that the drama needs a file, and gives its name in the script.</summary>
    private string Use(string file)
    {
        files.Add(file);
        return Path.ChangeExtension(file, null);
    }

    /// <summary>
    /// The sheet's path goes into the files, but the script gets only its name:
    /// common1/bgm/night/bgm_night.acb with the cue night becomes bgm_night.acb#night.
    /// </summary>
    private string Sound(string sheet, string cue) => $"{Path.GetFileName(Use(sheet))}.acb#{cue}";

    /// <summary>Making an object costs a frame, so all are made in the dark.</summary>
    private void BuildStage()
    {
        const string sway = "loopCount=-1, loopType=Yoyo, easeType=InOutSine";
        Say($"""
            label: start
            allowSkipInput TRUE
            fade inout=false, duration=0, color={Night}
            prefab name=Window, file=Window
            parent child=Window, parent=CharagekiBaseObjectSecond, inherit=2
            spriteShow name=Window, FALSE
            spriteEmpty name=Stage, color={Gone}
            sprite name=Place, parent=Stage, w=1414, h=795
            spriteShow name=Place, TRUE
            scale target=Place, x=1.06, y=1.06, z=1, duration=26, {sway}
            spriteEmpty name=Cast, parent=Stage, color={Gone}
            move target=Cast, y=-5, duration=2.1, {sway}
            """);
        // Arrange addresses these sprites by name and makes none itself, so whoever comes on stage
        // has to be in the episode's Cast. They start in Gone, which is fully transparent.
        foreach (var who in episode.Cast)
            Say($"""
                sprite name={NameOf(who)}, parent=Cast, w={StoryPictures.Width}, h={StoryPictures.Height}, color={Gone}
                spriteShow name={NameOf(who)}, TRUE
                """);
    }

    private void Direct(Beat beat)
    {
        // Place, music, air and sound leave the cover down, so a new place is furnished in the
        // dark; the first beat of another kind lifts it.
        if (beat is not Direction { Kind: "place" or "music" or "air" or "sound" }) Uncover();
        switch (beat)
        {
            case Speech speech: Speak(speech); break;
            // An entrance without a face is an exit, and this case must stand before the general
            // one.
            case Entrance { Face: null } exit: Arrange(stage.FindAll(x => x.Who != exit.Speaker)); break;
            case Entrance entrance: Arrange(With(entrance.Speaker, entrance.Face)); break;
            case Choice choice: Ask(choice); break;
            case Direction { Kind: "place", Word: var place }:
                // Covering comes first: Arrange then finds isCovered set and takes the old cast
                // away at once instead of over 0.2 seconds.
                if (hasPlace) Cover("0.45");
                SetAir("none");
                Arrange([]);
                Say($"texChange name=Place, file={Use(StoryPictures.Place(place))}");
                hasPlace = true;
                break;
            case Direction { Kind: "music", Word: var music }:
                if (hasMusic) Say("soundStop bgm, fade=0.8");
                hasMusic = music != "stop";
                if (hasMusic) Say($"soundPlay bgm={Sound(StorySounds.MusicSheet(music), music)}, loop=true, fade=0.6");
                break;
            case Direction { Kind: "air", Word: var air }: SetAir(air); break;
            case Direction { Kind: "sound", Word: var sound }: Say($"soundPlay se={Sound(StorySounds.EffectSheet, sound)}"); break;
            case Direction { Kind: "shake" }:
                Say("shakePosition target=Stage, x=22, y=14, duration=0.45, vibrato=12, easeType=Linear\nwait 0.3");
                break;
            case Direction { Kind: "flash" }: Say("fade inout=true, duration=0.6, color=ffffff"); break;
            case Direction { Kind: "pause" }: Say("wait 1"); break;
        }
    }

    private void Cover(string seconds)
    {
        Say($"spriteShow name=Window, FALSE\nfade inout=false, duration={seconds}, color={Night}\nwait {seconds}");
        isCovered = true;
    }

    /// <summary>
    /// Does nothing while the scene is open, so Direct can call it before one beat after another.
    /// The title appears only at the first opening.
    /// </summary>
    private void Uncover()
    {
        if (!isCovered) return;
        Say($"fade inout=true, duration=0.6, color={Night}");
        if (!isTitled)
            Say($"""
                prefab name=Title, file=Title
                parent child=Title, parent=CharagekiBaseObjectSecond, inherit=2
                textSet target=Series, text="{Series}"
                textSet target=Episode, text="{episode.Title}"
                """);
        // The words are cleared and the plate hidden before the window returns, or the line from
        // before the cover would show again.
        Say("wait 0.5\ntextClear target=Words\nspriteShow name=Plate, FALSE\nspriteShow name=Window, TRUE");
        isCovered = false;
        isTitled = true;
    }

    private void SetAir(string air)
    {
        if (hasAir) Say("prefabOff name=Air");
        // The single = assigns: hasAir becomes false for "none", so the next change finds nothing
        // to take off.
        if (hasAir = air != "none") Say($"prefab name=Air, file=Air/{air}\nparent child=Air, parent=Stage, inherit=2");
    }

    private void Speak(Speech speech)
    {
        var who = speech.Speaker;
        // Looked up before Arrange replaces the stage, for the jump below needs her old face.
        var before = stage.Find(x => x.Who == who);
        bool moves = who.IsShown && before is null;
        Arrange(who.IsShown ? With(who, speech.Face) : stage.ConvertAll(x => x with { IsLit = true }));
        var face = stage.Find(x => x.Who == who)?.Face;
        // Only one who is already on stage and whose face really changes jumps; a newcomer has her
        // glide instead.
        if (!moves && speech.Face is Mood.Surprised or Mood.Smile or Mood.Sing && face != before?.Face && who.IsShown)
            Say($"jump {At(who, stage)}, power={(face == Mood.Surprised ? 26 : 12)}, duration=0.28, easeType=Linear");

        // A call is asked for only when she comes on or the beat names a face, so further lines
        // without one stay silent in an unvoiced episode.
        string row = Note(speech, moves || speech.Face is not null ? face : null);
        Say($"""
            spriteShow name=Plate, {(who == Speaker.Narrator ? "FALSE" : "TRUE")}
            color target=Plate, color={who.Colour}, duration=0
            color target=Words, color={(who == Speaker.Narrator ? "5c6190ff" : "2b3150ff")}, duration=0
            textSet target=Name, csv="{row}@conversant"
            textSet target=Words, csv="{row}@words", typeWriter=true, cursorName=Cursor
            """);
    }

    /// <summary>Puts a line into the table, and gives the code of its row.</summary>
    /// <param name="call">The face with which she calls out, where the episode is not voiced.</param>
    private string Note(Speech speech, Mood? call)
    {
        var who = speech.Speaker;
        string sheet = "";
        string cue = "";
        lineCount++;
        // A voiced line gets a cue by its number, such as line_7 for row 7, and is kept in Voices
        // for the episode's own sheet. Otherwise a call from the shared sheet may stand in, and a
        // speaker without a voice leaves both columns empty.
        if (who.Voice is { } voice && episode.IsVoiced)
        {
            sheet = Use(StorySounds.VoiceSheet(episode.Id));
            cue = $"line_{lineCount}";
            Voices.Add((voice, cue, speech.Words));
        }
        else if (who.Voice is { } caller && call is { } face)
        {
            sheet = Use(StorySounds.CallSheet(caller));
            cue = face.ToString();
        }
        table.Append($"{lineCount},{who.Id},{who.Name},{Path.GetFileName(sheet)},{cue},{Broken(speech.Words)},\n");
        return $"lines@id::{lineCount}";
    }

    /// <summary>What is too long for one line of the window breaks after a sentence or a comma, not before its last letters.</summary>
    private static string Broken(string words)
    {
        if (words.Length <= LettersInALine || words.Contains('\n')) return words;
        var first = words.AsSpan(0, LettersInALine);
        // Only the first 35 letters are searched. A sentence end counts from index 6 on, so that a
        // short cry at the start is not left alone on its line; failing that, the last comma is
        // taken.
        int end = first.LastIndexOfAny("。！？♪") is > 5 and var stop ? stop : first.LastIndexOf('、');
        // With the break at index 20, a text of 90 letters is still divided, but with 91 the
        // difference is 71, more than 70, and it stays whole.
        return end < 0 || words.Length - end > 2 * LettersInALine ? words : $"{words[..(end + 1)]}\n{words[(end + 1)..].TrimStart()}";
    }

    /// <summary>Whichever answer is taken, all stand afterwards as the first one leaves them, with the faces that they have.</summary>
    private void Ask(Choice choice)
    {
        // The answers are noted before any branch is written, because the selector needs their
        // rows; so they take consecutive numbers, ahead of the lines inside the branches.
        var rows = choice.Branches.ConvertAll(branch => Note(branch.Answer, null));
        Say($"spriteShow name=Cursor, FALSE\nselector num={rows.Count}");
        foreach (var (i, row) in rows.Index()) Say($"selectorSet button={i + 1}, text=\"{row}@words\"");
        Say("selectorShow true");

        var before = stage;
        List<Actor>? after = null;
        foreach (var (i, row) in rows.Index())
        {
            Say($"{(i == 0 ? "if" : "elif")} _SELECTION == {i + 1}\nlogSet csv=\"{row}@conversant\"\nlogSet csv=\"{row}@words\"");
            // Each branch is written from the same stage, because the player goes through only one
            // of them.
            stage = before;
            choice.Branches[i].Beats.ForEach(Direct);
            after ??= stage;
            // For the first branch this writes nothing new. A later one is brought to the first
            // one's actors and marks but keeps its own faces; an actor missing from it gets the
            // face she has in the first.
            Arrange(after.ConvertAll(actor => actor with { Face = stage.Find(x => x.Who == actor.Who)?.Face ?? actor.Face }));
        }
        Say("endif");
        // From here the faces depend on the answer. Null makes the next named face write its
        // texChange, even if that picture may already be showing.
        stage = stage.ConvertAll(actor => actor with { Face = null });
    }

    /// <summary>
    /// The stage with her in the light. A newcomer takes the place of the one who was silent longest, if there is no other.
    /// </summary>
    private List<Actor> With(Speaker who, Mood? face)
    {
        var next = stage.ConvertAll(x => x with { IsLit = false });
        int place = next.FindIndex(x => x.Who == who);
        // A mere entrance renews SpokeAt too. Speak comes here before Note counts the line, so the
        // number lags by one, which leaves the order intact. If three enter before the first line,
        // all have 0, and a fourth replaces the leftmost.
        var actor = new Actor(who, face ?? (place < 0 ? Mood.Normal : next[place].Face), lineCount);
        if (place >= 0) next[place] = actor;
        else if (next.Count < MostOnStage) next.Add(actor);
        else next[next.IndexOf(next.MinBy(x => x.SpokeAt)!)] = actor;
        return next;
    }

    /// <summary>Writes what it takes to get from the stage as it is to this one.</summary>
    private void Arrange(List<Actor> next)
    {
        const string glide = "duration=0.4, easeType=OutCubic";
        foreach (var gone in stage.Where(old => !next.Exists(x => x.Who == old.Who)))
            Say($"color target={NameOf(gone.Who)}, color={Gone}, duration={(isCovered ? "0" : "0.2")}");
        foreach (var actor in next)
        {
            var who = actor.Who;
            var old = stage.Find(x => x.Who == actor.Who);
            // An unknown face leaves the picture alone, but a newcomer needs one and gets Normal.
            if ((actor.Face ?? (old is null ? Mood.Normal : null)) is { } face && face != old?.Face)
                Say($"texChange name={NameOf(who)}, file={Use(StoryPictures.Figure(who, face))}");
            // A newcomer starts 60 outside her mark, at 300 for 240, and glides in. For the middle
            // mark she comes from the right, from 60 to 0.
            if (old is null) Say($"posLocal {At(who, next, Aside)}");
            // Marks depend on the whole list, so one who comes or goes also moves those who stay.
            // The stage must still be the old one here, which is why it is replaced only after the
            // loop.
            if (old is null || At(who, stage) != At(who, next)) Say($"move {At(who, next)}, {glide}");
            // For a newcomer the left side is null and differs from both true and false, so a
            // colour is written and she becomes visible.
            if (old?.IsLit != actor.IsLit) Say($"color target={NameOf(who)}, color={(actor.IsLit ? Lit : Shaded)}, duration=0.22");
            if (actor.IsLit && old?.IsLit != true) Say($"order target={NameOf(who)}, order=99");
        }
        stage = next;
    }

    private static string NameOf(Speaker who) => $"Actor{who.Id}";

    /// <summary>Her mark; the tall stand higher in the picture.</summary>
    private static string At(Speaker who, List<Actor> among, int outwards = 0)
    {
        // She must be in the list, and the list may hold three at most, or an index fails. For y,
        // a height of 163 gives (163 - 158) * 2 - 20 = -10.
        int x = Marks[among.Count][among.FindIndex(actor => actor.Who == who)];
        return $"target={NameOf(who)}, x={x + (x < 0 ? -outwards : outwards)}, y={(who.Voice!.Height - 158) * 2 - 20}";
    }
}
