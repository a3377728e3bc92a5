/*
 * Picks a random character when enabled, colours the card by the character's type and fills in the
 * profile. Texts and colours are set at once, while the two pictures arrive later through
 * callbacks. mbrCharacter ties these together: it tells a late callback whether its character is
 * still the one shown, and OnDisabled which sprites to unload.
 */
namespace Troupe.Client;

/// <summary>The card of an idol, another one each time it is shown.</summary>
public class KvScreenLoadingCharacterIntroduction : Component
{
    [Set] public Image characterImage, catchCopyImage, formerJobBackground, starDecoration;
    [Set] public Text characterName, characterNameRoman, affiliation, formerJob, birthday, bloodType, height, weight;

    /// <summary>Take the colours of the idol's type.</summary>
    [Set] public Image[] lineDecoration;
    [Set] public Text[] attributeTexts;
    public Sprite? physicalFormerJobSprite, mentalFormaerJobSprite, intelliFormerJobSprite;
    public Color physicalStarColor = Color.White, mentalStarColor = Color.White, intelliStarColor = Color.White;
    public Color physicalLineColor = Color.White, mentalLineColor = Color.White, intelliLineColor = Color.White;
    public Color physicalTextColor = Color.White, mentalTextColor = Color.White, intelliTextColor = Color.White;

    private KvMasterCharacter? mbrCharacter;

    protected override void OnEnabled() => SetCharacterData();

    protected override void OnDisabled() => mbrCharacter?.UnloadAllSprites(true);

    /// <summary>Chooses an idol and shows her.</summary>
    public void SetCharacterData()
    {
        // Both are switched off before new sprites are requested; Show switches each on again when
        // its sprite arrives.
        characterImage.Object.Active = catchCopyImage.Object.Active = false;
        // During the very first loading nobody is known yet, and there is no card.
        bool isKnown = KvMasterManager.HasMasterData<KvMasterCharacter>() && KvMasterManager.HasMasterData<KvMasterCharacterProfiles>()
            && KvMasterManager.HasMasterData<KvMasterUnit>() && KvMasterManager.GetMasterData<KvMasterCharacter>().Count > 0;
        // Also brings the parts back when the data has arrived since an earlier showing without a
        // card.
        foreach (var part in Object.Children) part.Active = isKnown;
        if (!isKnown) return;
        var characters = KvMasterManager.GetMasterData<KvMasterCharacter>();
        // The count was checked above, so there is an entry to pick. The same character may come
        // twice running.
        var character = mbrCharacter = characters.GetAt(Loop.Random.Next(characters.Count)).Value;
        void Show(Image image, Sprite? sprite)
        {
            // A sprite may come after the card has moved on. If A was chosen and then B, the
            // callback for A finds B in mbrCharacter and drops its picture, so B's texts never
            // stand beside it.
            if (image == null || sprite == null || mbrCharacter != character) return;
            image.Sprite = sprite;
            image.UseNativeSize();
            image.Object.Active = true;
        }
        character.GetSpriteStanding(sprite => Show(characterImage, sprite), true);
        character.GetSpriteCatchCopy(sprite => Show(catchCopyImage, sprite), true);
        // ShowType runs first, as an argument, and its result colours the initials in ShowProfile.
        ShowProfile(character, ShowType((KvDef.eCHARATYPE)character.element));
    }

    /// <summary>Returns the colour of the texts.</summary>
    private Color ShowType(KvDef.eCHARATYPE type)
    {
        var (job, star, line, text) = type switch
        {
            KvDef.eCHARATYPE.PHYSICAL => (physicalFormerJobSprite, physicalStarColor, physicalLineColor, physicalTextColor),
            KvDef.eCHARATYPE.MENTAL => (mentalFormaerJobSprite, mentalStarColor, mentalLineColor, mentalTextColor),
            KvDef.eCHARATYPE.INTELLI => (intelliFormerJobSprite, intelliStarColor, intelliLineColor, intelliTextColor),
            _ => (formerJobBackground.Sprite, starDecoration.Color, Color.White, Color.White),
        };
        formerJobBackground.Sprite = job;
        starDecoration.Color = star;
        foreach (var decoration in lineDecoration) decoration.Color = line;
        foreach (var label in attributeTexts) label.Color = text;
        return text;
    }

    private void ShowProfile(KvMasterCharacter character, Color color)
    {
        affiliation.Content = KvMasterManager.GetMasterData<KvMasterUnit>().GetValueOrDefault(character.unitId)?.name ?? "";
        // A character without a profile gets an empty one, so the lines below need no check of
        // their own.
        if (!KvMasterManager.GetMasterData<KvMasterCharacterProfiles>().TryGetValue((int)character.keyId, out var profile)) profile = new();
        string name = character.name, roman = character.nameRoman.ToUpperInvariant();
        // Only the first letter takes the type's colour, and the age follows in smaller print:
        // "Rin" becomes a coloured "R", then "in". An empty name is caught first, as cutting off
        // its first letter would throw.
        characterName.Content = name.Length == 0 ? ""
            : $"<color={color}>{name[..1]}</color>{name[1..]}<size=30>({profile.AgeWithoutUnit()})</size>";
        characterNameRoman.Content = roman.Length == 0 ? "" : $"<color={color}>{roman[..1]}</color>{roman[1..]}";
        height.Content = profile.height;
        weight.Content = profile.weight;
        birthday.Content = profile.birthday;
        formerJob.Content = profile.formerJob;
        bloodType.Content = profile.bloodType;
    }
}
