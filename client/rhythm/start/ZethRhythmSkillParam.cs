namespace Troupe.Client;

/// <summary>What a performance adds at full charge.</summary>
public class ZethRhythmSkillParam
{
    public enum eSKILL_TYPE { SKILL_ADD_SCORE, SKILL_ADD_VOLTAGE }

    public eSKILL_TYPE eSkillType;
    public int sAddValue;

    /// <summary>The value when the card performs with its bonded partner.</summary>
    public int sAddValueKizuna;
}
