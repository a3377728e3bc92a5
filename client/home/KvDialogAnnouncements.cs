namespace Troupe.Client;

/// <summary>The news of the house.</summary>
public partial class KvDialogAnnouncements : Component
{
    internal static string s_DetailUrl = "";

    /// <summary>The entry that it opens on.</summary>
    public static void SetInputParameter(string pDetailUrl) => s_DetailUrl = pDetailUrl;
}
