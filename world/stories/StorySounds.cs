/*
 * Makes the cue sheets that the stories share: one with the effects, one for each piece of music
 * and one with the calls of each idol. The path methods tie things together: Staging writes its
 * script with them, List makes the files under the same paths, and CuesOf reads the kind of sheet
 * back out of a path. The keys of Music and Effects are also the words by which a screenplay's
 * directions ask for them, so renaming one means changing the screenplays too.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.World.Stories;

/// <summary>The music, effects and calls that dramas share. The game loads whole folders, so each sheet has one of its own.</summary>
internal sealed class StorySounds : IMaker
{
    /// <summary>
    /// CuesOf knows this sheet by its three parts with "se" in the middle, so the path must keep
    /// that shape.
    /// </summary>
    public const string EffectSheet = "common1/se/effects.acb";

    /// <summary>Arrangements of the songs.</summary>
    public static readonly Dictionary<string, (int Song, string Mood, int Tempo, string Form)> Music = new()
    {
        ["morning"] = (2, "swing", 100, "Verse8 Chorus8"),
        ["comic"] = (13, "march", 124, "Verse8 Hook4 Verse8"),
        ["tender"] = (8, "ballad", 76, "Verse8 Chorus8"),
        ["worry"] = (6, "ballad", 66, "Bridge4 Verse8"),
        ["night"] = (15, "waltz", 84, "Verse8 Chorus8 Bridge4"),
        ["show"] = (17, "bright", 130, "Chorus8 Hook4 Verse8"),
    };

    /// <summary>
    /// The key is the cue's name and the position gives its id in List, so an entry put in between
    /// shifts the ids of those after it.
    /// </summary>
    public static readonly Dictionary<string, string> Effects = new()
    {
        ["bell"] = "glockenspiel E6 C6 E6 C6 gap .22; room .4",
        ["knock"] = "wood 3 gap .16; lowtom 3 gap .16 vol -10",
        ["steps"] = "wood 6 gap .15 vol -4; rim 6 gap .15 vol -12",
        ["wind"] = "wind 300>1400 for 1.8 peak .5; wind 900>500 at .5 for 1.6 vol -6; room .3",
        ["crash"] = "kick; lowtom 3 gap .07; crash vol -5; wood 4 gap .09 at .15 vol -6",
        ["idea"] = "glockenspiel C6 G6 gap .07; sine 700>1500 for .1 vol -10",
        ["sparkle"] = "glockenspiel G5 B5 D6 G6 B6 D7 gap .06; harp G4 D5 G5 gap .08 for .7; room .4",
        ["drum"] = "lowtom 2 gap .3; kick 2 gap .3; room .35",
        ["clap"] = "clapping 12 for 2.4; room .35",
        ["cheer"] = "cheer 22 for 2.4; clapping 18 for 2.8 vol -3; room .4",
    };

    /// <summary>
    /// For night this gives common1/bgm/night/bgm_night.acb, and CuesOf takes the cue's name from
    /// the third part.
    /// </summary>
    public static string MusicSheet(string name) => $"common1/bgm/{name}/bgm_{name}.acb";

    /// <summary>A short call for each of her faces.</summary>
    public static string CallSheet(Idol idol) => $"common1/call/{idol.Id:000}/call_{idol.Id:000}.acb";

    /// <summary>
    /// List makes no sheet of this kind; Staging gathers the cues for it in Voices, by the same
    /// drama id.
    /// </summary>
    public static string VoiceSheet(int drama) => $"common1/voice/{drama}/voice_{drama}.acb";

    /// <summary>Null for a drama's own voices.</summary>
    public static IEnumerable<string>? CuesOf(string sheet) => sheet.Split('/') switch
    {
        [_, "se", _] => Effects.Keys,
        [_, "bgm", var name, _] => [name],
        [_, "call", ..] => Enum.GetNames<Mood>(),
        _ => null,
    };

    /// <summary>
    /// Throws for a name that Effects does not have.
    /// </summary>
    public static Recording Play(string effect) => Effect.Play(Effects[effect], 0, -19);

    public IEnumerable<WorldFile> List() =>
    [
        Sheet(EffectSheet, 600, () => Write([.. Effects.Keys.Select((name, id) => new CueSource(name, id, Play(name).ToStereo(), 2))])),
        .. Music.Select(x => Sheet(MusicSheet(x.Key), 1500, () =>
            Write([MenuMusic.Piece(x.Key, x.Value.Song, x.Value.Mood, x.Value.Tempo, x.Value.Form)]))),
        .. Roster.Idols.Select(idol => Sheet(CallSheet(idol), 50, () =>
            VoiceMaker.Make(Enum.GetValues<Mood>().Select(face => (idol, face.ToString(), Call(idol.Temper, face)))))),
    ];

    /// <summary>
    /// The audio folder is put in front only here, so the path methods and the scripts work with
    /// paths relative to it.
    /// </summary>
    private static WorldFile Sheet(string path, double cost, Func<byte[]> make) =>
        WorldFile.Asset(KvScreenCharageki.c_AUDIO_FOLDER + path, make, cost);

    private static byte[] Write(CueSource[] cues) => CueSheetWriter.Write(cues, withBank: false).Sheet;

    /// <summary>
    /// The first fitting case wins, so the tempers with a cry of their own stand before the general
    /// one. Mood.Normal has no case and goes by temper: a lively idol calls ねえねえ！ and a cool one
    /// あのね。
    /// </summary>
    private static string Call(Temper temper, Mood face) => (face, temper) switch
    {
        (Mood.Surprised, Temper.Gentle or Temper.Proud) => "まあ！",
        (Mood.Surprised, _) => "えっ？",
        (Mood.Sad, _) => "うーん…",
        (Mood.Sing, _) => "らららー♪",
        (Mood.Wink, _) => "ね♪",
        (Mood.Smile, Temper.Sunny or Temper.Lively or Temper.Dreamy) => "えへへ！",
        (Mood.Smile, _) => "ふふっ。",
        (_, Temper.Shy) => "あの…",
        (_, Temper.Lively or Temper.Mischievous) => "ねえねえ！",
        _ => "あのね。",
    };
}
