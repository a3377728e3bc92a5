namespace Troupe.Client;

/// <summary>What the shows of lessons and outwork share.</summary>
internal static class KvLessonExtension
{
    /// <summary>Shows the object and plays a clip from its beginning, whatever has ended before.</summary>
    public static void Replay(this KvClipAnimation pAnimation, Action? cbOnEnd = null, string? pClip = null)
    {
        pAnimation.Object.Active = true;
        pAnimation.Reset();
        pAnimation.objAnim.Rewind(pClip);
        pAnimation.Play(cbOnEnd, pClip);
    }

    public static void ShowOnly(this IEnumerable<SceneObject> pObjects, int sShown)
    {
        foreach (var (i, one) in pObjects.Index()) one.Active = i == sShown;
    }

    /// <summary>The cells of a grid that was just created, in reading order.</summary>
    public static List<T> GetCells<T>(this KvScrollGrid pGrid) where T : Component =>
        [.. (pGrid.GetScrollItemGroup() ?? []).SelectMany(row => row.GetAllBelow<T>())];

    /// <summary>On one line when the card has no nickname.</summary>
    public static string GetAnnouncedName(this KvUserCard pCard) =>
        pCard.GetMasterCard().nickname.Length == 0 ? pCard.GetOneLinedName() : pCard.GetMasterCard().GetFormattedName(pCard.isChanged);
}
