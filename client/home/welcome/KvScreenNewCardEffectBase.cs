/*
 * Fills what the entrances have in common from the card and its master character. KvScreenNewCard
 * calls InitializeUI right after creating the effect and before its clip is queued. The subclasses
 * run this version first and then add the common background or the sign.
 */
namespace Troupe.Client;

/// <summary>The entrance of one new card: her names in the colour of her element, the rarity, and her first words.</summary>
public abstract class KvScreenNewCardEffectBase : Component
{
    [Set] public SceneObject rarityIconParent;
    [Set] public Image characterImage;
    [Set] public Graphic charaNameBackground;
    [Set] public Text characterAnotherName, characterName, characterFurigana;
    [Set] public Text? firstScoutText;
    public Color physicalNameColor = Color.White, mentalNameColor = Color.White, intelliNameColor = Color.White;

    public virtual void InitializeUI(KvMasterCard pCard)
    {
        var character = pCard.GetMasterCharacter();
        // One colour serves the name's background, its outline and the nickname; an element
        // outside the three gives white.
        charaNameBackground.Color = characterName.OutlineColor = characterAnotherName.Color = (KvDef.eCHARATYPE)character.element switch
        {
            KvDef.eCHARATYPE.PHYSICAL => physicalNameColor,
            KvDef.eCHARATYPE.MENTAL => mentalNameColor,
            KvDef.eCHARATYPE.INTELLI => intelliNameColor,
            _ => Color.White,
        };
        characterAnotherName.Content = pCard.nickname;
        characterName.Content = character.name;
        characterFurigana.Content = character.nameRoman;
        KvRarityIcon.Load(rarityIconParent).SetCardData((int)pCard.keyId, 1, pCard.IsChangeOnly());
        pCard.GetDefaultCostume()?.GetSpriteFullScreen(characterImage.Expect(bNativeSize: true));
        if (firstScoutText == null) return;
        // Takes the first NEW_SCOUT entry that targets this character. Without one the text is
        // emptied, so no earlier content stays visible.
        firstScoutText.Content = KvMasterManager.GetMasterData<KvMasterWords>().Values
            .FirstOrDefault(x => x.EqualsScene(KvMasterWords.eSCENE.NEW_SCOUT) && x.targetId == character.keyId)?.GetText(13, true) ?? "";
    }
}
