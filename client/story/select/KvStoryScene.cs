namespace Troupe.Client;

/// <summary>Behind a page: the place where its story plays, and one of the idols who play it.</summary>
public class KvStoryScene : Component
{
    [Set] public Image place;

    /// <summary>Left out where the page has a picture of the whole unit.</summary>
    [Set] public Image? idol;

    /// <summary>Before a page of the story group.</summary>
    public void Show(KvMasterMainArea? pArea) => Show(pArea, pArea is null ? null : KvScreenStoryGroup.I?.GetPooledSprite(pArea.imagePath));

    /// <summary>The unit's members take turns in the areas of their chapter.</summary>
    public void Show(KvMasterMainArea? pArea, Sprite? pPicture)
    {
        place.Sprite = pPicture;
        place.Enabled = pPicture != null;
        if (idol == null || pArea is null) return;
        int unitId = KvMasterManager.GetMasterData<KvMasterMainChapter>()[pArea.chapterId].unitId;
        var members = KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(x => x.unitId == unitId).ToList();
        if (members.Count > 0) members[(int)pArea.keyId % members.Count].GetSpriteStandingSmile(idol.Expect(), false);
    }
}
