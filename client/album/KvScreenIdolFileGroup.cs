namespace Troupe.Client;

/// <summary>One idol's file: profile, album, stories and bonds.</summary>
public partial class KvScreenIdolFileGroup : Component
{
    internal static int s_SelectedCharacterId;

    public static void SetSelectedCharacterId(int sCharacterId) => s_SelectedCharacterId = sCharacterId;
}
