namespace Troupe.Client;

/// <summary>One of the five cards of the deck, as a live needs it.</summary>
public class ZethRhythmCardParam
{
    public int sCardId, sCharacterId, sCardRarity, sCardElement;

    /// <summary>The idol's place on the stage.</summary>
    public int sAssetInBytesIndex;
    public int sRarityImageIndex, sFrameImageIndex;
    public int sSoloPerformanceIndex = -1, sSpecialPerformanceIndex = -1;

    /// <summary>The place in the deck's bonded pair, or -1.</summary>
    public int sKizunaIndex = -1;

    /// <summary>The card has a special performance; its costume can show it.</summary>
    public bool bHasSpPfm, bPlaySpPfm;

    /// <summary>0 to 100.</summary>
    public float fMotivation;
    public string pCardSkillName = "", pCardSkillDesc = "", pCardSpSkillName = "", pCardSpSkillDesc = "", pCardName = "", pCharaName = "";

    /// <summary>They may come after the live has begun.</summary>
    public Sprite? pCardSpriteLarge, pCardSpriteSmall;
    public string? pPerformVoiceCueName;
    public List<ZethRhythmSkillParam>? pSkillParamList, pSpSkillParamList;

    /// <summary>Seconds of the closing scene, by its number.</summary>
    public List<float>? pOutroWaitTimeList;
}
