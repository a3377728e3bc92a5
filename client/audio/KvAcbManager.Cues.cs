namespace Troupe.Client;

/// <content>The music and the voices that the game names. A voice's value is its place in the speaker's sheet.</content>
public partial class KvAcbManager
{
    public enum eBGM_CUE_ID
    {
        NONE = -1, BGM0004_LOGBO, BGM0005_MYDESK_01, BGM0007_PROFILE, BGM0008_TRAININGMENU, BGM0013_GACHA_01,
        BGM0015_STORY, BGM0017_JOBSELECTION, BGM0018_JOBRESULT, BGM0019_SHOP, BGM0021_EVENT_01, BGM0024_JOBEND,
        BGM0026_GASHA_DRAW, UI_LOADAUDIENCE1, UI_LOADAUDIENCE2, BGM0027_EVENTLIVE, BGM9006_BACKSTAGE,
        BGM9008_PRODUCTION, SUGOROKU_TOP, SUGOROKU_FEVER, MAX
    }

    /// <summary>The music that the game ships with, by its place in the sheet.</summary>
    public enum eINITIAL_BGM_CUE_ID { NONE = -1, TITLE, ASSET_DOWNLOAD }

    public enum eSYSTEM_VOICE_CUE_ID
    {
        NONE = -1, SYSTEM01002_TITLEONSTAGE, SYSTEM02002_REQUEST_EVENT_TO_PRODUCE,
        SYSTEM02003_REQUEST_PROMOTION_TO_PRODUCE, SYSTEM02004_REQUEST_SALES_TO_PRODUCE,
        SYSTEM02005_REQUEST_MEETING_TO_PRODUCE, SYSTEM04001_GASHA_INITIAL_SCOUT, SYSTEM04008_GASHA_SCOUT_GENERAL,
        SYSTEM05001_LIMITBREAKING, SYSTEM07002_PROFILE_02, SYSTEM10001_LIVE_RESULT_NORMAL,
        SYSTEM10002_LIVE_RESULT_GOOD, SYSTEM10003_LIVE_RESULT_BEST, SYSTEM03003_MOTIVATION_MAX, SYSTEM05002,
        SYSTEM05003_DECK_SELECT, SYSTEM05004, SYSTEM08001_PRODUCE_SELECT
    }

    public enum eLIVE_VOICE_CUE_ID
    {
        NONE = -1, LIVE_01005, LIVE_03002, LIVE_03003, LIVE_03004, LIVE_02012, LIVE_01001, LIVE_01002, LIVE_01003, LIVE_01004
    }

    public enum eSUPPORTER_VOICE_CUE_ID
    {
        SUPPORTER_TITLE, SUPPORTER_TIELEONSTAGE, SUPPORTER_COMPANYNAME, SUPPORTER_LOGINBONUS,
        SUPPORTER_NEXTLOGINBONUS, SUPPORTER_SHOP, SUPPORTER_BIRTHDAY01, SUPPORTER_BIRTHDAY02, SUPPORTER_BIRTHDAY03,
        SUPPORTER_SUPPORT, SUPPORTER_MOVIE
    }

    public static readonly Dictionary<eBGM_CUE_ID, string> s_BGM_TABLE =
        Enumerable.Range(0, (int)eBGM_CUE_ID.MAX).ToDictionary(i => (eBGM_CUE_ID)i, i => (eBGM_CUE_ID)i switch
        {
            eBGM_CUE_ID.BGM0026_GASHA_DRAW => "bgm0026_gasha",
            var id => id.ToString().ToLowerInvariant(),
        });

    /// <summary>Empty for NONE.</summary>
    public static string GetBgmCueName(eBGM_CUE_ID eCueId) => s_BGM_TABLE.GetValueOrDefault(eCueId, "");

    /// <summary>A song's preview is named by the song's number; empty when the sheet has none.</summary>
    public static string GetSongCueName(KvAudioAcb pAudioAcb, int sSongId) =>
        pAudioAcb.cueNameList.Contains($"{sSongId}") ? $"{sSongId}" : "";

    /// <summary>The cue at a place of the sheet; empty beyond its end.</summary>
    public static string GetCueName(KvAudioAcb pAudioAcb, int sCueId) => pAudioAcb.cueNameList.ElementAtOrDefault(sCueId) ?? "";
}
