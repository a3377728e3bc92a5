/*
 * Holds what the server last told of one walker, and answers questions about her from that and
 * from master data. DataStore makes one object per character and feeds it through Update and
 * UpdateRewards, which replace old values rather than add to them. A change of fever is also
 * pushed to subscribers; other values have to be read again after an update.
 */
namespace Kv.Sugoroku.Birthday;

/// <summary>An idol who may walk the boards: her fever, her laps' rewards, and where she stands on each.</summary>
public sealed class AttendantCharacter(int characterId)
{
    public readonly record struct Progress(int MapId, int CurrentCellNumber);

    public const string FeverStartKey = "sugoroku_fever_point_to_be_fever", MaxFeverKey = "sugoroku_max_fever_point";

    private readonly Subject<bool> feverChanged = new();
    private Progress[] progresses = [];
    private int[] receivedRewardIds = [];

    public static int FeverStartAt => KvMasterManager.GetMasterDataConst()[FeverStartKey].GetValueToInt();

    public static int MaxFeverPoint => KvMasterManager.GetMasterDataConst()[MaxFeverKey].GetValueToInt();

    public int CharacterId => characterId;

    /// <summary>From 1; each lap raises it, as long as laps have rewards.</summary>
    public int CelebrationLevel { get; private set; } = 1;

    /// <summary>
    /// One above the number of rewards, as the level starts at 1 before any lap: three rewards give
    /// a highest level of 4, and none gives 1, which is then written as the highest from the start.
    /// </summary>
    public int CelebrationLevelMax => FindRewards().Count() + 1;

    /// <summary>The level as it is written: the highest is a word.</summary>
    public string CelebrationLevelText =>
        CelebrationLevel < CelebrationLevelMax ? $"{CelebrationLevel}" : KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MAX);

    public int FeverPoint { get; private set; }

    public bool IsFever { get; private set; }

    public Observable<bool> OnFeverChangedAsObservable() => feverChanged;

    public KvMasterCharacter FindMasterCharacter() => KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId];

    public IEnumerable<KvMasterBirthdaySugorokuCharacterReward> FindRewards() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuCharacterReward>().Values.Where(row => row.characterId == characterId);

    public bool IsReceived(KvMasterBirthdaySugorokuCharacterReward reward) => receivedRewardIds.Contains((int)reward.keyId);

    /// <summary>
    /// When she has no place on the board, progress is the default with zeros, so the result has to
    /// be checked first.
    /// </summary>
    public bool TryFindProgress(SugorokuMap map, out Progress progress)
    {
        int index = Array.FindIndex(progresses, one => one.MapId == map.MapId);
        progress = index < 0 ? default : progresses[index];
        return index >= 0;
    }

    /// <summary>Places and rewards stay as they are when the answer leaves them out.</summary>
    public void Update(KvResponseBirthdaySugorokuAttendantCharacter response)
    {
        // An answer about another character is passed over silently.
        if (response.characterId != characterId) return;
        // Kept before the overwrite, so that subscribers hear only of a real change and not of
        // each update.
        bool wasFever = IsFever;
        // With three rewards, no laps give level 1, two laps give 3, and five laps give Min(6, 4)
        // = 4.
        CelebrationLevel = Math.Min(response.lapsCount + 1, CelebrationLevelMax);
        FeverPoint = response.feverPoint;
        IsFever = response.inFever;
        // Subscribers run at this point: level, points and fever are already new, while places and
        // received rewards are still the old ones.
        if (IsFever != wasFever) feverChanged.OnNext(IsFever);
        if (response.maps is { } places) progresses = [.. places.Select(place => new Progress(place.mapId, place.cellNumber))];
        // Null keeps the old ids, but an empty list clears them.
        if (response.rewards is { } given) receivedRewardIds = [.. given.Select(reward => reward.rewardId)];
    }

    public void UpdateRewards(KvResponseBirthdayCharacterRewardsCharacter response)
    {
        if (response.characterId == characterId) receivedRewardIds = [.. response.rewards.Select(reward => reward.rewardId)];
    }
}
