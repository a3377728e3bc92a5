/*
 * Holds the band, drums and instruments for each mood of a song. Of picks one builder, which fills
 * a Style that Performance and its helpers then play. Every list of drums and every player's
 * patterns have four entries, in the order of Passage.Level: 0 for bridge and end, 1 for verses, 2
 * for intro and rise, 3 for choruses, hook and solo. A pattern has a character for each sixteenth,
 * so sixteen for a bar of four beats and twelve in the waltz. An entry of dots or an empty list
 * keeps a part silent at that level.
 */
using static Troupe.World.Music.Drum;
using static Troupe.World.Music.Instruments;

namespace Troupe.World.Music;

/// <summary>The styles by the mood of a song. Songs of one mood differ in their instruments.</summary>
internal static class Styles
{
    /// <summary>
    /// Builds a new Style on each call, with a Noise of its own from the seed, so what one style
    /// picks does not depend on another. March and festival take no Noise: their instruments are
    /// the same for every seed. The names are matched exactly, and an unknown or differently
    /// written mood throws. "waltz" is also the word by which SongPlan counts three beats to a bar,
    /// so it has to be the same in both places.
    /// </summary>
    public static Style Of(string mood, int seed) => mood switch
    {
        "bright" => Bright(new Noise(seed)),
        "swing" => Swing(new Noise(seed)),
        "march" => March(),
        "waltz" => Waltz(new Noise(seed)),
        "rock" => Rock(new Noise(seed)),
        "ballad" => Ballad(new Noise(seed)),
        "festival" => Festival(),
        "techno" => Techno(new Noise(seed)),
        _ => throw new FormatException($"there is no mood '{mood}'"),
    };

    /// <summary>
    /// The picks share one Noise and run from top to bottom: keys, guitar, sparkle, then lead,
    /// which allows 2 * 2 * 4 * 4 = 64 bands. In verses strings and sparkle rest and the guitar
    /// comes in; the intro and the rise bring them back. In choruses the kick moves to all four
    /// beats, and the bass leaps between root and octave in eighths, with a last sixteenth that
    /// steps to the next chord. With a Strum of 0.011, a chord of four notes takes 0.033 seconds to
    /// sound in full.
    /// </summary>
    private static Style Bright(Noise any) => new()
    {
        Kit = PopKit,
        Drums =
        [
            [(Shaker, "o.,.x.,.o.,.x.,."), (Kick, "o...............")],
            [(Kick, "x.....x.x......."), (Snare, "....x.......x..."), (Hat, "x.o.x.o.x.o.x.o.")],
            [(Kick, "x.....x.x.x....."), (Snare, "....x.......x.,."), (Hat, "xoxoxoxoxoxoxoxo")],
            [(Kick, "x...x...x...x..."), (Snare, "....X.......X..."), (Clap, "....x.......x..."), (OpenHat, "..x...x...x...x."),
                (Tambourine, "o,x,o,x,o,x,o,x,")],
        ],
        Band =
        [
            new("bass", Role.Bass, FingerBass, -5, ["r---------------", "r-----r-r---f-n-", "r-r-r-r-r-r-f-n-", "r-o-r-o-r-o-r-on"])
                { Room = 0.02 },
            new("keys", Role.Chords, any.Pick(Piano, TinePiano), -9,
                ["X---------------", "X-----x---x-----", "x--x--x-x--x--x-", "x--x--x-x--x--x-"]) { Pan = -0.25 },
            new("guitar", Role.Chords, any.Pick(Guitar, MutedGuitar), -12,
                ["................", "..x.x...x.x.x.x.", "..x.x.x...x.x.x.", "x.x.xxx.x.x.xxx."]) { Pan = 0.5, Strum = 0.011, Low = 57 },
            new("strings", Role.Chords, Strings, -14, ["X---------------", "................", "X---------------", "X---------------"])
                { Room = 0.35, Low = 62 },
            new("sparkle", Role.Broken, any.Pick(Glockenspiel, PulsePluck, Marimba, SawPluck), -15,
                ["0---2---3---2---", "................", "0.2.3.2.4.2.3.2.", "4.3.2.3.4.3.5.3."]) { Pan = 0.3, Room = 0.3, Low = 67 },
        ],
        Lead = any.Pick(SawLead, PulseLead, Flute, Trumpet), LeadEffects = [new Echo(0.33, 0.25)],
    };

    /// <summary>
    /// Only the lead is picked, so songs of this mood differ in clarinet or trumpet alone. The bass
    /// walks a note a beat in verses and rises: root, third, fifth and the step to the next chord;
    /// in choruses the octave takes the third place and the fifth the second. The brush of level 2
    /// gives way to a snare at level 3. Brass waits for level 2, and the vibraphone plays at levels
    /// 0 and 3 only, leaving the middle to piano and guitar. Its RoomSeconds of 1.1 is the shortest
    /// of the styles.
    /// </summary>
    private static Style Swing(Noise any) => new()
    {
        Kit = SoftKit, Swing = 1.0 / 3, RoomSeconds = 1.1, Double = Vibraphone,
        Drums =
        [
            [(Hat, "....o.......o...")],
            [(Ride, "x...x.o.x...x.o."), (Hat, "....x.......x..."), (Kick, "o.......o......."), (Rim, "............o...")],
            [(Ride, "x...x.o.x...x.o."), (Hat, "....x.......x..."), (Kick, "x.......x....,.."), (Brush, "....x..,....x...")],
            [(Ride, "X...x.x.X...x.x."), (Hat, "....x.......x..."), (Kick, "x.....o.x......."), (Snare, "....x..,....x.o.")],
        ],
        Band =
        [
            new("bass", Role.Bass, UprightBass, -4, ["r-------f-------", "r---t---f---n---", "r---t---f---n---", "r---f---o---n---"])
                { Room = 0.05 },
            new("piano", Role.Chords, Piano, -8, ["X---------------", "x.....x.........", "..x...x.......x.", "x.....x...x...x."])
                { Pan = -0.3, Low = 56 },
            new("guitar", Role.Chords, MutedGuitar, -14, ["................", "x...x...x...x...", "x...x...x...x...", "x...X...x...X..."])
                { Pan = 0.45, Strum = 0.008 },
            new("brass", Role.Chords, Brass, -11, ["................", "................", "......x---......", "......x-......x-"])
                { Pan = 0.2, Room = 0.25, Low = 60 },
            new("vibes", Role.Broken, Vibraphone, -15, ["0-----2-----4---", "................", "................", "..4---..3---...."])
                { Pan = 0.35, Room = 0.25, Low = 65 },
        ],
        Lead = any.Pick(Clarinet, Trumpet), LeadEffects = [new Echo(0.25, 0.12)],
    };

    /// <summary>
    /// The snare carries the march from a hardly heard roll at level 0 to accents on the second and
    /// fourth beats at level 3. The strings run in eighths at levels 1 and 2, then hold a single
    /// chord in choruses, where brass and snare have the movement. The bass goes between root and
    /// fifth. Double is not set, so choruses are doubled by the default glockenspiel, the
    /// instrument that the bells of the band play too.
    /// </summary>
    private static Style March() => new()
    {
        Kit = PopKit, RoomSeconds = 1.9,
        Drums =
        [
            [(Snare, ",.,,,.,.,.,,,.,,"), (Kick, "o.......o.......")],
            [(Snare, "x.ooo.x.x.ooo.oo"), (Kick, "x.......x.......")],
            [(Snare, "x.xox.x.x.xoxoxo"), (Kick, "x...x...x...x..."), (Hat, "..x...x...x...x.")],
            [(Kick, "x...x...x...x..."), (Snare, "..oxX.o...oxX.oo"), (Crash, "x..............."), (Tambourine, "x.x.x.x.x.x.x.x.")],
        ],
        Band =
        [
            new("bass", Role.Bass, PickBass, -5, ["r-------f-------", "r---f---r---f---", "r-r-f-f-r-r-f-n-", "r-r-o-r-r-r-o-n-"])
                { Room = 0.03 },
            new("brass", Role.Chords, Brass, -9, ["................", "......x-x-......", "X-------x---x---", "X-----x-X-------"])
                { Room = 0.3, Pan = -0.2, Low = 55 },
            new("strings", Role.Chords, QuickStrings, -11,
                ["X---------------", "x-x-x-x-x-x-x-x-", "x-x-x-x-x-x-x-x-", "X---------------"]) { Room = 0.3, Pan = 0.25, Low = 60 },
            new("piano", Role.Chords, Piano, -11, ["X-------x-------", "X-------x-------", "x--x--x-x--x--x-", "x--x--x-x--x--x-"])
                { Pan = 0.35, Low = 52 },
            new("bells", Role.Broken, Glockenspiel, -15, ["................", "................", "4...3...2...3...", "5.4.3.4.5.4.3.4."])
                { Room = 0.35, Low = 69 },
        ],
        Lead = Trumpet, LeadEffects = [new Echo(0.21, 0.15)],
    };

    /// <summary>
    /// Each pattern has twelve characters, three beats of four sixteenths; one of sixteen would not
    /// fit its bar. Bass and kick take the first beat, while piano and brush answer on steps 4 and
    /// 8, the second and third. At level 0 there are no drums and the piano rests, so bass, harp
    /// and strings play alone. The harp's digits go up and down the chord in quieter passages and
    /// only climb in choruses, from 0 to 5.
    /// </summary>
    private static Style Waltz(Noise any) => new()
    {
        Kit = SoftKit, RoomSeconds = 2.4, Double = MusicBox,
        Drums =
        [
            [],
            [(Kick, "o..........."), (Brush, "....o...o...")],
            [(Kick, "x..........."), (Brush, "....x...x.,."), (Shaker, "x.o.x.o.x.o.")],
            [(Kick, "x.......o..."), (Brush, "....x...x..."), (Ride, "x...x.o.x...")],
        ],
        Band =
        [
            new("bass", Role.Bass, UprightBass, -5, ["r-----------", "r-----------", "r-------f---", "r---f---o---"]) { Room = 0.08 },
            new("piano", Role.Chords, any.Pick(Piano, TinePiano), -9, ["............", "....x---x---", "....x---x---", "....x---x---"])
                { Pan = -0.2, Low = 57, Room = 0.25 },
            new("harp", Role.Broken, any.Pick(Harp, MusicBox), -10, ["0-1-2-3-2-1-", "0-1-2-3-2-1-", "0.1.2.3.4.3.", "0.1.2.3.4.5."])
                { Pan = 0.35, Room = 0.35, Low = 60 },
            new("strings", Role.Chords, Strings, -12, ["X-----------", "............", "X-----------", "X-----------"])
                { Room = 0.4, Low = 60 },
        ],
        Lead = any.Pick(Violin, Flute), LeadEffects = [new Echo(0.4, 0.16)],
    };

    /// <summary>
    /// Two guitars stand far left and far right. Only the right one plays at level 0 and only the
    /// left one at level 1, so the sound becomes wide when both play from level 2 on. Their
    /// patterns differ there as well, which keeps the sides apart. Setting Effects replaces the
    /// Chorus that players of chords get by default, so the guitars have Drive alone, while the
    /// organ keeps its Chorus. The lead is fixed; organ and riff are picked, which gives four
    /// bands.
    /// </summary>
    private static Style Rock(Noise any) => new()
    {
        Kit = RockKit, RoomSeconds = 1.2, HasCalls = true, Double = PulseLead,
        Drums =
        [
            [(Hat, "x...x...x...x..."), (Kick, "o...............")],
            [(Kick, "x.....x.x.x....."), (Snare, "....X.......X..."), (Hat, "x.x.x.x.x.x.x.x.")],
            [(Kick, "x.x...x.x.x...x."), (Snare, "....X.......X..,"), (Hat, "X.x.X.x.X.x.X.x.")],
            [(Kick, "x..x..x.x.x...x."), (Snare, "....X.......X..."), (OpenHat, "x...x...x...x..."), (Ride, "..o...o...o...o.")],
        ],
        Band =
        [
            new("bass", Role.Bass, PickBass, -5, ["r---------------", "r-r-r-r-r-r-r-n-", "r-r-r-r-r-r-f-n-", "r-r-r-r-r-r-o-n-"])
                { Room = 0.02 },
            new("left", Role.Chords, Power, -10, ["................", "x.x.x.x.x.x.x.x.", "X-----x-X-------", "X-----x-x-x-x-x-"])
                { Pan = -0.75, Low = 45, Effects = [new Drive(0.5)] },
            new("right", Role.Chords, Power, -10, ["X---------------", "................", "x-x-x-x-x-x-x-x-", "X--x--x-X--x--x-"])
                { Pan = 0.75, Low = 47, Effects = [new Drive(0.4, 4200)] },
            new("organ", Role.Chords, any.Pick(Organ, WarmPad), -14,
                ["X---------------", "................", "X---------------", "X---------------"]) { Room = 0.2, Low = 60 },
            new("riff", Role.Broken, any.Pick(PulsePluck, SawPluck), -15,
                ["0.2.3.2.0.2.4.2.", "................", "................", "3.4.5.4.3.4.2.4."]) { Pan = 0.2, Room = 0.25, Low = 64 },
        ],
        Lead = GuitarLead, LeadEffects = [new Drive(0.3, 5200), new Echo(0.28, 0.22)],
    };

    /// <summary>
    /// At level 0 drums and bass are silent, which leaves piano, strings and air for the bridge and
    /// the end. The piano is a Broken player here, with single notes instead of whole chords. Its
    /// pattern is the same at levels 1 and 2, so the rise grows through kick, guitar, strings and a
    /// busier bass. The guitar strums slowest of all styles: at 0.016 a chord of four notes takes
    /// 0.048 seconds. RoomSeconds is the longest, too.
    /// </summary>
    private static Style Ballad(Noise any) => new()
    {
        Kit = SoftKit, RoomSeconds = 2.6, Double = Flute,
        Drums =
        [
            [],
            [(Rim, "........o......."), (Shaker, "o.,.o.,.o.,.o.,.")],
            [(Kick, "x......ox......."), (Rim, "....x.......x..."), (Hat, "x.o.x.o.x.o.x.o.")],
            [(Kick, "x......xx.o....."), (Snare, "....x.......x..."), (Hat, "x.o.x.o.x.o.x.o."), (Tambourine, "....o.......o...")],
        ],
        Band =
        [
            new("bass", Role.Bass, RoundBass, -6, ["................", "r---------------", "r-----r-r---f---", "r-----r-r---f-n-"])
                { Room = 0.05 },
            new("piano", Role.Broken, any.Pick(Piano, TinePiano), -7,
                ["0---2---3---2---", "0-1-2-3-4-3-2-1-", "0-1-2-3-4-3-2-1-", "0-2-3-4-5-4-3-2-"]) { Pan = -0.2, Room = 0.3, Low = 52 },
            new("guitar", Role.Chords, Guitar, -13, ["................", "................", "X---..x-..x-x-..", "x--x--x-x--x--x-"])
                { Pan = 0.45, Strum = 0.016, Low = 55, Room = 0.2 },
            new("strings", Role.Chords, Strings, -11, ["X---------------", "................", "X---------------", "X---------------"])
                { Room = 0.45, Low = 60 },
            new("air", Role.Chords, AirPad, -14, ["X---------------", "X---------------", "X---------------", "X---------------"])
                { Room = 0.45, Low = 67 },
        ],
        Lead = any.Pick(Violin, Flute), LeadEffects = [new Echo(0.45, 0.2)],
    };

    /// <summary>
    /// The taiko plays at every level, and the kick joins it from level 2. The wood's pattern of
    /// level 2 passes unchanged to the cowbell at level 3, so the figure goes on in another colour.
    /// The lute is both in the band and the Double of the choruses. Its chorus pattern starts from
    /// the chord's note 3 instead of 0, above where it begins in the other passages. Strings wait
    /// for level 2, and the harp plays at levels 0 and 3 only.
    /// </summary>
    private static Style Festival() => new()
    {
        Kit = RockKit, RoomSeconds = 1.4, HasCalls = true, Double = Lute,
        Drums =
        [
            [(Taiko, "x..............."), (Wood, "....o.......o...")],
            [(Taiko, "X..o..x.x..o..o."), (Wood, "..o...o...o...o."), (Clap, "....x.......x...")],
            [(Taiko, "X..x..x.X..x.xxo"), (Wood, "x.oox.oox.oox.oo"), (Kick, "x...x...x...x...")],
            [(Kick, "x...x...x...x..."), (Snare, "....X.......X..."), (Taiko, "x..x..x...x.x.xx"), (Clap, "....x.......x..."),
                (Cowbell, "x.oox.oox.oox.oo"), (OpenHat, "..x...x...x...x.")],
        ],
        Band =
        [
            new("bass", Role.Bass, PickBass, -5, ["r---------------", "r-----r-r-----n-", "r-r-r-r-r-r-f-n-", "r-o-r-o-r-o-r-on"])
                { Room = 0.02 },
            new("lute", Role.Broken, Lute, -8, ["0---2---1---2---", "0.2.3.2.0.2.3.2.", "0.23.2.30.23.2.3", "3.34.3.45.43.2.3"])
                { Pan = -0.35, Room = 0.15, Low = 57 },
            new("keys", Role.Chords, Piano, -11, ["X---------------", "..x...x...x...x.", "x--x--x-x--x--x-", "x--x--x-x--x--x-"])
                { Pan = 0.3 },
            new("strings", Role.Chords, QuickStrings, -13,
                ["................", "................", "X-------X-------", "X-------X-------"]) { Room = 0.3, Low = 62 },
            new("harp", Role.Broken, Harp, -14, ["4-3-2-1-0-1-2-3-", "................", "................", "5.4.3.2.5.4.3.2."])
                { Pan = 0.4, Room = 0.3, Low = 69 },
        ],
        Lead = Whistle, LeadEffects = [new Echo(0.2, 0.18)],
    };

    /// <summary>
    /// The kick falls on all four beats from level 1 on. The bass answers between them at level 1,
    /// on steps 2, 6, 10 and 14, and at level 3 it leaves the beats free again. The chords of
    /// "wide" come after 3, 3, 3, 3, 2 and 2 sixteenths, which makes sixteen and pulls against the
    /// kick. The pluck fills every sixteenth from level 2, where the keys rest. Bass, wide and pad
    /// are the only players of any style with a Duck; the others keep 0.
    /// </summary>
    private static Style Techno(Noise any) => new()
    {
        Kit = ClubKit, RoomSeconds = 1.7, HasCalls = true, Double = PulseLead,
        Drums =
        [
            [(Hat, "..o...o...o...o."), (Clap, "............o...")],
            [(Kick, "x...x...x...x..."), (Hat, "..x...x...x...x."), (Clap, "....x.......x...")],
            [(Kick, "x...x...x...x..."), (OpenHat, "..x...x...x...x."), (Clap, "....X.......X..."), (Hat, "oooooooooooooooo")],
            [(Kick, "X...X...X...X..."), (OpenHat, "..X...X...X...X."), (Clap, "....X.......X..."), (Snare, "....x.......x..o"),
                (Shaker, "oxoxoxoxoxoxoxox")],
        ],
        Band =
        [
            new("bass", Role.Bass, ClubBass, -5, ["r---------------", "..r...r...r...r.", "r.rr.rr.r.rr.ron", "..rr..or..rr..on"])
                { Room = 0.02, Duck = 0.5 },
            new("wide", Role.Chords, Wide, -9, ["................", "................", "x--x--x--x--x-x-", "x--x--x--x--x-x-"])
                { Room = 0.25, Duck = 0.75, Low = 57 },
            new("pad", Role.Chords, WarmPad, -13, ["X---------------", "X---------------", "X---------------", "X---------------"])
                { Room = 0.35, Duck = 0.6, Low = 55 },
            new("pluck", Role.Broken, any.Pick(SawPluck, PulsePluck), -10,
                ["0.1.2.3.2.1.2.3.", "0.2.3.0.2.3.0.2.", "0232402302324032", "3045304530453045"])
                { Pan = 0.25, Room = 0.3, Low = 62, Effects = [new Echo(0.31, 0.3)] },
            new("keys", Role.Chords, any.Pick(TinePiano, Organ), -13,
                ["X-------X-------", "..x...x...x...x.", "................", "..x...x...x...x."]) { Pan = -0.3 },
        ],
        Lead = any.Pick(SawLead, PulseLead), LeadEffects = [new Echo(0.3, 0.28)],
    };
}
