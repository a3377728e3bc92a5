/*
 * Chooses the ids of one kind once, at the start, and fills the list with an entry for each.
 * Refresh redraws the entries that exist but does not choose again. The user data must have
 * arrived before the start.
 */
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>All items of one kind in the tray; of idols one entry each, whatever faces the player has.</summary>
public class KvCustomMemorialAddMenuScrollList : Component
{
    public CustomItemType customItemType;
    [Set] public KvScrollListFast list;
    [Set] public SceneObject emptyText;

    protected override void OnStarted()
    {
        var data = KvCustomMemorialDomain.UserData!;
        // Among an idol's faces an owned one goes first, then the lowest id, as false sorts before
        // true: with 11 not owned but 12 and 13 owned, the entry stands for 12; with none owned,
        // for 11.
        List<int> ids = customItemType == CustomItemType.Idol
            ? [.. KvMasterManager.GetMasterData<KvMasterMemorialCustomItem>().Values.Where(row => row.GetCustomItemType() == customItemType)
                .GroupBy(row => row.characterId, row => (int)row.keyId).OrderBy(faces => faces.Key)
                .Select(faces => faces.OrderBy(id => (data.GetQuantity(id) < 1, id)).First())]
            : [.. data.GetSortedCustomItems(customItemType).Select(item => item.CustomItemId)];
        list.Fill(ids, (KvCustomMemorialAddMenuScrollItem entry, int id) => entry.SetCustomItemId(id));
        emptyText.Active = ids.Count == 0;
    }

    public void Refresh()
    {
        foreach (var item in list.GetScrollItems() ?? []) item.Get<KvCustomMemorialAddMenuScrollItem>()!.Refresh();
    }
}
