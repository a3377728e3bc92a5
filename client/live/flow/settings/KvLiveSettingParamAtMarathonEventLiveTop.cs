/*
 * Leads back from the settings to an event's live top, handing that screen the event and level
 * given at construction along with the start callback.
 */
namespace Troupe.Client;

/// <summary>The live settings as opened before an event's live.</summary>
public class KvLiveSettingParamAtMarathonEventLiveTop(int marathonId, int liveLevelId)
    : KvDialogLiveSettingParamStandard(KvScreenDef.eSCREENPATHTYPE.MARATHON_EVENT_LIVE_TOP)
{
    protected override void PrepareBaseScreen(Action cbOnStart)
    {
        KvScreenMarathonEventLiveTop.SetMarathonId(marathonId, liveLevelId);
        KvScreenMarathonEventLiveTop.SetCallbackOnStart(cbOnStart);
    }
}
