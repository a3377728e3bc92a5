using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What the idol's file and the screens behind it all do.</summary>
internal static class KvAlbumScreens
{
    public const float c_BGM_FADE = 0.3f;

    public static void BackToIdolFile(int sCharacterId)
    {
        KvScreenIdolFileGroup.SetSelectedCharacterId(sCharacterId);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.IDOL_FILE);
    }

    /// <param name="pTitle">A text's code, or the text itself.</param>
    public static KvUIScreenHeader LoadBars(SceneObject pParent, string pTitle, Action cbBack)
    {
        KvUIScreenTitle.Load(pParent, pTitle, cbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        return KvUIScreenHeader.Load(pParent, KvDef.eHEADER_TYPE.SHOP, null);
    }

    public static void PlayBgm(string pScreenName, KvAcbManager.eBGM_CUE_ID eCue = KvAcbManager.eBGM_CUE_ID.BGM0007_PROFILE) =>
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, pScreenName, eCue, true, 0, c_BGM_FADE);

    /// <summary>Lets a pooled cell show its entry now, and each one that it is moved on to.</summary>
    public static void Follow(this KvScrollItemFast pItem, Action<int> cbShow)
    {
        pItem.cb_OnItemIndexChanged += cbShow;
        cbShow(pItem.itemIndex);
    }
}
