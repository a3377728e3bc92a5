/*
 * Fits the shared preparation page to a marathon: it names the group that the page belongs to,
 * declares that there is a live, and starts the chosen quest's work with a fresh persistent
 * repository and the current auto mode.
 */
using Kv.Work;

namespace Troupe.Client;

/// <summary>The last page before a run of a marathon.</summary>
public class KvScreenMarathonConfirmPrepare : KvScreenEventConfirmPrepareBase
{
    protected override KvScreenEventEpisodeSelectGroupBase? Group => KvScreenMarathonEpisodeSelectGroup.I;

    protected override bool HasLive => true;

    protected override void StartWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, KvCharagekiInputParam? pStory) =>
        MarathonWorkStarter.StartMarathonWork(
            pQuest, pProvider, new PersistentWorkContextRepository(), KvWorkAutoMode.IsAuto, c_AUTO_INPUT_INTERVAL, pStory, AppealTime);
}
