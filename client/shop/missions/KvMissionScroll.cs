/*
 * Shows the missions of one type as a page of the mission screen. On start it asks KvScreenMission
 * to supply its data, which comes in through SetData and rebuilds the list. SetDataToItem then
 * fills single rows by index and remembers them for the refresh of their new marks.
 */
namespace Troupe.Client;

/// <summary>The page of one kind of missions.</summary>
public class KvMissionScroll : Component
{
    public KvScreenMission.eMISSION_TYPE missionType;

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvScrollListFast scrollList;
    [Set] public SceneObject noMissionText;

    /// <summary>
    /// A set, so that a row filled several times is refreshed only once.
    /// </summary>
    private readonly HashSet<KvMissionScrollItem> scrollItems = [];
    private List<KvResponseUserMission> responseMissions = [];

    public void SetData(List<KvResponseUserMission> missions, List<KvDescriptionSet>? descriptionSets)
    {
        responseMissions = missions;
        scrollList.Rebuild(missions.Count);
        noMissionText.Active = missions.Count == 0;
        // Without descriptions there is no rule to show on a first visit.
        if (descriptionSets is not { Count: > 0 }) return;
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(missionType == KvScreenMission.eMISSION_TYPE.COMEBACK
            ? "ComebackMission" : "BeginnerMission", descriptionSets);
    }

    public void SetDataToItem(KvMissionScrollItem pItem, int sItemIndex)
    {
        // The index must lie within the missions last given to SetData.
        pItem.SetData(responseMissions[sItemIndex], missionType);
        scrollItems.Add(pItem);
    }

    protected override void OnStarted()
    {
        // The time is saved as the page starts to leave, but the marks are refreshed only at the
        // end of the turn, when the page is out of view.
        switchListItem.OnSwitchOutStart += () => KvScreenMission.SaveCurrentTime(missionType);
        switchListItem.OnSwitchOutEnd += () =>
        {
            foreach (var row in scrollItems) row.UpdateNewIcon();
            KvScreenMission.I!.UpdateButtonNewIcon(missionType);
        };
        KvScreenMission.I?.SetDataToList(this, missionType);
    }
}
