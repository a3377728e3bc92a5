namespace Troupe.Client;

/// <summary>One kind of kept answers.</summary>
public abstract class KvAPICacheTableBase;

/// <summary>The password of the master files. It stays in memory and is never shown.</summary>
public class KvAPICacheResourcep : KvAPICacheTableBase
{
    public string p = "";
}

/// <summary>Whom the current agency live recommends, and the song of its daily mission.</summary>
public class KvAPICacheZorviLive : KvAPICacheTableBase
{
    private readonly List<int> mbrZorviLiveRecommendCharaIds = [];
    private int assignedSongId;

    public void Store(KvResponseZorviLiveData pLive)
    {
        SetZorviLiveConditions(pLive.recommendedCharacterSet.characterIds);
        SetAssignedSong(pLive.dailyMissionSong.songId);
    }

    public void SetZorviLiveConditions(List<int> pCharaIds)
    {
        mbrZorviLiveRecommendCharaIds.Clear();
        mbrZorviLiveRecommendCharaIds.AddRange(pCharaIds);
    }

    public int GetZorviLiveRecommendCharaNum() => mbrZorviLiveRecommendCharaIds.Count;

    public void SetAssignedSong(int songId) => assignedSongId = songId;

    public int GetAssignedSong() => assignedSongId;

    public KvDef.eZORVI_LIVE_CONDITION GetConditionByCharaID(int sCharaId) =>
        mbrZorviLiveRecommendCharaIds.Contains(sCharaId) ? KvDef.eZORVI_LIVE_CONDITION.GOOD : KvDef.eZORVI_LIVE_CONDITION.NONE;
}

/// <summary>The marathon events.</summary>
public class KvAPICacheMarathon : KvAPICacheTableBase
{
    private readonly List<KvResponseMarathonData> mbrMarathonsList = [];

    public bool Cached() => mbrMarathonsList.Count > 0;

    public void SetMarathonsData(List<KvResponseMarathonData> pMarathons)
    {
        mbrMarathonsList.Clear();
        mbrMarathonsList.AddRange(pMarathons);
    }

    public KvResponseMarathonData? SearchMarathonData(int id) => mbrMarathonsList.Find(x => x.id == id);

    /// <summary>The events that can be opened: they are being held, or their results are shown.</summary>
    public List<KvResponseMarathonData> SearchLatestMarathonData() =>
        mbrMarathonsList.FindAll(x => KvDef.CheckAccessibleMarathonEvent(x.id));

    /// <summary>The events that are being held.</summary>
    public List<KvResponseMarathonData> FindHoldingMarathonData() => mbrMarathonsList.FindAll(x => KvDef.CheckHoldingMarathonEvent(x.id));
}

/// <summary>The main quests that the player has cleared.</summary>
public class KvAPICacheQuests : KvAPICacheTableBase
{
    private KvResponseMainQuests? mbrQuests;

    public void SetQuests(KvResponseMainQuests pQuests) => mbrQuests = pQuests;

    public KvResponseMainQuests? GetQuests() => mbrQuests;

    /// <summary>Calls back once the quests are here: inside the call where they are, else after the server has told them.</summary>
    public void FetchIfMissing(Action cbDone)
    {
        if (mbrQuests is not null) cbDone();
        else KvAPIManager.ReqAPI<KvResponseMainQuests>(KvAPIDef.eAPITYPE.QUESTS, quests =>
        {
            SetQuests(quests);
            cbDone();
        });
    }

    public void ClearQuests() => mbrQuests = null;

    /// <summary>Adds what a live has cleared; -1 stands for no quest. Before the first answer there is nothing to add to.</summary>
    public void AddIds(int sClearedId, List<int>? pClearedConditionMissionIds)
    {
        if (mbrQuests is null) return;
        var quest = mbrQuests.quest;
        if (sClearedId != -1 && !quest.clearedIds.Contains(sClearedId)) quest.clearedIds.Add(sClearedId);
        foreach (int id in pClearedConditionMissionIds ?? [])
            if (!quest.clearedConditionMissionIds.Contains(id)) quest.clearedConditionMissionIds.Add(id);
    }
}

/// <summary>Login bonuses that the home screen has still to show.</summary>
public class KvAPICacheLoginBonus : KvAPICacheTableBase
{
    private readonly List<KvResponseLoginBonuses> mbrLoginBonuses = [];

    public void AddData(List<KvResponseLoginBonuses> pBonuses) => mbrLoginBonuses.AddRange(pBonuses);

    /// <summary>The list itself.</summary>
    public List<KvResponseLoginBonuses> GetData() => mbrLoginBonuses;

    public void ClearData() => mbrLoginBonuses.Clear();
}
