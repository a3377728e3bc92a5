/*
 * Shows one chapter on the wheel and leads from it to the story file, the area page or, at the
 * first scout, the unit's idols. On start the row asks KvScreenChapterSelect to fill it, which
 * calls back into SetChapter with the chapter of that index. Each frame then refreshes the
 * selection and reports the distance from the middle, from which the page fades the large
 * pictures. Both buttons check IsChosen before they act.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>A chapter on the wheel. Its buttons answer only while it rests in the middle.</summary>
public class KvScreenChapterSelectListItem : KvDramScrollViewItemBase
{
    [Set] public Image imageLogo;
    [Set] public KvButtonFast buttonGoToNext, buttonGoToStory;
    [Set] public Text textChapterName, textGoToNext;
    [Set] public KvProduceProgress progress;
    [Set] public List<SceneObject> hiddenObjectsAtFirstScout = [];

    /// <summary>What a row shows of its unit at the first scout, with some of the members' faces.</summary>
    [Set] public SceneObject unit;
    [Set] public Image unitLogo;
    [Set] public List<Image> faces = [];

    /// <summary>What only the row in the middle shows.</summary>
    [Set] public SceneObject actions;

    private KvMasterMainChapter chapter;
    private bool isSelected;

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    private int chapterId => (int)chapter.keyId;

    /// <summary>
    /// The selection was taken in the latest OnFrame, so the wheel's and the row's own movement are
    /// asked again at the moment of the tap.
    /// </summary>
    private bool IsChosen => isSelected && KvScreenChapterSelect.I!.IsAtRest && !item.IsMoved();

    protected override void OnStarted()
    {
        buttonGoToStory.OnClickUp(CbOnClickedStory);
        buttonGoToNext.OnClickUp(CbSelectChapter);
        // Sets the chapter field through SetChapter; the click handlers read it, so the row is
        // unusable before this call.
        KvScreenChapterSelect.I!.SetChapterItem(item.itemIndex, this);
        OnFrame();
    }

    protected override void OnFrame()
    {
        UpdateGUI();
        isSelected = actions.Active = imageSelected!.Object.Active;
        progress.imageStatus.Active = isSelected;
        // At 0.5 rows from the middle the page gives (0.7 - 0.5) / (0.7 - 0.3), an alpha of one
        // half, unless the row is an end at which the wheel has stopped.
        KvScreenChapterSelect.I!.SetUnitImage(item.itemIndex, mbrLengthFromCenter);
    }

    protected override void ItemCentered()
    {
        base.ItemCentered();
        KvScreenChapterSelect.I!.UpdateScroolViewArrows(item.itemIndex);
    }

    public void SetChapter(KvMasterMainChapter pMstChapter, Sprite pLogoSprite)
    {
        chapter = pMstChapter;
        imageLogo.Sprite = pLogoSprite;
        // The first scout returns early, so the progress display is not filled: the row stands for
        // a unit then.
        if (Group.IsFirstIdolScout())
        {
            foreach (var hidden in hiddenObjectsAtFirstScout) hidden.Active = false;
            textChapterName.Content = chapter.name;
            unit.Active = true;
            KvMasterManager.GetMasterDataSingle<KvMasterUnit>(chapter.unitId)?.GetSpriteLogo(unitLogo.Expect());
            var members = KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(idol => idol.unitId == chapter.unitId);
            // Zip stops at the shorter list: with 3 faces and 5 members the last two members are
            // left out, and with fewer members the spare faces keep what they had.
            foreach (var (face, idol) in faces.Zip(members)) idol.GetSpriteThumbnailNormal(face.Expect(), false);
            textGoToNext.Content = KvLocalizeManager.GetMessage(KvLocalizeCode.c_PRODUCE__GO_TO_IDOL_SELECT)?.message ?? "";
            return;
        }
        progress.Show(Group.GetQuestsByChapterId(chapterId).Length, Group.GetClearedQuestIdsByChapterId(chapterId).Count,
            Group.GetConditionMissionsByChapterId(chapterId));
    }

    public void CbOnClickedStory()
    {
        if (!IsChosen) return;
        // Receives a chapter's id, not a unit's.
        KvScreenProduceSelectGroup.SetInitUnitId(chapterId);
        KvScreenStoryGroup.SetInputParam(KvScreenStoryGroup.eSTORYTYPE.EPISODE, true, false, -1);
        KvScreenNormalStoryEpisodeSelect.SetChapterId(chapterId);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.STORY_FILE);
    }

    public void CbSelectChapter()
    {
        if (!IsChosen) return;
        if (Group.IsFirstIdolScout())
        {
            // Here it is the unit's id that goes on, since the next screen is about idols.
            KvScreenIdolFileGroup.SetSelectedUnitId(chapter.unitId);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.IDOL_FILE);
            return;
        }
        // The parameter goes in before the switch, so that the area page finds its chapter when it
        // opens.
        KvScreenAreaQuestSelect.SetInputParam(chapterId);
        KvScreenProduceSelectGroup.SetInitUnitId(chapterId);
        Group.SwitchScreen(KvScreenProduceSelectGroup.eSCREEN_INDEX.EPISODE_SELECT);
    }
}
