namespace Troupe.Client;

/// <summary>Among whom the player chooses an idol, and who is told.</summary>
public class KvDialogUnitIdolSelectParameter
{
    public KvMasterUnit[] units = [];
    public KvMasterCharacter? selectedCharacter;

    /// <summary>Null for everybody.</summary>
    public KvMasterCharacter[]? selectableCharacters;

    public KvMasterCharacter[]? grayoutCharacters;
    public Action<KvMasterCharacter?>? onCharacterSelected;
    public Action? onCanceled;
}
