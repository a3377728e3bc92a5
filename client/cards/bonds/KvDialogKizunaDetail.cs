/*
 * Shows one bond with its level, its experience, both idols and their performances. Open leaves
 * the bond in a static handover and requests the dialog; OnCreated takes it into the instance, and
 * OnStarted fills the fields from it and from the master tables.
 */
namespace Troupe.Client;

/// <summary>How close a pair is, and the performances that this has opened and will open.</summary>
public class KvDialogKizunaDetail : Component
{
    private static readonly KvHandover<KvUserKizuna?> s_bond = new();

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast backButton;
    [Set] public Image kizunaCharaImage1, kizunaCharaImage2;
    [Set] public Text kizunaNameText, kizunaLevelText, kizunaExpText, kizunaCharaName1, kizunaCharaName2;
    [Set] public KvUIGauge kizunaExpGauge;
    [Set] public KvScrollList kizunaRewardList;

    private KvUserKizuna? bond;

    public static void Open(KvUserKizuna pKizuna)
    {
        // Must come before the request, because OnCreated takes the bond from here.
        s_bond.Leave(pKizuna);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_KIZUNA_DETAIL);
    }

    protected override void OnCreated() => bond = s_bond.Take();

    protected override void OnStarted()
    {
        backButton.OnClickUp(thisDialogComponent.CloseDialog);
        // The back button is wired above this check, so a dialog without a bond can still be
        // closed.
        if (bond is null) return;
        kizunaNameText.Content = KvMasterManager.GetMasterDataSingle<KvMasterCharacterFriendships>(bond.GetKizunaId())!.catchphrase;
        kizunaLevelText.Content = $"{bond.GetLevel()}/{bond.CalcMaxLevel()}";
        kizunaExpGauge.ShowExp(kizunaExpText, bond.CalcCurrentExp(), bond.CalcLevelUpExp());
        Show(bond.GetMstChara1()!, kizunaCharaImage1, kizunaCharaName1);
        Show(bond.GetMstChara2()!, kizunaCharaImage2, kizunaCharaName2);
        // Passes on the events whose characterFriendshipId is this bond's id. Each row compares
        // its event's level with the bond's: at bond level 5, an event of level 5 shows as
        // released and one of level 6 as locked.
        kizunaRewardList.Fill<KvDialogKizunaDetailItem, KvMasterCharacterFriendshipEvents>(
            [.. KvMasterManager.GetMasterData<KvMasterCharacterFriendshipEvents>()
                .Values.Where(x => x.characterFriendshipId == bond.GetKizunaId())],
            (row, performance) => row.SetKizunaData(performance, bond.GetLevel()));
    }

    private static void Show(KvMasterCharacter idol, Image picture, Text name)
    {
        idol.GetSpriteThumbnailNormal(picture.Expect(), false);
        name.Content = idol.name;
    }
}
