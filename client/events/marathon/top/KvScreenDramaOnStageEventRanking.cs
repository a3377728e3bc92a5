namespace Troupe.Client;

/// <summary>A page about a drama's ranking that has nothing but its way back; no button leads to it.</summary>
public class KvScreenDramaOnStageEventRanking : Component
{
    [Set] public KvButtonFast backButton;

    protected override void OnStarted() =>
        backButton.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP));
}
