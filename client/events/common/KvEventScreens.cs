namespace Troupe.Client;

/// <summary>What the screens of events do alike.</summary>
public static class KvEventScreens
{
    private const string c_NOT_EXIST_VALUE_TEXT = "-";

    public static void PlayBgm(Component pScreen) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.EVENT, pScreen.Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0021_EVENT_01, true, 0, 0.3f);

    /// <summary>A dash for a number below 1.</summary>
    public static void ShowIfAny(this Text pText, int sValue)
    {
        if (sValue < 1) pText.Content = c_NOT_EXIST_VALUE_TEXT;
        else pText.ShowPlain(sValue);
    }

    /// <summary>An event's quests, its first episode first.</summary>
    public static List<KvMasterMarathonQuest> FindEpisodes(int sEventId) =>
        [.. KvMasterManager.GetMasterData<KvMasterMarathonQuest>().Values.Where(x => x.marathonId == sEventId).OrderBy(x => x.priority)];
}
