namespace Troupe.Client;

/// <summary>A producer's card: the player's own or somebody else's.</summary>
public partial class KvScreenProducer : Component
{
    private static uint s_UserId;

    internal static KvScreenDef.eSCREENPATHTYPE s_BackScreen;

    public static void SetInputParam(uint userId, KvScreenDef.eSCREENPATHTYPE eBackScreen) =>
        (s_UserId, s_BackScreen) = (userId, eBackScreen);

    /// <summary>Whose card is shown.</summary>
    public static uint GetDisplayedUserId() => s_UserId;
}
