namespace Troupe.Client;

/// <summary>
/// A card: one collectible version of an idol, whose parameters grow with its level. What it looks up in other tables
/// is kept as long as the row lives.
/// </summary>
public class KvMasterCard : KvMasterData
{
    public const int c_ZORVI_WAY_CATEGORY_ID = 5;

    public int characterId;

    /// <summary>The card's title, shown before the idol's name.</summary>
    public string nickname = "";

    public int rarity, categoryId;
    public string description = "";

    /// <summary>The highest level before limit breaks.</summary>
    public int levelMax = 1;

    public int vocalMin, vocalMax, danceMin, danceMax, visualMin, visualMax;
    public int centerSkillId, subSkillId;
    public int soloPerformanceId = -1, spPerformanceId = -1;
    public int spLessonId;
    public int limitBreakingsMaxCount = 1, limitBreakingLevelUp = 1;
    public int soloPerformanceIndex, specialPerformanceIndex;

    private string characterName = "";
    private int mbrElement = -1, mbrAllCostumeNum = -1, mbrRelatedNormalLiveCostumeId;
    private int[]? mbrRelatedLiveCostumeIds;

    private int id => (int)keyId;

    // ---- names -------------------------------------------------------------------------------------------

    public string GetAdditionalStringToCardName(bool bIsChanged) => bIsChanged ? "+" : "";

    public string GetCharacterName(bool bIsChanged)
    {
        if (characterName.Length == 0) characterName = GetMasterCharacter().name;
        return characterName + GetAdditionalStringToCardName(bIsChanged);
    }

    public string GetFormattedName(bool bIsChanged) => nickname + Environment.NewLine + GetCharacterName(bIsChanged);

    public string GetFormattedOneLinedName(bool bIsChanged) => nickname + GetCharacterName(bIsChanged);

    public string[] GetSplitNames(bool bIsChanged) => [nickname, GetCharacterName(bIsChanged)];

    /// <summary>A title longer than the given length is cut; it keeps its closing bracket.</summary>
    public string[] GetSplitNames(int sMaxLength, bool bIsChanged)
    {
        string[] names = GetSplitNames(bIsChanged);
        if (nickname.Length > sMaxLength) names[0] = nickname[..(sMaxLength - 1)] + "…】";
        return names;
    }

    // ---- the idol ----------------------------------------------------------------------------------------

    public KvMasterCharacter GetMasterCharacter() => KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId];

    public int FindElement() => mbrElement == -1 ? mbrElement = GetMasterCharacter().element : mbrElement;

    // ---- levels and parameters ---------------------------------------------------------------------------

    /// <summary>The highest level after all limit breaks.</summary>
    public int CalcMaxLevel() => CalcMaxLevel(limitBreakingsMaxCount);

    /// <summary>The highest level after some limit breaks.</summary>
    public int CalcMaxLevel(int limitBreakingsCount) => levelMax + limitBreakingsCount * limitBreakingLevelUp;

    public int GetVocal(int level) => ParameterAt(level, vocalMin, vocalMax);

    public int GetDance(int level) => ParameterAt(level, danceMin, danceMax);

    public int GetVisual(int level) => ParameterAt(level, visualMin, visualMax);

    /// <summary>A straight line from the first level to <see cref="levelMax"/>, which goes on beyond it.</summary>
    private int ParameterAt(int level, int min, int max)
    {
        int steps = levelMax - KvDef.CardMinLevel;
        return steps == 0 ? min : min + (level - KvDef.CardMinLevel) * (max - min) / steps;
    }

    public bool HasFullSprite() => rarity > (int)KvDef.eRARITY.R;

    public bool HasLimitBreakItem()
    {
        foreach (var condition in KvMasterManager.GetMasterData<KvMasterLimitBreakingCondition>().Values)
            if (condition.cardCategoryId == categoryId && condition.rarity == rarity) return true;
        return false;
    }

    // ---- costumes ----------------------------------------------------------------------------------------

    /// <summary>The card exists in its changed form only.</summary>
    public bool IsChangeOnly()
    {
        if (mbrAllCostumeNum <= 0)
            mbrAllCostumeNum = KvMasterManager.GetMasterData<KvMasterCardCostume>().Values.Count(x => x.cardId == id);
        return mbrAllCostumeNum < 2;
    }

    public KvMasterCardCostume? GetDefaultCostume() => KvDef.GetCardCostumeFromMasterCard(
        this, IsChangeOnly() ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE);

    /// <summary>The live costumes that the card brings, in the table's order.</summary>
    public KvMasterCardCharacterLiveCostume[] FindRelatedLiveCostumes()
    {
        mbrRelatedLiveCostumeIds ??= [.. KvMasterManager.GetMasterData<KvMasterCardCharacterLiveCostume>().Values
            .Where(x => x.cardId == id).Select(x => (int)x.keyId)];
        return [.. mbrRelatedLiveCostumeIds.Select(x => KvMasterManager.GetMasterDataSingle<KvMasterCardCharacterLiveCostume>(x)!)];
    }

    public KvMasterCardCharacterLiveCostume? FindRelatedNormalLiveCostume()
    {
        if (mbrRelatedNormalLiveCostumeId == 0)
            mbrRelatedNormalLiveCostumeId = (int?)KvMasterManager.GetMasterData<KvMasterCardCharacterLiveCostume>().Values
                .FirstOrDefault(x => x.cardId == id && x.type == KvMasterCardCharacterLiveCostume.c_TYPE_NORMAL)?.keyId ?? -1;
        return mbrRelatedNormalLiveCostumeId == -1 ? null
            : KvMasterManager.GetMasterDataSingle<KvMasterCardCharacterLiveCostume>(mbrRelatedNormalLiveCostumeId);
    }

    /// <summary>The live costume is a normal one, and this card's own.</summary>
    public bool IsOwnNormalCostume(KvMasterCharacterLiveCostume pMasterCostume) =>
        pMasterCostume.IsNormalCostume() && FindRelatedNormalLiveCostume()?.characterLiveCostumeId == pMasterCostume.keyId;

    public bool IsNotMultipleLiveCostume() => FindRelatedLiveCostumes().Length < 2;

    public bool IsOwnLiveCostume(int sMasterCharacterLiveCostumeId) =>
        FindRelatedLiveCostumes().Any(x => x.characterLiveCostumeId == sMasterCharacterLiveCostumeId);

    // ---- special lessons ---------------------------------------------------------------------------------

    public List<KvMasterSpLessonMenus> GetSpLessonMenuList() =>
        [.. KvMasterManager.GetMasterData<KvMasterSpLessonMenus>().Values.Where(x => x.spLessonId == spLessonId)];

    public int SumAdditonalVocalValueSpLessons(int spLessonId) => SumLessons(spLessonId, KvDef.eSP_LESSON_TYPE.VOCAL);

    public int SumAdditonalDanceValueSpLessons(int spLessonId) => SumLessons(spLessonId, KvDef.eSP_LESSON_TYPE.DANCE);

    public int SumAdditonalVisualValueSpLessons(int spLessonId) => SumLessons(spLessonId, KvDef.eSP_LESSON_TYPE.VISUAL);

    private int SumLessons(int book, KvDef.eSP_LESSON_TYPE type) =>
        GetSpLessonMenuList().Where(x => x.spLessonId == book && x.GetLessonType() == (int)type).Sum(x => x.additionalValue);
}
