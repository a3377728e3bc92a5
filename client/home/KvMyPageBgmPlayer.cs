namespace Troupe.Client;

/// <summary>The music of the home screen: the season's where there is one, else the usual. It is chosen once for each visit.</summary>
public class KvMyPageBgmPlayer
{
    private const float c_FADE_IN_TIME = 0.3f;

    private KvMasterMyDeskMusic? campaignMydekBgm;

    /// <summary>Chooses, and calls back when the music is loaded.</summary>
    public void Initialize(Action requestBgmCallback, string screenName)
    {
        if (!KvTutorialManager.IsInTutorial())
            campaignMydekBgm = KvMasterManager.GetMasterData<KvMasterMyDeskMusic>().Values.FirstOrDefault(music => music.IsPeriod());
        var type = campaignMydekBgm is null ? KvUIAudioPlayer.eBGM_TYPE.BGM : KvUIAudioPlayer.eBGM_TYPE.MYDESK;
        KvUIAudioPlayer.RequestBgm(type, requestBgmCallback, screenName);
    }

    public void PlayBGM() =>
        KvUIAudioPlayer.PlayBgm(campaignMydekBgm?.cueId ?? (int)KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0, c_FADE_IN_TIME);
}
