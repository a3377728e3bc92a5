namespace Troupe.World.Art;

/// <summary>Places, items and whatever else belongs to the house itself.</summary>
internal sealed class HousePictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var (path, make) in HouseArt.All()) yield return (path, make, 50);
    }
}
