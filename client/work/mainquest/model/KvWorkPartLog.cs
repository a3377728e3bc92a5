namespace Troupe.Client;

/// <summary>Who worked where in each week: what the server replays.</summary>
public class KvWorkPartLog
{
    [Set] private KvWorkPartAssignment[] mbrAssignments = [];

    private KvWorkPartQuestModel mbrQuestModel;

    public void Initialize(KvWorkPartQuestModel pQuestModel)
    {
        mbrQuestModel = pQuestModel;
        mbrAssignments = [.. Enumerable.Range(1, pQuestModel.GetMstQuest().weeksCount).Select(week =>
            new KvWorkPartAssignment { weekNum = week, characterAssignedWorkTypes = new int[KvScreenWorkGroup.c_IDOL_NUM] })];
    }

    public void Reload(KvWorkPartQuestModel pQuestModel) => mbrQuestModel = pQuestModel;

    /// <summary>Notes the present week; every idol has a work by now.</summary>
    public void UpdateLog(KvWorkPartIdolModel[] pIdolModels)
    {
        var week = mbrAssignments[mbrQuestModel.CalcWeekNumber() - 1];
        week.selectedCharacterIndex = Array.FindIndex(pIdolModels, idol => idol.GetIsSelected());
        week.characterAssignedWorkTypes = Array.ConvertAll(pIdolModels, idol => idol.GetAssignedWorkModel()!.GetIndex());
    }

    /// <summary>The weeks up to and with the present one.</summary>
    public List<KvWorkPartAssignment> CreateAssignments() => [.. mbrAssignments.Take(mbrQuestModel.CalcWeekNumber())];

    public bool Validate() => mbrAssignments.Index()
        .All(x => x.Item.weekNum == x.Index + 1 && x.Item.characterAssignedWorkTypes.Length == KvScreenWorkGroup.c_IDOL_NUM);
}
