namespace Troupe.Client;

/// <summary>The choice of a dress, which is an empty one without a parameter.</summary>
public class KvDialogLiveCostumeChangeDomain(KvLiveCostumeChangeParameter? changeParameter)
{
    public int GetLiveCostumeCount() => changeParameter?.liveCostumes.Length ?? 0;

    public KvUserCharacterLiveCostume? GetLiveCostume(int index) => changeParameter?.liveCostumes.ElementAtOrDefault(index);

    public KvUserCharacterLiveCostume? GetCurrentCostume() => changeParameter?.GetCurrentCostume();

    public void SetLiveCostume(KvUserCharacterLiveCostume costume) => changeParameter?.SetLiveCostume(costume);

    public void InvokeParameterCallback() => changeParameter?.cbCloseDialog?.Invoke();
}
