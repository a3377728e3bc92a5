namespace Troupe.Client;

/// <summary>What a live leaves for its result: what was played and how, and where the player goes afterwards.</summary>
/// <param name="QuestId">Only of a quest's live.</param>
/// <param name="MarathonId">Only of an event's live.</param>
/// <param name="GoOn">After the last page. There is no other way out of the result.</param>
public record KvFinishedLive(KvRhythmResultLiveParams Live, KvRhythmResultParams Played, int QuestId, int MarathonId, Action GoOn);
