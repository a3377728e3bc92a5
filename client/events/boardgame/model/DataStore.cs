/*
 * Keeps the boards and walkers of one event and routes each server answer to the object it
 * concerns. The constructor builds both arrays from master data, and they stay fixed; later
 * answers only change the objects inside, so references to a board or walker remain valid across
 * updates. Separately, the class remembers on the device who was last chosen for each board, under
 * a namespace that holds one event at a time.
 */
namespace Kv.Sugoroku.Birthday;

/// <summary>
/// The player's state in the running board game, as the server last told it; nothing is worked out here. An id that it does not hold
/// is an <see cref="InvalidOperationException"/>.
/// </summary>
public sealed class DataStore
{
    public const string LocalDataNameSpace = "BirthdayEvent", LocalDataEventIdKey = "eventId";
    public const string FeverCoefficientKey = "sugoroku_event_point_coefficient_in_fever", StaminaKey = "sugoroku_ap_consumed_to_roll_dice";

    private readonly SugorokuMap[] sugorokuMaps;
    private readonly AttendantCharacter[] attendantCharacters;

    /// <summary>Those whose birthdays are celebrated do not walk.</summary>
    public DataStore(KvResponseBirthdaySugorokuInfo response)
    {
        BirthdaySugorokuId = response.birthdaySugorokuId;
        Id = response.id;
        var maps = KvMasterManager.GetMasterData<KvMasterBirthdaySugoroku>()[BirthdaySugorokuId].FindMaps().ToList();
        sugorokuMaps = [.. maps.Select(map => new SugorokuMap((int)map.keyId))];
        // Everyone in the master table gets an object, met or not, because answers are matched by
        // id and an id without an object throws.
        attendantCharacters =
        [
            .. KvMasterManager.GetMasterData<KvMasterCharacter>().Keys.Except(maps.Select(map => map.characterId))
                .Select(id => new AttendantCharacter(id)),
        ];
        // Comes last, since Update looks up its targets in the two arrays filled above.
        Update(response);
    }

    public static float FeverCoefficient => KvMasterManager.GetMasterDataConst()[FeverCoefficientKey].GetValueToFloat();

    /// <summary>The AP that one roll costs.</summary>
    public static int StaminaRequired => KvMasterManager.GetMasterDataConst()[StaminaKey].GetValueToInt();

    public int BirthdaySugorokuId { get; }

    /// <summary>Of the player's own record.</summary>
    public int Id { get; }

    /// <summary>
    /// With nothing saved the id reads as 0, which does not match an event with a nonzero id.
    /// </summary>
    private bool IsRemembered => KvLocalDataManager.Get(LocalDataEventIdKey, 0, LocalDataNameSpace) == BirthdaySugorokuId;

    /// <summary>
    /// Only boards and characters named in the answer change. An unknown id throws midway, and what
    /// came before it stays updated.
    /// </summary>
    public void Update(KvResponseBirthdaySugorokuInfo response)
    {
        foreach (var map in response.maps) FindSugorokuMap(map.mapId).Update(map);
        foreach (var character in response.characters) FindAttendantCharacter(character.characterId).Update(character);
    }

    /// <summary>
    /// A roll touches one board and one walker, so the rest keep their state.
    /// </summary>
    public void Update(KvResponseBirthdaySugorokuRollDiceInfo response)
    {
        FindSugorokuMap(response.map.mapId).Update(response.map);
        FindAttendantCharacter(response.character.characterId).Update(response.character);
    }

    /// <summary>
    /// Replaces just the received reward ids; level, fever and places are left alone.
    /// </summary>
    public void UpdateAttendantCharacterRewards(KvResponseBirthdayCharacterRewards response)
    {
        foreach (var character in response.user.birthdaySugoroku.characters)
            FindAttendantCharacter(character.characterId).UpdateRewards(character);
    }

    /// <summary>
    /// The read-only wrapper keeps callers from casting back to the array and replacing its
    /// elements.
    /// </summary>
    public IEnumerable<AttendantCharacter> GetAttendantCharacters() => attendantCharacters.AsReadOnly();

    /// <summary>Those whom the player has met.</summary>
    public IEnumerable<AttendantCharacter> GetBelongedAttendantCharacters() =>
        attendantCharacters.Where(attendant => attendant.FindMasterCharacter().IsBelonged());

    public AttendantCharacter FindAttendantCharacter(int characterId) => attendantCharacters.First(one => one.CharacterId == characterId);

    /// <summary>
    /// Looks at all walkers, including those the player has not met.
    /// </summary>
    public bool HasAnyProgress(SugorokuMap map) => attendantCharacters.Any(attendant => attendant.TryFindProgress(map, out _));

    public IEnumerable<SugorokuMap> GetSugorokuMaps() => sugorokuMaps.AsReadOnly();

    public SugorokuMap FindSugorokuMap(int mapId) => sugorokuMaps.First(map => map.MapId == mapId);

    /// <summary>Who was last chosen for a board of this event, on this device.</summary>
    public bool TryGetLastAttendantCharacterId(SugorokuMap map, out int characterId)
    {
        // Zero stands for no choice, both when another event is remembered and when this board has
        // no entry yet.
        characterId = IsRemembered ? KvLocalDataManager.Get($"{map.MapId}", 0, LocalDataNameSpace) : 0;
        return characterId != 0;
    }

    /// <summary>What was remembered of another event is forgotten.</summary>
    public void SetLastAttendantCharacterId(SugorokuMap map, int characterId)
    {
        // The board keys do not carry the event id, so old entries would pass for this event's
        // once the id below is overwritten. If event 3 is remembered and event 4 runs, lookups
        // find nothing until the first choice, which wipes the old entries and writes 4.
        if (!IsRemembered) ClearLocalCache();
        KvLocalDataManager.Set(LocalDataEventIdKey, BirthdaySugorokuId, LocalDataNameSpace);
        KvLocalDataManager.Set($"{map.MapId}", characterId, LocalDataNameSpace);
        // Covers both values set above, so the event id and the choice are written out together.
        KvLocalDataManager.Save(LocalDataNameSpace);
    }

    /// <summary>
    /// Drops the remembered event id along with the choices for all boards.
    /// </summary>
    public static void ClearLocalCache()
    {
        KvLocalDataManager.DeleteAll(LocalDataNameSpace);
        KvLocalDataManager.Save(LocalDataNameSpace);
    }
}
