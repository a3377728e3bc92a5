/*
 * Shows the point rewards of one board at a time, chosen by tab. On start it reports to the reward
 * list screen, which calls SetData back with the boards; SetData builds the tabs, and CreateList
 * refills the list for a tab.
 */
using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>The ladder of rewards, with a tab for each board.</summary>
public class KvScreenBirthdaySugorokuMapRewardList : Component
{
    [Set] private SceneObject tabParent;
    [Set] private KvScrollListFast rewardList;

    private List<SugorokuMap> maps = [];

    public void SetData(DataStore dataStore, int displayMapId)
    {
        maps = [.. dataStore.GetSugorokuMaps()];
        // FindIndex gives -1 for an unknown id, which Max turns into 0, the first tab.
        int first = Math.Max(0, maps.FindIndex(map => map.MapId == displayMapId));
        // Names keep the order of maps, since CreateList uses the tab's index to look up the
        // board.
        string[] names = [.. maps.Select(map => map.FindMasterMap().FindMasterCharacter()!.name)];
        KvCommonSwitchingTabs.CreateAndInitializeTabs(new(tabParent, names, CreateList) { sInitialTabIndex = first });
        CreateList(first);
    }

    public void CreateList(int index)
    {
        var map = maps[index];
        rewardList.Fill<KvScreenBirthdaySugorokuMapRewardListItem, KvScreenEventRewardListScrollData>(
            [.. map.FindMasterMap().FindRewardPattern()!.CreateRewardListScrollData(map.MapId, map.Point)], (row, data) => row.Show(data));
    }

    protected override void OnStarted() => KvScreenBirthdaySugorokuRewardList.I!.SetData(this);
}
