/*
 * Builds the chapter wheel once, on start, and leaves the chapter in the middle with
 * KvScreenNormalStoryEpisodeSelect as the wheel turns. The button therefore only switches to the
 * episode tab, which reads that id when it is enabled.
 */
namespace Troupe.Client;

/// <summary>The chapters of the main story on a wheel, the first at the bottom.</summary>
public class KvScreenNormalStorySelect : KvStoryDrum
{
    [Set] public KvButtonFast buttonSelectChapter;
    [Set] public Image imageSelectedUnit;
    [Set] public KvStoryScene scene;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (KvScreenStoryGroup.I is not { } group) return;
        buttonSelectChapter.OnClickUp(() => group.SwitchContents(KvScreenStoryGroup.eSTORYTYPE.EPISODE));

        // A chapter is listed if at least one of its areas has a quest with isTutorial other than
        // 1; one with nothing but tutorial quests is left out.
        bool HasNormalQuest(KvMasterMainArea area) => group.GetQuests(area.keyId).Exists(quest => quest.isTutorial != 1);
        var chapterList = KvMasterManager.GetMasterData<KvMasterMainChapter>().Values
            .Where(chapter => KvScreenStoryGroup.Areas.Any(area => area.chapterId == chapter.keyId && HasNormalQuest(area))).Reverse()
                .ToList();
        Fill(chapterList, -1, (row, chapter) =>
        {
            row.imageLogo.Sprite = group.GetPooledSprite(chapter.logoPath);
            row.Show(chapter.name, group.responseDramas, group.GetDramaIdsFromChapterId((int)chapter.keyId));
        }, chapter =>
        {
            KvScreenNormalStoryEpisodeSelect.SetChapterId((int)chapter.keyId);
            imageSelectedUnit.Sprite = group.GetPooledSprite(chapter.imagePath);
            // The chapter borrows the scene of its first area; the filter above has made sure that
            // there is one.
            scene.Show(KvScreenStoryGroup.Areas.FirstOrDefault(area => area.chapterId == chapter.keyId));
        });
    }
}
