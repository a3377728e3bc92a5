using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>What the board game's screens have in common.</summary>
public static class KvSugorokuScreens
{
    public const float MusicFade = 0.3f;

    /// <summary>The music that plays now goes on there.</summary>
    /// <param name="mapId">Whose tab is open; 0 for the first.</param>
    public static void OpenRewardList(KvScreenDef.eSCREENPATHTYPE back, DataStore dataStore, int mapId)
    {
        KvScreenBirthdaySugorokuRewardList.SetInputParam(back, KvUIAudioPlayer.GetCurrentBgmType(),
            (KvAcbManager.eBGM_CUE_ID)KvUIAudioPlayer.GetCurrentBgmCueId(), dataStore, mapId);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_REWARD_LIST);
    }

    /// <summary>A face that is only looked at.</summary>
    public static void ShowPlainly(this KvChibiCharaFaceIcon icon)
    {
        icon.SetGrayout(false);
        icon.SetInteractable(false);
        icon.SetSelectedMaskVisible(false);
        icon.SetUsingMaskVisible(false);
        icon.SetChibiCharaVisibleAsSilhouette(false);
    }
}
