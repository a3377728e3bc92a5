/*
 * Keeps the parameter for its opening in a static field, so that it can be set before an instance
 * exists. A later call replaces the earlier parameter, and null clears it.
 */
namespace Troupe.Client;

/// <summary>The player's cards, to look at or to choose from.</summary>
public partial class KvScreenIdolList : Component
{
    public enum eSCREEN_MODE { DECK_EDIT, IDOL_LIST, DECK_EDIT_WITHOUT_REMOVE_BUTTON }

    internal static KvScreenIdolListParameter? s_InputParam;

    public static void SetInputParam(KvScreenIdolListParameter? pParameter) => s_InputParam = pParameter;

    public static KvScreenIdolList? I { get; private set; }

    public bool TryExitViewMode() => false;

    public void SetOnExitViewMode(Action? callback) { }
}
