/*
 * Shows a note with the event's two closing times over its picture, and a button back to the top.
 * It requests no event data of its own: the container must already hold a marathon detail when the
 * screen is created, or reading it throws.
 */
namespace Troupe.Client;

/// <summary>Tells how the ranks of the drama that was entered last come about, and when.</summary>
public class KvScreenDramaOnStageEventRanking : Component
{
    private const string c_DATE_FORMAT = "M/d HH:mm";

    [Set] public KvButtonFast backButton;
    [Set] public Text noteText;
    [Set] public Image eventBackground;

    private static KvResponseMarathonData Held => KvEventContainer.I.LatestMarathonDetail!.marathon;

    protected override void OnCreated() => KvLoadCounter.LoadOnAwake(this,
        loads => KvSpriteManager.RequestSprite(Held.episodeImagePath, eventBackground.Expect(true, loads.Add()), Object.Name));

    protected override void OnStarted()
    {
        // The text takes endAt first and collectingEndAt second; a changed wording has to keep to
        // that order.
        noteText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_DRAMA_ON_STAGE__RANKING_NOTE,
            KvDef.ConvertUnixTimeToString(Held.endAt, c_DATE_FORMAT), KvDef.ConvertUnixTimeToString(Held.collectingEndAt, c_DATE_FORMAT));
        backButton.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP));
    }
}
