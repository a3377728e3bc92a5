namespace Troupe.Client;

/// <summary>An idol in a role. Lists of these are in the order of the roles.</summary>
public sealed record KvDramaOnStageCastingData(KvMasterCharacter character, KvMasterDramaOnStageCast cast)
{
    /// <summary>From the ids of an answer.</summary>
    public static KvDramaOnStageCastingData Of(int characterId, int castId) =>
        new(KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId],
            KvMasterManager.GetMasterData<KvMasterDramaOnStageCast>()[castId]);
}
