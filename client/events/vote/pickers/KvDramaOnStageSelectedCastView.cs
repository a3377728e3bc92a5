/*
 * Fills a fixed set of slots with roles and idols and keeps track of the icons still loading, so
 * that an owner can wait for IsInitialized.
 */
namespace Troupe.Client;

/// <summary>Shows a cast, role by role.</summary>
public sealed class KvDramaOnStageSelectedCastView : Component
{
    private const int c_MOST_AT_FULL_SIZE = 6;

    public float defaultCastsScale = 1, smallCastsScale = 0.85f;

    [Set] private SceneObject castsObject;
    [Set] private List<KvDramaOnStageSelectedCastItem> castItemList;

    private readonly HashSet<Image> missingIcons = [];

    /// <summary>No icon is still on its way.</summary>
    public bool IsInitialized() => missingIcons.Count == 0;

    public void Init(IReadOnlyList<KvDramaOnStageCastingData> selectedList)
    {
        // Six roles are still shown at defaultCastsScale; the seventh brings smallCastsScale.
        castsObject.Scale = new(selectedList.Count > c_MOST_AT_FULL_SIZE ? smallCastsScale : defaultCastsScale);
        foreach (var (i, item) in castItemList.Index()) item.Object.Active = i < selectedList.Count;
        foreach (var (item, casting) in castItemList.Zip(selectedList))
        {
            item.castName.Content = casting.cast.name;
            // Noted before the request, so that a callback that runs at once finds the icon to
            // remove. As a set, it counts an icon once even if Init runs again.
            missingIcons.Add(item.icon);
            casting.character.GetSpriteThumbnailNormal(item.icon.Expect(cbThen: () => missingIcons.Remove(item.icon)), false);
        }
    }
}
