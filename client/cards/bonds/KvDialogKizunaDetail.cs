namespace Troupe.Client;

/// <summary>The performances that a pair releases, level by level. Whoever opens it fills it through <see cref="I"/>.</summary>
public class KvDialogKizunaDetail : Component
{
    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast backButton;
    [Set] public Image kizunaCharaImage1, kizunaCharaImage2;
    [Set] public Text kizunaCharaName1, kizunaCharaName2;
    [Set] public KvScrollList kizunaRewardList;

    public static KvDialogKizunaDetail? I { get; private set; }

    protected override void OnCreated()
    {
        I = this;
        backButton.OnClickUp(thisDialogComponent.CloseDialog);
    }

    protected override void OnDestroyed() => I = null;

    public void SetShowKizunaData(int sFriendshipID, KvMasterCharacter pCharacter1, KvMasterCharacter pCharacter2)
    {
        pCharacter1.GetSpriteThumbnailNormal(kizunaCharaImage1.Expect(), false);
        pCharacter2.GetSpriteThumbnailNormal(kizunaCharaImage2.Expect(), false);
        (kizunaCharaName1.Content, kizunaCharaName2.Content) = (pCharacter1.name, pCharacter2.name);
        kizunaRewardList.Fill<KvDialogKizunaDetailItem, KvMasterCharacterFriendshipEvents>(
            [.. KvMasterManager.GetMasterData<KvMasterCharacterFriendshipEvents>()
                .Values.Where(x => x.characterFriendshipId == sFriendshipID)],
            (row, performance) => row.SetKizunaData(performance));
    }
}
