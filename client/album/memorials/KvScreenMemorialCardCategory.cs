/*
 * Fills the grid with one tile for each category that the group lists, and opens the card page for
 * the one chosen.
 */
namespace Troupe.Client;

/// <summary>The page of categories.</summary>
public class KvScreenMemorialCardCategory : KvScreenMemorialCardPage
{
    public static KvScreenMemorialCardCategory? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void Build() => CreateGrid(Group.memorialCategoryList.Count);

    public static void SetItem(KvScreenMemorialCardCategoryItem pItem, int sIndex)
    {
        // An index outside the list leaves the tile as it was.
        if (Group.memorialCategoryList.ElementAtOrDefault(sIndex) is { } category) pItem.SetData(category, Group.HasNewMemorial(category));
    }

    public void SelectItem(KvMasterMemorialCategory pCategory)
    {
        if (Group.thisSwitchList.IsSwitching()) return;
        // The category is left before the switch, so that it is waiting when the card page comes
        // in.
        KvScreenMemorialCardList.SetInputParameter((int)pCategory.keyId);
        thisSwitchListItem.SwitchScreen((int)KvScreenMemorialCardGroup.eSCREEN_TYPE.CARD_LIST);
    }
}
