namespace Troupe.Client;

/// <summary>Asks whether this idol is to be the player's first.</summary>
public partial class KvDialogTutorialFirstScout : Component
{
    internal static int s_SELECTED_CHARACTER_ID;

    public static void SetFirstScoutCharacterId(int characterId) => s_SELECTED_CHARACTER_ID = characterId;
}
