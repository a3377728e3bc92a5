namespace Troupe.World.Art;

/// <summary>A family of pictures below "Sprite/". Each is drawn for itself, so they may be made side by side.</summary>
internal abstract class PictureMaker : IMaker
{
    public IEnumerable<WorldFile> List() => Named().Select(x => WorldFile.Asset("Sprite/" + x.Path, x.Make, x.Cost));

    public void Release() => Canvas.ForgetPlaces();

    /// <summary>Each picture's path, how it is drawn, and about how many milliseconds that takes.</summary>
    protected abstract IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named();
}
