namespace Troupe.Client;

/// <summary>One idol's file: profile, album, stories and bonds.</summary>
public partial class KvScreenIdolFileGroup : Component
{
    internal static int s_SelectedCharacterId, s_SelectedUnitId;

    public static void SetSelectedUnitId(int sUnitId) => s_SelectedUnitId = sUnitId;

    public static void SetSelectedCharacterId(int sCharacterId) => s_SelectedCharacterId = sCharacterId;
}
