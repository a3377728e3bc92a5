/*
 * Keeps the state of the choice: the units with their members, the optional limits from the
 * parameter, and one selected character. Icons ask it whether a character is selected or
 * selectable, and send their taps to SelectCharacter, which stores the result and raises
 * OnCharacterSelected. Characters are compared by keyId, so two instances of the same character
 * count as one.
 */
namespace Troupe.Client;

/// <summary>Who may be chosen, and who is.</summary>
public class KvDialogUnitIdolSelectDomain
{
    private readonly KvUnitIdolSet[] unitSets;
    private readonly KvMasterCharacter[]? selectableCharacters, grayoutCharacters;
    private KvMasterCharacter? selectedCharacter;

    public KvDialogUnitIdolSelectDomain(KvDialogUnitIdolSelectParameter parameter)
    {
        unitSets = [.. parameter.units.Select(unit => new KvUnitIdolSet(unit))];
        selectableCharacters = parameter.selectableCharacters;
        grayoutCharacters = parameter.grayoutCharacters;
        // Comes after the fields above because the check reads them; no one can have subscribed to
        // the event yet.
        SelectCharacter(parameter.selectedCharacter);
    }

    public event Action<KvMasterCharacter?>? OnCharacterSelected;

    public IReadOnlyList<KvUnitIdolSet> UnitSets => unitSets;

    public KvMasterCharacter? GetSelectedCharacter() => selectedCharacter;

    /// <summary>Choosing one who may not be chosen chooses nobody.</summary>
    public void SelectCharacter(KvMasterCharacter? character)
    {
        selectedCharacter = IsCharacterSelectable(character) ? character : null;
        OnCharacterSelected?.Invoke(selectedCharacter);
    }

    public bool ContainsCharacter(KvMasterCharacter c) => unitSets.Any(set => Holds(set.Characters, c));

    /// <summary>
    /// Null passes, so that a choice can be cleared. A null list admits every member of the units,
    /// an empty one admits none.
    /// </summary>
    public bool IsCharacterSelectable(KvMasterCharacter? c) =>
        c is null || (ContainsCharacter(c) && (selectableCharacters is null || Holds(selectableCharacters, c)));

    public bool IsCharacterSelected(KvMasterCharacter? c) => c is not null && c.keyId == selectedCharacter?.keyId;

    public bool IsCharacterGrayout(KvMasterCharacter? c) => c is null || Holds(grayoutCharacters ?? [], c);

    private static bool Holds(KvMasterCharacter[] characters, KvMasterCharacter c) => characters.Any(other => other.keyId == c.keyId);
}
