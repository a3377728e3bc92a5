using SkiaSharp;

namespace Troupe.World.Cast;

/// <summary>A unit of idols. Palette, emblem and costume are what every picture of the unit is drawn from.</summary>
public sealed record Unit(int Id, string Name, string Kana, string Roman, string Concept, string Emblem, string Costume,
    SKColor Main, SKColor Second, SKColor Accent, SKColor Dark, int LeaderId)
{
    public IEnumerable<Idol> Members => Roster.Idols.Where(x => x.UnitId == Id);
}
