/*
 * Pairs a unit with the characters whose unitId equals its keyId, gathered once at construction.
 */
namespace Troupe.Client;

/// <summary>A unit and its members.</summary>
public class KvUnitIdolSet(KvMasterUnit unit)
{
    public KvMasterUnit Unit => unit;

    public KvMasterCharacter[] Characters { get; } =
        [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(character => character.unitId == unit.keyId)];
}
