/*
 * Shows one voice line and passes a tap on to the play callback. On starting it fetches that
 * callback and then its texts and flags from the screen, which must exist by then. A tap takes the
 * new mark off at once, without asking the screen again.
 */
namespace Troupe.Client;

/// <summary>A line in the voice list.</summary>
public class KvScreenVoiceListItemView : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public KvButtonFast playVoiceBtn;
    [Set] public Text titleText, conditionText;
    [Set] public SceneObject newIcon, grayOutRoot, voiceIcon;

    protected override void OnStarted()
    {
        KvScreenVoiceList.I!.InitializeItem(this);
        KvScreenVoiceList.I.SetData(this, thisItem.itemIndex);
    }

    public void Initialize(Action<int> cbPlay) => playVoiceBtn.OnClickUp(() =>
    {
        if (thisItem.IsMoved()) return;
        newIcon.Active = false;
        cbPlay(thisItem.itemIndex);
    });

    public void SetData(string pTitle, bool bHasVoice, bool bIsNew, bool bIsReleased, string pCondition)
    {
        titleText.Content = pTitle;
        conditionText.Content = pCondition;
        voiceIcon.Active = bHasVoice;
        // A locked line gets no mark, even if it was never played.
        newIcon.Active = bIsNew && bIsReleased;
        playVoiceBtn.Enabled = bIsReleased;
        grayOutRoot.Active = !bIsReleased;
    }
}
