using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The agency way's cards. A picture that two of them share is drawn once.</summary>
internal sealed class WayPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named() =>
        from card in WayCards.All
        from costume in Enumerable.Range(1, 2)
        group $"03_Card/{card.Id}/{costume:00}" by WayCards.PaintedAs(card, costume) into folders
        from picture in CardPictures.Of(folders.Key.Card, folders.Key.Costume)
        let bytes = new Lazy<byte[]>(picture.Make)
        from folder in folders
        select ($"{folder}/{picture.Name}.png", (Func<byte[]>)(() => bytes.Value), picture.Cost);
}
