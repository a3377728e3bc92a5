namespace Troupe.Client;

/// <summary>Where medals and coins are exchanged.</summary>
public partial class KvScreenExchange : Component
{
    internal static int s_CategoryId;

    /// <summary>The category that it opens on.</summary>
    public static void SetCategoryId(int sCategoryId) => s_CategoryId = sCategoryId;
}
