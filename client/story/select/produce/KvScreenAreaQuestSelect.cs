/*
 * Lets the player choose an area of a chapter and see its quests. SetInputParam leaves the chapter
 * before the screen starts. Reset lists the areas, creates the wheel and selects the first;
 * CreateQuestScroll derives the buttons, description, scene and quests from selectedIndex. List
 * items fetch their content by index through SetStoryItem and SetQuestItem, so each list must be
 * assigned before its Create call.
 */
namespace Troupe.Client;

/// <summary>A chapter's areas on a wheel, and the quests of the one in the middle: those that are open, and the next locked one.</summary>
public class KvScreenAreaQuestSelect : KvDramScrollViewScrollBase
{
    private static readonly KvHandover<int> s_chapterId = new();

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast buttonScrollPrev, buttonScrollNext;
    [Set] public KvScrollList questScroll;
    [Set] public Sprite defaultStorySprite;
    [Set] public SceneObject tutorialPointerTarget;
    [Set] public Image chapterLogo;
    [Set] public Text areaDescription;
    [Set] public KvStoryScene scene;

    private int selectedIndex;

    /// <summary>As they are listed: the latest first.</summary>
    private List<KvMasterMainArea> masterAreas = [];
    private List<KvMasterMainQuest> masterQuests = [];

    public static KvScreenAreaQuestSelect? I { get; private set; }

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    public static void SetInputParam(int chapterId) => s_chapterId.Leave(chapterId);

    public static int GetInputParam() => s_chapterId.Peek();

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        InitScrollData();
        buttonScrollPrev.OnClickUp(SelectPrevScrollItem);
        buttonScrollNext.OnClickUp(SelectNextScrollItem);
        // Reset peeks at the chapter again, so switching back in also shows a chapter left in the
        // meantime.
        switchListItem.OnSwitchInStart = Reset;
        KvScreenProduceSelectGroup.PlayBgm(this);
        Reset();
        if (KvTutorialManager.IsInTutorial()) KvTutorialManager.I!.ShowFocusingPointer(tutorialPointerTarget, Vector3.UnitY);
    }

    protected override void OnFrame()
    {
        UpdateScrollView();
        var campaigns = KvAPICacheData.GetQuestCoefficientsCache();
        if (KvTutorialManager.IsInTutorial() || !campaigns.NeedToUpdate()) return;
        // The rows read their cost from this cache, so it is reset before they are built again.
        campaigns.ResetData();
        CreateQuestScroll();
    }

    protected override void OnDestroyed() => I = null;

    public void Reset()
    {
        int chapterId = GetInputParam();
        // An area is listed once at least one of its quests is released; Reverse then puts the
        // last of them at index 0.
        masterAreas =
        [
            .. Group.GetAreas().Where(area => area.chapterId == chapterId
                && Group.GetQuestsByAreaId((int)area.keyId).Any(Group.CheckQuestReleased)).Reverse(),
        ];
        chapterLogo.Sprite = Group.logoSprites.GetValueOrDefault(chapterId);
        chapterLogo.Enabled = chapterLogo.Sprite != null;
        scrollList.itemNumPerGroup = masterAreas.Count;
        scrollList.Create(0);
        // The wheel begins at its top again, whichever area was chosen before, and in whichever chapter.
        selectedIndex = 0;
        CreateQuestScroll();
    }

    public void SetSelectedStoryIndex(int index)
    {
        // Spares a rebuild of the quests for an unchanged index. Reset calls CreateQuestScroll
        // directly, since index 0 may then mean another area.
        if (index == selectedIndex) return;
        selectedIndex = index;
        CreateQuestScroll();
    }

    public void CreateQuestScroll()
    {
        buttonScrollPrev.Object.Active = selectedIndex > 0;
        buttonScrollNext.Object.Active = selectedIndex + 1 < masterAreas.Count;
        // Without areas both buttons are already hidden, and there is nothing to index.
        if (selectedIndex >= masterAreas.Count) return;
        var area = masterAreas[selectedIndex];
        var quests = Group.GetQuestsByAreaId((int)area.keyId);
        // With 10 quests of which 4 are released, Take(5) adds the locked fifth, and Reverse puts
        // it on top. With all 10 released, Take(11) just gives the 10. This counts released quests
        // rather than locating them, so it relies on their coming first in the list.
        masterQuests = [.. quests.Take(quests.Count(Group.CheckQuestReleased) + 1).Reverse()];
        areaDescription.Content = area.description;
        scene.Show(area, PictureOf(area));
        questScroll.itemNumPerGroup = masterQuests.Count;
        questScroll.Create(0);
    }

    public void SetStoryItem(int index, KvScreenAreaQuestSelectStoryListItem storyItem) =>
        storyItem.SetStory(masterAreas[index], PictureOf(masterAreas[index]));

    public void SetQuestItem(int index, KvScreenAreaQuestSelectQuestListItem questItem) => questItem.SetQuest(masterQuests[index]);

    private Sprite PictureOf(KvMasterMainArea area) => Group.areaSprites.GetValueOrDefault((int)area.keyId) ?? defaultStorySprite;
}
