using System.Runtime.CompilerServices;

namespace Troupe.Client;

/// <summary>For pictures that are fetched: <c>costume.GetSpriteThumbnail(image.Expect())</c>.</summary>
public static class KvImageExtension
{
    private static readonly ConditionalWeakTable<Image, object> s_expected = [];

    /// <summary>
    /// Hides the image until the callback that is returned brings its picture. The callback does nothing once the image is gone or
    /// expects another picture.
    /// </summary>
    /// <param name="cbThen">Runs after it, also when there was no picture to be had.</param>
    public static Action<Sprite?> Expect(this Image pImage, bool bNativeSize = false, Action? cbThen = null)
    {
        object turn = new();
        s_expected.AddOrUpdate(pImage, turn);
        pImage.Enabled = false;
        return sprite =>
        {
            if (pImage == null || !s_expected.TryGetValue(pImage, out object? latest) || latest != turn) return;
            pImage.Sprite = sprite;
            pImage.Enabled = sprite != null;
            if (bNativeSize) pImage.UseNativeSize();
            cbThen?.Invoke();
        };
    }

    /// <summary>Leaves only the shape of what the player has still to find.</summary>
    public static void ShowSilhouette(this Image pImage, bool bSilhouette) =>
        pImage.Material = bSilhouette ? Resources.Load<Material>("material/matSilhouette") : null;
}
