using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// Which moves a song dances, and where. Each move has its own luck with each song: a new one in the tables changes only the songs that
/// take it up.
/// </summary>
internal sealed class Programme(Song song, List<Phrase> phrases, IReadOnlyList<Move> allLegs, IReadOnlyList<Move> allArms)
{
    private static readonly Move[] LastStance =
        [new("wide . easy . . . . ."), new("wide . cross . . . . ."), new("wide . tap . . . . .")];

    private readonly Dictionary<(IReadOnlyList<Move>, string Use), List<Move>> dealt = [];
    private readonly List<Phrase> hooks = phrases.FindAll(x => x.Kind == PassageKind.Hook);

    public Move Travel => Legs("travel", 0);

    /// <summary>Of her who stands on the steps behind.</summary>
    public Move Sway => Legs("bridge", 0);

    public (Move Legs, Move Arms) MovesOf(int place, Phrase phrase)
    {
        int round = phrase.Index, far = Math.Abs(Formation.ColumnOf(place)), second = phrase.Kind == PassageKind.SecondVerse ? 1 : 0;
        return phrase.Kind switch
        {
            _ when TurnIn(phrase) is { } turn => (Legs("turn", turn), Arms("turn", turn)),
            PassageKind.Intro => (Legs("intro", round), Arms("intro", round)),
            PassageKind.Verse or PassageKind.SecondVerse when phrase.Soloist == place =>
                (Legs("bridge", 0), Arms("lead", round + 3 * second)),
            PassageKind.Verse or PassageKind.SecondVerse => (Legs("verse", round / 2 + 2 * second), Arms("verse", round / 2 + 2 * second)),
            PassageKind.Rise => (Legs("rise", round), Arms("rise", round)),
            PassageKind.LastChorus when round == 3 => (Legs("chorus", 1), Arms("finale", 0)),
            PassageKind.Chorus or PassageKind.LastChorus => (Legs("chorus", round / 2), Arms("chorus", Math.Max(0, round - 1))),
            // Between mirrored wings the middle stays on her spot.
            PassageKind.Hook => (place == 0 ? Legs("centre", 0) : Legs("hook", hooks.IndexOf(phrase)), Arms("hook", hooks.IndexOf(phrase))),
            PassageKind.Solo => (Legs("solo", Math.Max(0, round - 1)), Arms("solo", Math.Max(0, round - 1))),
            PassageKind.Bridge when place == 0 => (Legs("still", 0), Arms("bridge", round + 1)),
            PassageKind.Bridge => (Legs("bridge", 0), Arms("bridge", 0)),
            _ => (LastStance[far], Arms($"last{far}", 0)),
        };
    }

    /// <summary>All spin round in the solo, and once more on the way into the choruses or out of the last one.</summary>
    private int? TurnIn(Phrase phrase) => (phrase.Kind, phrase.Index) switch
    {
        (PassageKind.Solo, 1) => 0,
        (PassageKind.Rise, 1) when song.Id % 2 == 0 => 1,
        (PassageKind.LastChorus, 3) when song.Id % 2 == 1 => 1,
        _ => null,
    };

    private Move Legs(string use, int number) => Draw(allLegs, use, number);
    private Move Arms(string use, int number) => Draw(allArms, use, number);

    /// <summary>The moves for each use are dealt once for the song: its signature first, then mostly those made for its mood.</summary>
    /// <param name="number">A song uses all from 0 on: a new move in a gap would not be seen, and yet push the later ones on.</param>
    private Move Draw(IReadOnlyList<Move> moves, string use, int number)
    {
        if (!dealt.TryGetValue((moves, use), out var order))
        {
            double LuckOf(Move move) => Chance($"{move.Name} {use} {song.Id}")
                - (move.IsSignatureOf(song) ? 2 : move.Moods[0] == song.Mood ? 0.4 : 0);
            dealt[(moves, use)] = order = [.. moves.Where(x => x.Suits(use, song)).OrderBy(LuckOf)];
        }
        return order[number % order.Count];
    }

    /// <summary>Always the same for the same words.</summary>
    private static double Chance(string words) => new Noise(words.Aggregate(0, (sum, letter) => (sum ^ letter) * 16777619)).Part();
}
