/*
 * Keeps the screen to go back to in a static field, which callers set before they request this
 * screen.
 */
namespace Troupe.Client;

/// <summary>The player's colleagues.</summary>
public partial class KvScreenFriendList : Component
{
    internal static KvScreenDef.eSCREENPATHTYPE s_BackScreen;

    public static void ResetParameter() => s_BackScreen = default;

    public static void SetInputParameter(KvScreenDef.eSCREENPATHTYPE eBackScreen) => s_BackScreen = eBackScreen;
}
