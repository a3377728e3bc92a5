/*
 * Fills the slots of one unit and opens an idol's file when her slot is tapped. Init runs when the
 * unit's logo has arrived and only then requests the idols' icons, which missingIcons counts until
 * IsInitialized is true.
 */
namespace Troupe.Client;

/// <summary>A unit of the company: its logo and as many of its idols as there are slots. Each leads to her file.</summary>
public sealed class KvDramaOnStageUnitView : Component
{
    /// <summary>One idol's slot.</summary>
    public sealed class CharacterObject : Component
    {
        [Set] public Image icon;
        [Set] public Box iconBg;
        [Set] public Text idolName;
        [Set] public KvButtonFast button;
    }

    public Color grayColor = new(128 / 255f, 128 / 255f, 128 / 255f, 1);

    [Set] private Image unitLogoImage;
    [Set] private List<CharacterObject> characterObjects;

    /// <summary>
    /// It is also zero before Init, so the screen checks it together with the load count that
    /// covers the logos.
    /// </summary>
    private int missingIcons;

    public int CharacterObjectsCount => characterObjects.Count;

    public bool IsInitialized() => missingIcons == 0;

    public void Init(Sprite? unitLogo, IReadOnlyList<KvMasterCharacter> unitMembers)
    {
        unitLogoImage.Expect()(unitLogo);
        foreach (var (i, slot) in characterObjects.Index()) slot.Object.Active = i < unitMembers.Count;
        foreach (var (slot, idol) in characterObjects.Zip(unitMembers))
        {
            // Raised before the request, so that a callback that runs at once brings it back to
            // zero and not below.
            missingIcons++;
            idol.GetSpriteThumbnailNormal(slot.icon.Expect(cbThen: () => missingIcons--), false);
            slot.idolName.Content = idol.name;
            slot.button.OnClickDown(() => slot.icon.Color = slot.iconBg.Color = grayColor);
            // A press that slides off the button undoes the darkening.
            slot.button.OnMouseExitAfterClick(() => slot.icon.Color = slot.iconBg.Color = Color.White);
            slot.button.OnClickUp(() => OpenIdolFile(idol));
        }
    }

    private static void OpenIdolFile(KvMasterCharacter idol)
    {
        // The idol and the way back are stored statically, so they are set before the screen is
        // requested.
        KvScreenIdolFileGroup.SetSelectedCharacterId(idol.masterCharacterId);
        KvScreenIdolFileGroup.SetBackScreenType(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.IDOL_FILE);
    }
}
