namespace Troupe.Client;

/// <summary>The bonded pair of the drawn show: both start the same action in the same frame.</summary>
public class ZtKizunaManager
{
    private readonly List<int> m_pCharaControlId = [];

    private static List<ZtCharaController> Idols => ZethLiveManager2D.I?.Internal_GetCharaControllers() ?? [];

    /// <summary>Slots in which nobody stands are left out.</summary>
    public void RegisterCharaForKizuna(int sCharaControlId_1, int sCharaControlId_2) =>
        m_pCharaControlId.AddRange(new[] { sCharaControlId_1, sCharaControlId_2 }.Where(id => id >= 0 && id < Idols.Count));

    public void PlayPerformance(int sRankOrId)
    {
        foreach (int id in m_pCharaControlId) Idols.ElementAtOrDefault(id)?.PlayPerformance(ZtDef.ePERFORMSTATE.KIZUNA, sRankOrId);
    }
}
