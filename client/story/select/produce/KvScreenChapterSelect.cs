namespace Troupe.Client;

/// <summary>
/// The chapters on a wheel, the newest at the top, beside the picture of the one in the middle. During the tutorial's first scout
/// the same page chooses a unit.
/// </summary>
public class KvScreenChapterSelect : KvDramScrollViewScrollBase
{
    // In rows from the middle: a picture is whole up to the first distance, gone at the second, and left alone from the third.
    private const float c_LENGTH_START_FADE = 0.3f, c_LENGTH_END_FADE = 0.7f, c_LENGTH_LEAVE = 1.3f;

    private static readonly Vector3 c_UNIT_IMAGE_OFFSET = new(-15, 0, 0), c_SCROLL_LIST_OFFSET = new(-20, 0, 0),
        c_LESSON_IMAGE_OFFSET = new(30, 0, 0);

    /// <summary>Even rows have the first and odd rows the second, so that neighbours can cross-fade.</summary>
    [Set] public Image imageSelectedUnitA, imageSelectedUnitB;
    [Set] public KvButtonFast buttonScrollPrev, buttonScrollNext;
    [Set] public Text textDescription;
    [Set] public Sprite defaultLogoSprite;
    [Set] public KvStoryScene scene;
    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvScreenTutorialChapterSelect chapterSelectTutorialManager;

    private List<KvMasterMainChapter> masterChapters = [];

    public static KvScreenChapterSelect? I { get; private set; }

    /// <summary>The wheel stands still, so that a tap means what is in its middle.</summary>
    public bool IsAtRest => !isScrollMoving;

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    protected override void OnCreated()
    {
        I = this;
        switchListItem.OnSwitchInEnd += GuideOnce;
    }

    protected override void OnStarted()
    {
        masterChapters = Group.GetChaptersWhichHaveReleasedQuests();
        masterChapters.Reverse();
        buttonScrollNext.Object.Active = buttonScrollPrev.Object.Active = masterChapters.Count > 1;
        buttonScrollNext.OnClickUp(SelectNextScrollItem);
        buttonScrollPrev.OnClickUp(SelectPrevScrollItem);
        textDescription.Content = KvLocalizeManager.GetMessage(Group.IsFirstIdolScout()
            ? KvLocalizeCode.c_PRODUCE__PLEASE_SELECT_UNIT : KvLocalizeCode.c_PRODUCE__PREASE_SELECT_EPISODE)?.message ?? "";
        InitScrollData();
        scrollList.itemNumPerGroup = masterChapters.Count;
        scrollList.Create(0);
        if (FindFirstRow() is >= 0 and var row) SetScrollPosition(row);
        if (Group.IsFirstIdolScout()) Shift(c_UNIT_IMAGE_OFFSET);
        else if (Group.IsTutorialProduceSelect() && KvNotchedScreenJudger.IsNotchedScreen()) Shift(c_LESSON_IMAGE_OFFSET);
        KvScreenProduceSelectGroup.PlayBgm(this);
    }

    protected override void OnFrame() => UpdateScrollView();

    protected override void OnDestroyed()
    {
        KvLocalDataManager.Unload(KvDef.NamespaceProduce);
        I = null;
    }

    public void SetChapterItem(int sIndex, KvScreenChapterSelectListItem pItem) =>
        pItem.SetChapter(masterChapters[sIndex], Group.logoSprites.GetValueOrDefault((int)masterChapters[sIndex].keyId) ?? defaultLogoSprite);

    /// <summary>Each row calls this in every frame.</summary>
    public void SetUnitImage(int sIndex, float fLengthFromCenter)
    {
        var (own, other) = sIndex % 2 == 0 ? (imageSelectedUnitA, imageSelectedUnitB) : (imageSelectedUnitB, imageSelectedUnitA);
        bool isAtEnd = sIndex == 0 && isScrollTop || sIndex == masterChapters.Count - 1 && isScrollBottom;
        if (!isAtEnd && fLengthFromCenter >= c_LENGTH_LEAVE) return;
        var chapter = masterChapters[sIndex];
        own.Sprite = Group.unitSprites.GetValueOrDefault(Group.IsFirstIdolScout() ? chapter.unitId : (int)chapter.keyId);
        float alpha = isAtEnd ? 1 : (c_LENGTH_END_FADE - fLengthFromCenter) / (c_LENGTH_END_FADE - c_LENGTH_START_FADE);
        own.Color = own.Color.WithAlpha(Math.Clamp(alpha, 0, 1));
        if (isAtEnd) other.Color = other.Color.WithAlpha(0);
    }

    public void UpdateScroolViewArrows(int sIndex)
    {
        buttonScrollNext.Object.Active = sIndex + 1 < masterChapters.Count;
        buttonScrollPrev.Object.Active = sIndex > 0;
        var area = Group.GetAreas().FirstOrDefault(x => x.chapterId == masterChapters[sIndex].keyId);
        scene.Show(area, area is null ? null : Group.areaSprites.GetValueOrDefault((int)area.keyId));
    }

    private void GuideOnce()
    {
        switchListItem.OnSwitchInEnd -= GuideOnce;
        chapterSelectTutorialManager.TutorialCheck();
    }

    /// <summary>The chapter that was chosen last, or the one that its end has opened; at first the story's first; -1 for none.</summary>
    private int FindFirstRow()
    {
        if (masterChapters is not [.., var first] || Group.IsTutorialProduceSelect()) return -1;
        long id = Group.IsFirstIdolScout() ? first.keyId : KvLocalDataManager.Get(KvDef.KeyUnitId, (int)first.keyId, KvDef.NamespaceProduce);
        int row = masterChapters.FindIndex(chapter => chapter.keyId == id);
        bool isNextNew = row > 0 && CountCleared(row) == Group.GetQuestsByChapterId((int)id).Length && CountCleared(row - 1) == 0;
        return isNextNew ? row - 1 : row;
    }

    private int CountCleared(int row) => Group.GetClearedQuestIdsByChapterId((int)masterChapters[row].keyId).Count;

    /// <summary>Makes room for the tutorial's guide.</summary>
    private void Shift(Vector3 pictures)
    {
        imageSelectedUnitA.Object.Parent!.Parent!.LocalPosition += pictures;
        scrollList.Object.LocalPosition += c_SCROLL_LIST_OFFSET;
    }
}
