/*
 * Names the places where settings, last access times and progress marks are kept between sessions.
 * A value is found only under the same pair of namespace and key with which it was written, so
 * reader and writer must use the same constants. Changing one of these texts cuts players off from
 * what they have already stored, and reads then fall back to their defaults.
 */
namespace Troupe.Client;

/// <content>Namespaces and keys of the encrypted local store; the empty namespace is the default file.</content>
public static partial class KvDef
{
    public const string NamespaceAuth = "Auth";
    public const string KeyUserId = "UserId";
    public const string KeyClientId = "ClientId";
    public const string KeyUuid = "UUID";
    /// <summary>
    /// Its presence alone is the answer; IsRegisteredAdvertising asks for the key and does not read
    /// the value.
    /// </summary>
    public const string KeyAdvertising = "Advertising";
    public const string NamespaceLive = "LIVE";
    public const string NamespaceOutgame = "OUTGAME";
    public const string BgmVolume = "BGM_VOLUME";
    public const string SeVolume = "SE_VOLUME";
    public const string VoiceVolume = "VOICE_VOLUME";
    public const string NamespaceProduce = "PRODUCE";
    public const string KeyUnitId = "UNIT_ID";
    public const string KeyChapterName = "CHAPTER_NAME";
    public const string KeyEpisodeName = "EPISODE_NAME";
    public const string KeyNormalDeckIndex = "DECK_INDEX_NORMAL";
    public const string KeyEventDeckIndex = "DECK_INDEX_EVENT";
    public const string KeyMyDeskDeckIndex = "DECK_INDEX_MY_DESK";
    public const string KeyZorviLiveDeckIndex = "DECK_INDEX_ZORVI_LIVE";
    public const string KeyAnnounceLastAccessedTime = "ANNOUNCE_LAST_ACCESSED_TIME";
    /// <summary>
    /// Reads as 0 until it is first written, so a campaign with any start time above 0 then counts
    /// as new.
    /// </summary>
    public const string KeyCampaignLastAccessedTime = "CAMPAIGN_LAST_ACCESSED_TIME";
    public const string KeyGashaLastAccessedTime = "GASHA_LAST_ACCESSED_TIME";
    public const string KeyVoiceDramaStartAt = "VOICE_DRAMA_START_AT";
    /// <summary>
    /// Holds the client's time at the last update, not the time passed to UpdateItemPurchase.
    /// </summary>
    public const string KeyItemPurchaseUpdateAt = "ITEM_PURCHASE_UPDATE_AT";
    public const string KeyStaminaNotification = "STAMINA_NOTIFICATION";
    public const string KeyLpNotification = "LP_NOTIFICATION";
    public const string KeyOutworkNotification = "OUTWORK_COMPLETION_NOTIFICATION";
    public const string KeyRuleReadFlag = "HAVE_READ_RULE";
    /// <summary>
    /// Holds the text given to ClaimLivePlayingData, which compares it with the next live to decide
    /// whether the resume file may stay.
    /// </summary>
    public const string KeyLastLive = "LAST_LIVE";
    public const string NamespaceTutorial = "TUTORIAL";
    public const string KeyChapterId = "CHAPTER_ID";
    public const string KeyFirstScoutCardId = "FIRST_SCOUT_CARD_ID";
    public const string KeyFirstScoutCharacterId = "FIRST_SCOUT_CHARACTER_ID";
    public const string NamespaceStoryFile = "STORY_FILE";
    /// <summary>
    /// A key in NamespaceStoryFile, despite standing without the Key prefix; both Set and Save must
    /// name that namespace.
    /// </summary>
    public const string NewIdolMemory = "NEW_IDOL_MEMORY";
    public const string NamespaceMission = "MISSION";
    public const string KeyDailyLastAccess = "DAILY_LAST_ACCESS";
    public const string KeyWeeklyLastAccess = "WEEKLY_LAST_ACCESS";
    public const string KeyNormalLastAccess = "NORMAL_LAST_ACCESS";
    public const string KeyLimitedLastAccess = "LIMITED_LAST_ACCESS";
    public const string NamespaceMypageBatchFlags = "MYPAGE_NEW_BATCH_FLAGS";
    public const string KeyNewMedalAchieved = "NEW_MEDAL_ACHIEVED";
    public const string KeyNewMemorialAchieved = "NEW_MEMORIAL_ACHIEVED";
}
