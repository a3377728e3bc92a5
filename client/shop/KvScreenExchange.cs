namespace Troupe.Client;

/// <summary>Where medals and coins are exchanged.</summary>
public partial class KvScreenExchange : Component
{
    internal static int s_CategoryId;

    /// <summary>The category that it opens on.</summary>
    public static void SetCategoryId(int sCategoryId) => s_CategoryId = sCategoryId;

    /// <summary>Where the way back leads.</summary>
    public static void SetDefaultBackScreen(KvScreenDef.eSCREENPATHTYPE eBackScreen) { }

    /// <summary>What has to be done before going back.</summary>
    public static void SetOnBackScreenCallback(Action? pOnBack) { }
}
