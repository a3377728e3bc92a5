using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Every card in both its costumes.</summary>
internal sealed class CardPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var card in Roster.Cards)
            for (var costume = 1; costume <= 2; costume++)
            {
                var art = new CardArt(card, costume);
                var folder = $"03_Card/{card.Id}/{costume:00}/";
                yield return (folder + "thumbnail.png", art.Thumbnail, 30);
                yield return (folder + "tanzaku.png", art.Strip, 60);
                yield return (folder + "standing.png", art.Standing, 110);
                if (card.Rarity >= Rarity.SR) yield return (folder + "mydesk.png", art.Desk, 250);
            }
    }
}
