using Troupe.World.Cast;

namespace Troupe.World.Gachas;

/// <summary>One gacha on offer. One that comes round again has another id, so it starts afresh for every player.</summary>
/// <param name="Kind">The word by which links name it.</param>
/// <param name="Period">Null for one that never ends.</param>
public sealed record Gacha(int Id, string Kind, Billing Billing, Round? Period, IReadOnlyList<Course> Courses)
{
    /// <summary>The course that is climbed step by step, if it has one.</summary>
    public Course? Stairs => Courses.FirstOrDefault(course => course.Steps.Count > 1);

    /// <summary>Its banners in their order: the cover, what each step gives, and the stars.</summary>
    public IEnumerable<string> Banners =>
        [Billing.Cover, .. Stairs is null ? (string[])[] : [StairsPicture], .. Billing.Portraits.Select(x => x.Path)];

    public string StairsPicture => $"Gasha/Banner/stairs_{Billing.Number}.png";

    /// <summary>The cards that its rates favour.</summary>
    public IEnumerable<Card> Featured => Tables.SelectMany(table => table.Chances).Where(x => x.IsFavoured).Select(x => x.Card)
        .Distinct().OrderByDescending(card => card.Rarity);

    /// <summary>All that it draws from.</summary>
    public IEnumerable<RateTable> Tables => Courses.SelectMany(course => course.Steps).SelectMany(step => step.Tables).Distinct();
}
