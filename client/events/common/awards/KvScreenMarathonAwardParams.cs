/*
 * Supplies the marathon's side of the awards: where its pictures lie, where its seen id is stored
 * and how to return to its top.
 */
namespace Troupe.Client;

/// <summary>The awards of a marathon or a drama on stage.</summary>
public class KvScreenMarathonAwardParams(KvResponseMarathonAwards pResponse, int sMarathonId, int sTotalPoint, int sUserRank)
    : KvScreenEventAwardParams(pResponse.marathon, sMarathonId, sTotalPoint, sUserRank)
{
    public override void SaveLocalData() => KvMarathonAwardsEffectDataStore.SaveEffectSetIdToLocal(EventId);

    public override void ReqScreen()
    {
        // Set first, because GetEventTop is given no id.
        KvEventContainer.I.CurrentEventId = EventId;
        KvUIManager.ReqScreen(KvEventContainer.I.GetEventTop());
    }

    /// <summary>
    /// The base class fills in the folder: marathon 142 gives 01_Event/A/42/event_logo.png.
    /// </summary>
    protected override string GetTitleLogoPathFormat() => "01_Event/A/{0}/event_logo.png";

    protected override string GetBackgroundPathFormat() => "01_Event/A/{0}/event_ep_bg.png";
}
