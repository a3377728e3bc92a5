namespace Troupe.Client;

/// <content>Single lines, their conditions, and what this machine remembers of the player's visits for them.</content>
public partial class KvScreenMyPageCutinSelectManager
{
    private const string c_LOCALDATA_NAME_SPACE = "MYPAGE_WORDS_CONDITION";
    private const string c_LAST_LOGIN_AT_KEY = "LAST_LOGIN_AT", c_LOGIN_COUNT_KEY = "LOGIN_COUNT";
    private const string c_LEFT_DAY_WORD_END_AT_KEY = "LEFT_DAY_WORD_END_AT";
    private const int c_LOGIN_COUNT_RESET_HOURS = 5, c_SECONDS_OF_DAY = 86_400;

    private static long LastLoginAt => KvLocalDataManager.Get(c_LAST_LOGIN_AT_KEY, -1L, c_LOCALDATA_NAME_SPACE);

    private static int LoginCount => KvLocalDataManager.Get(c_LOGIN_COUNT_KEY, 0, c_LOCALDATA_NAME_SPACE);

    /// <summary>Begins to count the day's visits anew if the last one was on another day; says whether it has.</summary>
    public bool TryResetLoginCount(long lCurrent)
    {
        static DateTime DayOf(long time) => KvDef.ConvertUnixTimeToLocalTime(time).AddHours(-c_LOGIN_COUNT_RESET_HOURS).Date;
        if (DayOf(LastLoginAt) == DayOf(lCurrent)) return false;
        Store(c_LOGIN_COUNT_KEY, 0);
        return true;
    }

    public void AddLoginCount() => Store(c_LOGIN_COUNT_KEY, LoginCount + 1);

    /// <summary>After the lines have been drawn: they ask how long ago the visit before this one was.</summary>
    public void SaveLastLoginAt() => Store(c_LAST_LOGIN_AT_KEY, KvDef.GetCurrentClientTime());

    /// <summary>A line that fits the moment.</summary>
    public KvScreenMyPageCutinGroup CreateSingleTalk(KvUserCard card) =>
        new(new KvScreenMyPageCutinData(card, CalcSingleSpeak(card, [])?.GetMasterWord(), 0));

    /// <summary>Draws one of her lines whose conditions hold, but none of the given ones; null when none is left.</summary>
    public KvMasterSpeaks? CalcSingleSpeak(KvUserCard card, List<int> pFilterSpeakIds)
    {
        var hers = MyDeskWords.Where(word => IsWordOf(card, word)).Select(word => (int)word.keyId).ToHashSet();
        var speaks = KvMasterManager.GetMasterData<KvMasterSpeaks>().Values.Where(speak => hers.Contains(speak.wordId)
            && IsValidNow(speak.startAt, speak.endAt) && Holds(speak.condition, card) && !pFilterSpeakIds.Contains((int)speak.keyId));
        return Draw([.. speaks], speak => speak.weight);
    }

    private static bool Holds(string conditionText, KvUserCard card)
    {
        var condition = new KvScreenMyPageSpeakCondition();
        if (conditionText.Length > 0) KvJson.Decode(conditionText, condition);
        var now = KvDef.ConvertUnixTimeToLocalTime(KvAPIManager.GetServerTime());
        int trust = KvUserData.GetUserCharacter(card.GetMasterCard().characterId)?.GetTrustLevel() ?? KvDef.MinTrustLevel;
        return condition.levelRange.Admits(trust)
            && condition.timeRange.hour.Admits(now.Hour)
            && condition.dateRange.month.Admits(now.Month) && condition.dateRange.day.Admits(now.Day)
            && (condition.leftDay.day == -1 || HasBeenAway(condition.leftDay.day))
            && LoginCount >= condition.loginCount.count;
    }

    /// <summary>Who comes back after so many days counts as just back for a whole day.</summary>
    private static bool HasBeenAway(int days)
    {
        long now = KvDef.GetCurrentClientTime();
        if (now < KvLocalDataManager.Get(c_LEFT_DAY_WORD_END_AT_KEY, -1L, c_LOCALDATA_NAME_SPACE)) return true;
        if (LastLoginAt < 0 || (now - LastLoginAt) / c_SECONDS_OF_DAY < days) return false;
        Store(c_LEFT_DAY_WORD_END_AT_KEY, now + c_SECONDS_OF_DAY);
        return true;
    }

    private static void Store<T>(string key, T value)
    {
        KvLocalDataManager.Set(key, value, c_LOCALDATA_NAME_SPACE);
        KvLocalDataManager.Save(c_LOCALDATA_NAME_SPACE);
    }
}
