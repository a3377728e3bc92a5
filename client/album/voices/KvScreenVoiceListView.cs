/*
 * Puts what the screen hands over into the header, the list, the counter and the word box, and
 * keeps no data of its own.
 */
namespace Troupe.Client;

/// <summary>The idol with the line that was chosen last, beside the list.</summary>
public class KvScreenVoiceListView : Component
{
    public const int CommentLineLength = 16;

    [Set] public KvScrollList scrollList;
    [Set] public SceneObject headerParent, wordObj, voiceIcon;
    [Set] public Image idolImage, playVoiceImage;
    [Set] public Text wordText, possessionText;
    [Set] public Sprite playVoiceSprite, stopVoiceSprite;

    /// <summary>
    /// Nothing is chosen yet; DisplayWord brings the box in with the first line.
    /// </summary>
    protected override void OnStarted() => wordObj.Active = false;

    public void CreateHeader(string pTitle, Action cbBack)
    {
        KvAlbumScreens.LoadBars(headerParent, pTitle, cbBack);
        KvGlobalMenu.Load(headerParent, null, null);
    }

    public void CreateList(int sCount) => scrollList.Rebuild(sCount);

    /// <summary>
    /// With 3 of 40 lines released it reads 3/40.
    /// </summary>
    public void SetPossession(int sReleased, int sTotal) => possessionText.Content = $"{sReleased}/{sTotal}";

    public void DisplayWord(string pText, bool bHasVoice)
    {
        wordObj.Active = true;
        wordText.Content = pText;
        voiceIcon.Active = bHasVoice;
    }

    /// <summary>
    /// playVoiceSprite stands for a running voice, stopVoiceSprite for silence.
    /// </summary>
    public void ToggleVoiceIcon(bool bIsPlaying) => playVoiceImage.Sprite = bIsPlaying ? playVoiceSprite : stopVoiceSprite;
}
