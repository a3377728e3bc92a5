namespace Troupe.Client;

/// <summary>A unit's row: its name, and as many of its members as it has icons.</summary>
public class KvDialogUnitIdolSelectListItem : Component
{
    [Set] public Text txtUnitName;
    [Set] public List<KvDialogUnitIdolSelectIdolIconBase> idolIcons;

    private KvUnitIdolSet? unitSet;

    public void Show(KvUnitIdolSet pUnitSet, KvDialogUnitIdolSelectDomain pDomain)
    {
        if (unitSet is null) idolIcons.ForEach(icon => icon.Initialize(pDomain));
        unitSet = pUnitSet;
        RefreshView();
    }

    public void RefreshView()
    {
        txtUnitName.Content = unitSet?.Unit.name ?? "";
        foreach (var (i, icon) in idolIcons.Index()) icon.SetCharacter(unitSet?.Characters.ElementAtOrDefault(i));
    }
}
