using Kv.Work;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>A reported week, held against its plan and counted by the client's own rule.</summary>
internal sealed class WorkedWeek(KvResponseWorkStartReservedWeek plan, KvWorkPartAssignment worked, KvMasterQuestMotivaion rule)
{
    private int[] Works => worked.characterAssignedWorkTypes;

    public int Selected => worked.selectedCharacterIndex;

    /// <summary>The selected idol's.</summary>
    public int Work => Works[Selected];

    /// <summary>The slots of those who share the selected idol's work.</summary>
    public int[] Company => [.. Enumerable.Range(0, Works.Length).Where(slot => slot != Selected && Works[slot] == Work)];

    public IdolWorkResult Grade => IdolWorkResultDecider.Grade(rule, GainOf(Selected));

    /// <summary>The selected idol stands on a work, and the others as the plan has placed them.</summary>
    public bool IsPossible =>
        worked.weekNum == plan.weekNum && Works.Length == plan.feelings.Count && Selected >= 0 && Selected < Works.Length
        && Works.All(work => work >= 0 && work < plan.assignments.Count)
        && plan.assignments.Index().All(x => x.Item == Works.Where((work, slot) => work == x.Index && slot != Selected).Count());

    public int GainOf(int slot)
    {
        var feeling = plan.GetIdolFeeling(slot);
        bool isMatched = IdolMotivationGainer.IsMatchable(slot == Selected, feeling) && Works[slot] == plan.desiredWorkTypes[slot];
        return IdolMotivationGainer.Sum(rule, IdolMotivationGainer.Judge(isMatched, feeling, plan.isUpgrade && slot == Selected),
            Works.Count(work => work == Works[slot]));
    }
}
