namespace Troupe.Client;

/// <summary>
/// One idol of the drawn show. Her object stands at her feet and moves only in her actions; within it her <see cref="ZtDancer"/> dances.
/// </summary>
public class ZtCharaController : Component
{
    private List<ZtCharaAction> m_pAct_SKILL = [], m_pAct_OUTRO = [], m_pAct_KIZUNA = [];
    private ZtCharaAction? m_pActiveAct;

    public ZtDef.ePERFORMSTATE State { get; private set; }

    public bool IsPerforming => State > ZtDef.ePERFORMSTATE.DANCE;

    /// <param name="pTex">Her <see cref="KvChibiSheet"/>; without one she is not seen.</param>
    public void Init(Vector2 vPosXY, float fScaleY, Texture? pTex)
    {
        var figure = GetBelow<KvChibiPuppet>()!;
        figure.Sheet = pTex;
        figure.Object.Scale = ZtDef.GetScaleByTexSize(pTex, fScaleY, true);
        figure.Object.LocalPosition = figure.Object.LocalPosition with { Y = fScaleY / 2 };
        Object.LocalPosition = new(vPosXY, 0);
        Object.Active = pTex != null;
        State = ZtDef.ePERFORMSTATE.DANCE;
    }

    /// <summary>An action's number is its place among those that are there.</summary>
    public void InitPerformance(ZtCharaActionParam?[]? pParamSKILL, ZtCharaActionParam?[]? pParamOUTRO, ZtCharaActionParam?[]? pParamKIZUNA)
    {
        m_pAct_SKILL = Make(pParamSKILL);
        m_pAct_OUTRO = Make(pParamOUTRO);
        m_pAct_KIZUNA = Make(pParamKIZUNA);

        List<ZtCharaAction> Make(ZtCharaActionParam?[]? all) =>
            [.. (all ?? []).OfType<ZtCharaActionParam>().Select(param => new ZtCharaAction(Object, param))];
    }

    /// <summary>Nothing happens when she has no such action.</summary>
    public void PlayPerformance(ZtDef.ePERFORMSTATE ePerformState, int sRankOrId)
    {
        var actions = ePerformState switch
        {
            ZtDef.ePERFORMSTATE.PERFORMANCE => m_pAct_SKILL,
            ZtDef.ePERFORMSTATE.OUTRO => m_pAct_OUTRO,
            ZtDef.ePERFORMSTATE.KIZUNA => m_pAct_KIZUNA,
            _ => null,
        };
        if (actions?.ElementAtOrDefault(sRankOrId) is not { } action) return;
        StopPerformance();
        m_pActiveAct = action;
        State = ePerformState;
        action.Play();
    }

    public void StopPerformance()
    {
        m_pActiveAct?.Stop();
        State = ZtDef.ePERFORMSTATE.DANCE;
    }

    protected override void OnFrame()
    {
        if (IsPerforming) m_pActiveAct!.MainUpdate();
    }
}
