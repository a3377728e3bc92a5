using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>
/// How a song is laid out: the plan that its music, its charts and its show follow. All parts begin on a bar. In the two
/// performances the cards are played, so nothing is there to hit. Times are seconds.
/// </summary>
public sealed record SongPlan(Song Song)
{
    /// <summary>How long choosing a card and watching its scene take at least.</summary>
    private const double FirstChoice = 16.6, SecondChoice = 14;

    /// <summary>Bars of slow songs last longer, so they have fewer of them.</summary>
    private bool IsLong => Bar < 1.95;

    public int IntroBars => 2;
    public int Groove1Bars => IsLong ? 14 : 8;
    public int Groove2Bars => IsLong ? 12 : 8;
    public int Groove3Bars => IsLong ? 16 : 12;
    public int EndBars => 2;

    public int BeatsOfABar => Song.Mood == "waltz" ? 3 : 4;
    public double Bar => 60.0 * BeatsOfABar / Song.Tempo;
    public int Performance1Bars => Bars(FirstChoice);
    public int Performance2Bars => Bars(SecondChoice);

    public double Groove1 => IntroBars * Bar;
    public double Performance1 => Groove1 + Groove1Bars * Bar;
    public double Groove2 => Performance1 + Performance1Bars * Bar;
    public double Performance2 => Groove2 + Groove2Bars * Bar;
    public double Groove3 => Performance2 + Performance2Bars * Bar;
    public double Groove3End => Groove3 + Groove3Bars * Bar;
    public double Length => Groove3End + EndBars * Bar;

    /// <summary>How hard the three charts are, from 1 to 28.</summary>
    public int[] Levels =>
        [.. Charts.Select(notes => ChartLevel.Of(notes, Song.Tempo, (Groove1Bars + Groove2Bars + Groove3Bars - 3) * Bar))];

    /// <summary>How often the three charts are judged: held notes count at both ends.</summary>
    public int[] Notes => [.. Charts.Select(notes => notes.Sum(note => note.sLength > 1 ? 2 : 1))];

    private IEnumerable<IReadOnlyList<ZrChartNote>> Charts =>
        Enumerable.Range(0, 3).Select(difficulty => ChartWriter.Write(Song, difficulty));

    /// <summary>
    /// The passages in order. A verse leads to the first performance, whose stage belongs to the first chorus; the second
    /// one is the band's solo, and after a quiet bridge the last chorus is the player's.
    /// </summary>
    internal List<Passage> Passages
    {
        get
        {
            (PassageKind Kind, int Bars)[] order = IsLong
                ?
                [
                    (PassageKind.Intro, 4), (PassageKind.Verse, 8), (PassageKind.Rise, 4),
                    (PassageKind.Chorus, 8), (PassageKind.Hook, Performance1Bars - 8),
                    (PassageKind.SecondVerse, 4), (PassageKind.Chorus, 8),
                    (PassageKind.Solo, Performance2Bars),
                    (PassageKind.Bridge, 4), (PassageKind.LastChorus, 8), (PassageKind.Hook, 4), (PassageKind.End, EndBars),
                ]
                :
                [
                    (PassageKind.Intro, 2), (PassageKind.Verse, 8),
                    (PassageKind.Chorus, 8), (PassageKind.Hook, Performance1Bars - 8),
                    (PassageKind.SecondVerse, 4), (PassageKind.Rise, 4),
                    (PassageKind.Solo, Performance2Bars),
                    (PassageKind.Bridge, 4), (PassageKind.LastChorus, 8), (PassageKind.End, EndBars),
                ];
            var passages = new List<Passage>();
            int bar = 0;
            foreach (var (kind, bars) in order)
            {
                if (bars > 0) passages.Add(new Passage(kind, bar, bars));
                bar += bars;
            }
            return passages;
        }
    }

    private int Bars(double seconds) => (int)Math.Ceiling(seconds / Bar / 2) * 2;
}
