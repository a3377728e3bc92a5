using Troupe.World.Cast;
using Troupe.World.Gachas;

namespace Troupe.World.Events;

/// <summary>
/// A marathon or a drama on stage: a week of work and stages around one unit. Its rows have the same ids each time that it comes round;
/// one such time is a <see cref="Holding"/>.
/// </summary>
/// <param name="Id">Above 100, as the game's paths of pictures want it. Its story is the screenplay of this number.</param>
/// <param name="Summary">What the opening show tells of the story; lines are broken by hand.</param>
/// <param name="Episodes">The names of its quests.</param>
/// <param name="Works">Its four tasks with their places: singing, dancing, pictures, talking.</param>
/// <param name="Songs">What its live offers; each further one comes with a higher level.</param>
public sealed record Marathon(int Id, bool IsDrama, string Title, string Over, string Place, int UnitId, string Summary, string[] Episodes,
    (string Name, string Place)[] Works, int[] Songs)
{
    public Unit Unit => Roster.Unit(UnitId);

    /// <summary>The limited gacha of the same week.</summary>
    public Billing Gacha => GachaProgramme.SeasonOf(Calendar.Events[Id - MarathonProgramme.FirstId]);

    /// <summary>The cards that stand beside its episodes and on its stages, one an episode.</summary>
    public IEnumerable<FocusCard> Focus => MarathonProgramme.Focus[Id];

    /// <summary>The cards that its points earn, the cheapest first.</summary>
    public IEnumerable<Award> Awards => MarathonProgramme.Awards[Id];

    /// <summary>For pages on which they stand side by side: each idol once, with the best card that so many points earn.</summary>
    public Award[] BestAwards(int points) =>
    [
        .. Awards.GroupBy(award => award.Card.IdolId, (_, hers) => hers.LastOrDefault(award => award.Points <= points) ?? hers.First())
            .OrderBy(award => award.Points),
    ];

    /// <summary>The three on its pictures, the one in the middle first.</summary>
    public int[] Idols => [.. Gacha.Stars.Select(card => card.IdolId)];

    /// <summary>Below "Sprite/".</summary>
    /// <param name="name">
    /// "logo", "top", "ep_bg", "challenge", "encore", "stage", "door", "banner", "home", "shelf", "summary", "appeal".
    /// </param>
    public string Picture(string name) => $"01_Event/A/{Id - 100}/event_{name}.png";

    /// <param name="episode">From 1.</param>
    public int QuestId(int episode) => Id * 10 + episode;

    /// <summary>That of the task of a kind, 0 to 3.</summary>
    public int WorkId(int type) => Id * 10 + type;
}
