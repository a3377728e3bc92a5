/*
 * Picks two sprites for a card from those set in the template: one by element for the colour, one
 * by rarity and changed state for the design. Load makes the object, and SetBg then fills both
 * images. The two choices are independent, so each can also be made alone.
 */
namespace Troupe.Client;

/// <summary>What lies behind the picture of a plain card: its element's colour and its rarity's design.</summary>
public class KvCommonCardBg : Component
{
    private const string s_TEMPLATE_PATH = "Template/CardCommonBg";

    [Set] public Image backgroundColor, BackgroundDesign;
    [Set] public Sprite designN, designNPlus, designR, designRPlus, physicalColorSprite, intelliColorSprite, mentalColorSprite;

    public static KvCommonCardBg Load(SceneObject pParent)
    {
        var bg = KvDef.LoadObjectTemplate<KvCommonCardBg>(s_TEMPLATE_PATH, pParent)!;
        bg.Object.LocalPosition = default;
        bg.Object.Scale = Vector3.One;
        return bg;
    }

    public void SetBg(KvMasterCard cardData, bool isChanged)
    {
        SetBackgroundColor(cardData);
        SetBackgroundDesign(cardData, isChanged);
    }

    /// <summary>
    /// An element outside the three assigns the present sprite again, so the colour stays as it
    /// was.
    /// </summary>
    public void SetBackgroundColor(KvMasterCard cardData) => backgroundColor.Sprite = (KvDef.eCHARATYPE)cardData.FindElement() switch
    {
        KvDef.eCHARATYPE.PHYSICAL => physicalColorSprite,
        KvDef.eCHARATYPE.MENTAL => mentalColorSprite,
        KvDef.eCHARATYPE.INTELLI => intelliColorSprite,
        _ => backgroundColor.Sprite,
    };

    /// <summary>Cards of the higher rarities have pictures of their own and change nothing.</summary>
    public void SetBackgroundDesign(KvMasterCard cardData, bool isChanged)
    {
        // A card that exists only in changed form gets the plus design even when isChanged is
        // false.
        bool isPlus = isChanged || cardData.IsChangeOnly();
        if (cardData.rarity == (int)KvDef.eRARITY.R) SetBackgroundDesignR(isPlus);
        else if (cardData.rarity == (int)KvDef.eRARITY.N) SetBackgroundDesignN(isPlus);
    }

    public void SetBackgroundDesignR(bool isPlus) => BackgroundDesign.Sprite = isPlus ? designRPlus : designR;

    public void SetBackgroundDesignN(bool isPlus) => BackgroundDesign.Sprite = isPlus ? designNPlus : designN;
}
