namespace Troupe.Client;

/// <summary>The scouts that are open.</summary>
public partial class KvScreenGasha : Component
{
    internal static int s_InitialGashaId;
    internal static string s_InitialGashaType = "";

    /// <summary>The scout that it opens on.</summary>
    public static void SetInputParam(int sGashaId) => (s_InitialGashaId, s_InitialGashaType) = (sGashaId, "");

    /// <summary>It opens on the first scout of this kind.</summary>
    public static void SetInputParam(string pGashaType) => (s_InitialGashaId, s_InitialGashaType) = (0, pGashaType);
}
