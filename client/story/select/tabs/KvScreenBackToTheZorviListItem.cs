/*
 * Fills one poster from the voice drama whose place in the group's response equals the scroll
 * item's index, and opens the player dialog for its id on a tap.
 */
namespace Troupe.Client;

/// <summary>The poster of a voice drama; a tap opens its player.</summary>
public class KvScreenBackToTheZorviListItem : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public Image voiceImage;
    [Set] public Text V_END_AT;
    [Set] public SceneObject newIcon;

    /// <summary>What stays for ever says nothing of an end.</summary>
    [Set] public SceneObject until;
    [Set] public KvButtonFast reqDialogButton;

    protected override void OnStarted()
    {
        // Without a group, or with an index beyond the list, the poster stays as it is and gets no
        // tap action.
        if (KvScreenStoryGroup.I?.responseVoiceDramas.voiceDramas.ElementAtOrDefault(thisItem.itemIndex) is not { } voiceDrama) return;
        until.Active = voiceDrama.endAt > 0;
        V_END_AT.Content = KvDef.ConvertUnixTimeToString(voiceDrama.endAt, "yyyy/M/d HH:mm");
        voiceImage.Sprite = KvScreenStoryGroup.I.GetPooledSprite(voiceDrama.thumbnailImagePath);
        newIcon.Active = voiceDrama.isNew;
        reqDialogButton.OnClickUp(() =>
        {
            // A touch that moved the list is a scroll, not a choice.
            if (thisItem.IsMoved()) return;
            // Cleared in the response as well as on the poster, so KvStoryTypeSelect counts one
            // fewer when it next shows its doors.
            voiceDrama.isNew = newIcon.Active = false;
            KvDialogBackToTheZorvi.SetInputParameter(voiceDrama.id);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.BACK_TO_THE_ZORVI);
        });
    }
}
