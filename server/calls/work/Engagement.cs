using Troupe.Client;

namespace Troupe.Server;

/// <summary>What the rules of work need to know of a run, be it a main quest's or an event's.</summary>
/// <param name="Cards">In the order of the deck.</param>
/// <param name="RewardTables">By grade, from GOOD on.</param>
internal sealed record Engagement(QuestRun Run, KvMasterQuest Quest, KvMasterQuestMotivaion Rule, List<KvResponseCard> Cards,
                                  int[] RewardTables);
