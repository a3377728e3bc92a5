/*
 * Fills one page from the unit whose place in KvScreenAssetDownload.masterUnit equals the item's
 * index. OnStarted picks unit, layout and members, requests the pictures and arranges the places.
 * Sprites may arrive before or after Arrange: the callbacks set picture, size, scale and
 * visibility, while Arrange sets position, order and colour, so neither undoes the other.
 */
namespace Troupe.Client;

/// <summary>A unit's page of the download screen: its logo and its members with their names.</summary>
public class KvScreenLoadingUnitItem : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public Image unitLogo, unitBackground;
    [Set] public List<Image> characterImages, characterNameImages;

    /// <summary>One for each unit; a unit beyond them shows the logo among its own pictures.</summary>
    public List<Sprite> unitLogoImages = [];

    /// <summary>One for each unit; units beyond them stand like the last.</summary>
    public List<UnitLayout> unitLayout = [];

    protected override void OnStarted()
    {
        var screen = KvScreenAssetDownload.I!;
        var unit = screen.masterUnit[thisItem.itemIndex];
        // With 3 layouts, the page at index 5 uses the one at index 2. At least one layout is
        // needed, or the index would be -1.
        var layout = unitLayout[Math.Min(thisItem.itemIndex, unitLayout.Count - 1)];
        if (thisItem.itemIndex < unitLogoImages.Count) ShowLogo(unitLogoImages[thisItem.itemIndex]);
        else unit.GetSpriteLogo(ShowLogo);
        // Keeps the screen's order by keyId, so members take their slots in that order; those
        // beyond the number of pictures are left out.
        var members = screen.masterCharacter.Where(character => character.unitId == unit.keyId).Take(characterImages.Count).ToArray();
        for (int i = 0; i < members.Length; i++) ShowMember(i, members[i], layout.scale);
        Arrange(layout);
    }

    private void ShowMember(int index, KvMasterCharacter member, float scale) => member.GetSpriteStanding(sprite =>
    {
        var image = characterImages[index];
        var plate = characterNameImages[index];
        // The page may be gone by the time the sprite arrives. Without a sprite, this leaves the
        // picture and name plate untouched.
        if (image == null || sprite == null) return;
        image.Sprite = sprite;
        image.UseNativeSize();
        // Multiplies the scale that the picture already has, so it must run only once for each
        // picture.
        image.Object.Scale *= scale;
        image.Object.Active = plate.Object.Active = true;
        plate.Get<KvScreenLoadingCharacterName>()!.SetCharacterData(member.name, member.nameKana);
    }, false);

    private void Arrange(UnitLayout layout)
    {
        unitBackground.Color = layout.backgroundColor;
        unitLogo.Object.LocalPosition = layout.logoPosition;
        // Covers the places of the layout, not the members present, so a layout must not have more
        // places than there are pictures and plates.
        for (int i = 0; i < layout.characterPositions.Count; i++)
        {
            var place = layout.characterPositions[i];
            var image = characterImages[i];
            var plate = characterNameImages[i];
            image.Object.LocalPosition = place.position;
            // A lower order gives a higher index: with 5 pictures, order 1 goes to index 4 and
            // order 5 to index 0.
            image.Object.Index = characterImages.Count - place.order;
            plate.Object.LocalPosition = place.namePosition;
            plate.Get<KvScreenLoadingCharacterName>()!.SetColor(layout.nameColor);
        }
    }

    private void ShowLogo(Sprite? sprite)
    {
        if (unitLogo == null || sprite == null) return;
        unitLogo.Sprite = sprite;
        unitLogo.UseNativeSize();
        unitLogo.Object.Active = true;
    }
}
