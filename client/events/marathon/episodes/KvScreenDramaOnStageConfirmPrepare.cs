/*
 * Adapts the shared preparation page to a drama on stage. There is no live, so the deck panel gets
 * no performance or costume button, and the run is started through MarathonWorkStarter.
 */
using Kv.Work;

namespace Troupe.Client;

/// <summary>The last page before a run of a drama on stage.</summary>
public class KvScreenDramaOnStageConfirmPrepare : KvScreenEventConfirmPrepareBase
{
    protected override KvScreenEventEpisodeSelectGroupBase? Group => KvScreenDramaOnStageEpisodeSelectGroup.I;

    protected override bool HasLive => false;

    protected override void StartWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, KvCharagekiInputParam? pStory) =>
        MarathonWorkStarter.StartDramaOnStageWork(
            pQuest, pProvider, new PersistentWorkContextRepository(), KvWorkAutoMode.IsAuto, c_AUTO_INPUT_INTERVAL, pStory, AppealTime);
}
