/*
 * Lists three pictures for each costume of each card, and a fourth from rarity SR upward. Named
 * passes on the delegates that Of yields without running them; those of one costume share a single
 * CardArt.
 */
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Every card in all its costumes.</summary>
internal sealed class CardPictures : PictureMaker
{
    public static IEnumerable<(string Name, Func<byte[]> Make, double Cost)> Of(Card card, int costume)
    {
        var art = new CardArt(card, costume);
        yield return ("thumbnail", art.Thumbnail, 30);
        yield return ("tanzaku", art.Strip, 60);
        yield return ("standing", art.Standing, 110);
        if (card.Rarity >= Rarity.SR) yield return ("mydesk", art.Desk, 250);
    }

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named() =>
        from card in Roster.Cards
        from costume in card.Costumes
        from picture in Of(card, costume)
        select ($"03_Card/{card.Id}/{costume:00}/{picture.Name}.png", picture.Make, picture.Cost);
}
