using SkiaSharp;

namespace Troupe.World.Cast;

/// <summary>
/// One idol. <see cref="Element"/> is 0 physical, 1 mental, 2 intelli; <see cref="Look"/> names her hair cut (fringe, sides, back)
/// and what she wears in it.
/// </summary>
public sealed record Idol(int Id, int UnitId, string Name, string Kana, string Roman, int Element, int Age,
    int BirthMonth, int BirthDay, int Height, string Blood, string Job, string Hobby, string CatchPhrase,
    Temper Temper, SKColor Colour, SKColor Hair, SKColor Eyes, string Look, string Comment)
{
    public Unit Unit => Roster.Unit(UnitId);
    public IEnumerable<Card> Cards => Roster.Cards.Where(x => x.IdolId == Id);
}
