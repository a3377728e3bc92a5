using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The agency way's cards. A risen card begins with the picture that the one before it ended with.</summary>
internal sealed class WayPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var chain in WayCards.All.GroupBy(x => x.IdolId))
        {
            var before = PicturesOf(chain.First(), 1);
            foreach (var card in chain)
            {
                var changed = PicturesOf(card, 2);
                foreach (var (costume, pictures) in new[] { (1, before), (2, changed) })
                    foreach (var (name, bytes, cost) in pictures)
                        yield return ($"03_Card/{card.Id}/{costume:00}/{name}.png", () => bytes.Value, cost);
                before = changed;
            }
        }
    }

    private static List<(string Name, Lazy<byte[]> Bytes, double Cost)> PicturesOf(Card card, int costume) =>
        [.. CardPictures.Of(card, costume).Select(x => (x.Name, new Lazy<byte[]>(x.Make), x.Cost))];
}
