/*
 * Rebuilds the wheel of areas each time the tab is enabled, for the chapter left through
 * SetChapterId. The area that comes to the middle becomes s_selectedAreaId, which the detail
 * button reads, and ShowEpisodes lists its dramas. When one of them is played, that area is kept
 * as the one to restore, so the player comes back to it.
 */
namespace Troupe.Client;

/// <summary>
/// The areas of a chapter on a wheel, and the episodes of the one in the middle. An area shows once the one before is read.
/// </summary>
public class KvScreenNormalStoryEpisodeSelect : KvStoryDrum
{
    private static readonly KvHandover<int> s_chapterId = new();
    /// <summary>
    /// The first follows the wheel; the second is -1 unless an area waits to be restored.
    /// </summary>
    [OfPlayer] private static int s_selectedAreaId, s_selectedRestoreAreaId = -1;

    [Set] public KvScrollList storyScrollList;
    [Set] public KvButtonFast storyDetailButton;
    [Set] public KvStoryScene scene;

    private static KvScreenStoryGroup Group => KvScreenStoryGroup.I!;

    public static void SetChapterId(int chapterId) => s_chapterId.Leave(chapterId);

    public static void SetAreaId(int areaId) => s_selectedAreaId = areaId;

    /// <summary>The next list begins with the area in the middle that is there now.</summary>
    public static void SetRestoreAreaId() => s_selectedRestoreAreaId = s_selectedAreaId;

    protected override void OnStarted()
    {
        base.OnStarted();
        storyDetailButton.OnClickUp(() =>
        {
            KvDialogStoryInfo.SetAreaId(s_selectedAreaId);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STORY_INFO);
        });
    }

    protected override void OnEnabled()
    {
        if (KvScreenStoryGroup.I is null) return;
        var areas = new List<KvMasterMainArea>();
        bool isOpen = true;
        // Goes through the areas in order, and the release rate of each decides whether the next
        // may show. With rates of 100, 40 and 0 the first two are listed and the third is not.
        // Inserting at the front turns the order round, so the list holds the second, then the
        // first.
        foreach (var area in KvScreenStoryGroup.Areas.Where(x => x.chapterId == s_chapterId.Peek()))
        {
            var ids = Group.GetDramaIdsFromAreaId((int)area.keyId);
            if (isOpen && ids.Count > 0) areas.Insert(0, area);
            isOpen = Group.GetReleaseRateFromDramaId(ids) == 100;
        }

        // Used up only when the area is in this list; otherwise the id is kept for a later one,
        // and restored is -1.
        int restored = areas.FindIndex(area => area.keyId == s_selectedRestoreAreaId);
        if (restored >= 0) s_selectedRestoreAreaId = -1;
        // With no area to show, nothing would fill the episodes again, so the old ones go first.
        storyScrollList.Destroy();
        storyDetailButton.Object.Active = areas.Count > 0;
        Fill(areas, restored, (row, area) =>
        {
            row.imageLogo.Sprite = Group.GetPooledSprite(area.imagePath);
            row.Show(area.name, Group.responseDramas, Group.GetDramaIdsFromAreaId((int)area.keyId));
        }, ShowEpisodes);
    }

    private void ShowEpisodes(KvMasterMainArea area)
    {
        SetAreaId((int)area.keyId);
        scene.Show(area);
        var master = KvMasterManager.GetMasterData<KvMasterDrama>();
        // Ids below 1 are left out before the lookup, whose indexer throws for an unknown key.
        List<KvMasterDrama> all = [.. Group.GetDramaIdsFromAreaId((int)area.keyId).Where(id => id > 0).Select(id => master[id])];
        var episodes = KvScreenEpisodeParameter.ListOf(all.FindAll(x => Group.responseDramas.CheckIsReleased((int)x.keyId)), all,
            all.FirstOrDefault());
        KvStoryEpisodeItem.Fill(storyScrollList, episodes, Group.responseDramas, drama => KvStoryShelf.Play(drama, () =>
        {
            KvScreenStoryGroup.SetInputParam(KvScreenStoryGroup.eSTORYTYPE.EPISODE, KvScreenStoryGroup.GetInputParam(), false, -1);
            SetRestoreAreaId();
        }));
    }
}
