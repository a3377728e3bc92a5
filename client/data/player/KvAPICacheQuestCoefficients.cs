using System.Globalization;

namespace Troupe.Client;

/// <summary>
/// Campaigns that change what main quests cost. One for all quests wins over one for a single quest, but counts only when no
/// other campaign begins earlier. Of several for the same quest the last one counts.
/// </summary>
public class KvAPICacheQuestCoefficients : KvAPICacheTableBase
{
    public const string c_MAIN_ALL = "Main::All";
    public const string c_MAIN_CHAPTER = "Main::Chapter";
    public const string c_MAIN_AREA = "Main::Area";
    public const string c_MAIN_QUEST = "Main::Quest";
    public const string c_DATE_FORMAT = "M/d  H:mm";

    private KvResponseQuestCoefficients? mbrQuestCoefficients;
    private KvResponseQuestCoefficient? mbrQuestCoefficientAll;
    private readonly Dictionary<int, KvResponseQuestCoefficient> mbrTargetQuestSets = [];
    private long mbrMinStartAt = -1, mbrMinEndAt = -1;

    private KvResponseQuestCoefficient[] Kept => mbrQuestCoefficients?.questCoefficients ?? [];

    /// <summary>Keeps the campaigns that have not ended.</summary>
    public void SetData(KvResponseQuestCoefficients? pResponse)
    {
        ClearData();
        if (pResponse is null) return;
        mbrQuestCoefficients = pResponse;
        long now = KvDef.GetCurrentClientTime();
        pResponse.questCoefficients = [.. pResponse.questCoefficients.Where(x => x.endAt >= now)];
        if (Kept.Length == 0) return;

        long earliest = Kept.Min(x => x.startAt);
        mbrQuestCoefficientAll = Kept.FirstOrDefault(x => x.targetType == c_MAIN_ALL && x.startAt == earliest);
        foreach (var coefficient in Kept)
            foreach (int quest in FindTargets(coefficient)) mbrTargetQuestSets[quest] = coefficient;
    }

    private static IEnumerable<int> FindTargets(KvResponseQuestCoefficient coefficient)
    {
        int target = coefficient.targetId;
        var areas = KvMasterManager.GetMasterData<KvMasterMainArea>();
        Func<KvMasterMainQuest, bool>? isTarget = coefficient.targetType switch
        {
            c_MAIN_CHAPTER => x => areas.TryGetValue(x.areaId, out var area) && area.chapterId == target,
            c_MAIN_AREA => x => x.areaId == target,
            c_MAIN_QUEST => x => x.keyId == target,
            _ => null,
        };
        return isTarget is null ? [] : KvMasterManager.GetMasterData<KvMasterMainQuest>().Values.Where(isTarget).Select(x => (int)x.keyId);
    }

    /// <summary>Drops what has ended and chooses anew.</summary>
    public void ResetData() => SetData(mbrQuestCoefficients);

    public void ClearData()
    {
        mbrQuestCoefficients = null;
        mbrQuestCoefficientAll = null;
        mbrTargetQuestSets.Clear();
        mbrMinStartAt = mbrMinEndAt = -1;
    }

    public KvResponseQuestCoefficients? GetData() => mbrQuestCoefficients;

    /// <summary>What a quest costs now; false when that is its usual price.</summary>
    public bool ApplyCoefficient(KvMasterMainQuest pQuest, out int appliedAP)
    {
        var coefficient = mbrQuestCoefficientAll?.ValidateTerm() == true ? mbrQuestCoefficientAll
            : mbrTargetQuestSets.GetValueOrDefault((int)pQuest.keyId) is { } own && own.ValidateTerm() ? own : null;
        appliedAP = coefficient is null ? pQuest.ap : (int)MathF.Floor(coefficient.apCoefficient * pQuest.ap);
        return coefficient is not null;
    }

    // ---- the running campaign ----------------------------------------------------------------------------

    public KvResponseQuestCoefficient? FindCurrentCoefficientData() => Array.Find(Kept, x => x.ValidateTerm());

    public bool IsCoefficientCurrentlyAvailable() => FindCurrentCoefficientData() is not null;

    /// <summary>0 when there is none.</summary>
    public int GetCurrentCoefficientId() => FindCurrentCoefficientData()?.id ?? 0;

    public float GetCurrentCoefficientValue() => FindCurrentCoefficientData()?.apCoefficient ?? 1;

    /// <summary>"1/2" for half the price; empty without a campaign.</summary>
    public string GetCurrentFractionString() => FindCurrentCoefficientData() is { } current
        ? "1/" + (1 / current.apCoefficient).ToString(CultureInfo.InvariantCulture) : "";

    public string GetCurrentEndAtString() => FindCurrentCoefficientData() is { } current
        ? KvDef.ConvertUnixTimeToLocalTime(current.endAt).ToString(c_DATE_FORMAT, CultureInfo.InvariantCulture) : "";

    // ---- when something changes --------------------------------------------------------------------------

    /// <summary>A campaign has begun or ended, so that <see cref="ResetData"/> is due.</summary>
    public bool NeedToUpdate()
    {
        long now = KvDef.GetCurrentClientTime(), start = GetMininumStartAt(), end = GetMininumEndAt();
        return start > 0 && now >= start || end > 0 && now >= end;
    }

    /// <summary>When the next campaign begins; 0 when none is to come, -1 when there is none at all.</summary>
    public long GetMininumStartAt()
    {
        if (mbrQuestCoefficients is null) return 0;
        if (mbrMinStartAt != -1 || Kept.Length == 0) return mbrMinStartAt;
        return mbrMinStartAt = Kept.Select(x => x.startAt).Where(x => x > KvDef.GetCurrentClientTime()).DefaultIfEmpty().Min();
    }

    /// <summary>When the first campaign ends; -1 when there is none.</summary>
    public long GetMininumEndAt()
    {
        if (mbrQuestCoefficients is null) return 0;
        if (mbrMinEndAt != -1 || Kept.Length == 0) return mbrMinEndAt;
        return mbrMinEndAt = Kept.Min(x => x.endAt);
    }
}
