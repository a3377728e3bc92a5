namespace Troupe.Client;

/// <summary>Tells how the ranks of the drama that was entered last come about, and when.</summary>
public class KvScreenDramaOnStageEventRanking : Component
{
    private const string c_DATE_FORMAT = "M/d HH:mm";

    [Set] public KvButtonFast backButton;
    [Set] public Text noteText;

    protected override void OnStarted()
    {
        var held = KvEventContainer.I.LatestMarathonDetail!.marathon;
        noteText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_DRAMA_ON_STAGE__RANKING_NOTE,
            KvDef.ConvertUnixTimeToString(held.endAt, c_DATE_FORMAT), KvDef.ConvertUnixTimeToString(held.collectingEndAt, c_DATE_FORMAT));
        backButton.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP));
    }
}
