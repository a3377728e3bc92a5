/*
 * Shows the skill panels of the performers and turns their skills into score and voltage.
 * ShowPfInfo does both at once for a single performer. For a bonded pair the work is split:
 * ShowPfInfoKizuna only shows the two panels, and AddKizunaSkillValue adds the points of both
 * cards in one go. Both ways end in AddSkillValueToModel, which writes to the model of
 * ZethRhythmManager, so the manager must exist by then.
 */
namespace Troupe.Client;

/// <content>The performers' skills. How far the player charged a performance is their rate.</content>
public partial class ZrSelectCard
{
    private const float c_fQteRate = 100;

    public void HidePfInfo() => pPfSkillInfo.Active = pPfSkillInfoKizuna.Active = false;

    /// <summary>Shows what one performer adds, and adds it.</summary>
    public void ShowPfInfo(ZethRhythmCardParam pCardParam, float fQteValue)
    {
        HidePfInfo();
        if (bSpPerformance) m_pSkillInfo.Show(pCardParam.pCardSpriteSmall, pCardParam.pCardSpSkillName, pCardParam.pCardSpSkillDesc);
        else m_pSkillInfo.Show(pCardParam.pCardSpriteSmall, pCardParam.pCardSkillName, pCardParam.pCardSkillDesc);
        pPfSkillInfo.Active = true;
        _KickAnim(pPfSkillInfo, "pf_skill_info_new_anm");
        AddSkillValueToModel(fQteValue / c_fQteRate,
            bSpPerformance ? pCardParam.pSpSkillParamList : pCardParam.pSkillParamList, null, false);
        Note(fQteValue);
    }

    /// <summary>Shows a bonded pair when its performance begins.</summary>
    public void ShowPfInfoKizuna(ZethRhythmCardParam pCardParamA, ZethRhythmCardParam pCardParamB, float fQteValue)
    {
        HidePfInfo();
        m_pSkillInfoKizuna[0].Show(pCardParamA.pCardSpriteSmall, pCardParamA.pCardSkillName, pCardParamA.pCardSkillDesc);
        m_pSkillInfoKizuna[1].Show(pCardParamB.pCardSpriteSmall, pCardParamB.pCardSkillName, pCardParamB.pCardSkillDesc);
        pPfSkillInfoKizuna.Active = true;
        _KickAnim(pPfSkillInfoKizuna, "pf_skill_info_kizuna_new_anm");
    }

    public void AddKizunaSkillValue(ZethRhythmCardParam pCardParamA, ZethRhythmCardParam pCardParamB, float fQteValue)
    {
        AddSkillValueToModel(fQteValue / c_fQteRate, pCardParamA.pSkillParamList, pCardParamB.pSkillParamList, true);
        Note(fQteValue);
    }

    /// <summary>
    /// The cast drops the fraction: a charge of 87.9 is listed as 87, while the points are reckoned
    /// with 87.9.
    /// </summary>
    private static void Note(float fQteValue) => ZethRhythmManager.I!.pTheModel.pQteValueList.Add((int)fQteValue);

    /// <summary>Adds the skills of both lists at a rate, in whole points.</summary>
    public void AddSkillValueToModel(float fQteValue, List<ZethRhythmSkillParam>? pSkillParamListA,
        List<ZethRhythmSkillParam>? pSkillParamListB, bool bKizuna)
    {
        int score = 0, voltage = 0;
        foreach (var skill in (pSkillParamListA ?? []).Concat(pSkillParamListB ?? []))
        {
            int value = bKizuna ? skill.sAddValueKizuna : skill.sAddValue;
            if (skill.eSkillType == ZethRhythmSkillParam.eSKILL_TYPE.SKILL_ADD_SCORE) score += value;
            else voltage += value;
        }
        var model = ZethRhythmManager.I!.pTheModel;
        // Rounds up once, after summing. Skills of 101 and 51 at a charge of 50 give 152 * 0.5 =
        // 76; rounding each by itself would give 51 + 26 = 77.
        int gain = (int)MathF.Ceiling(score * fQteValue);
        model.sTotalScore += gain;
        // The gain is part of the total already; here it is also kept apart as bonus.
        model.sTotalExtraBonus += gain;
        model.VoltageGauge.Value += (int)MathF.Ceiling(voltage * fQteValue);
    }
}
