/*
 * Shows one tab, whose text and click come from SetData once and whose look SetAppearance sets
 * again whenever the mark moves.
 */
namespace Troupe.Client;

/// <summary>The tab of a step or of a table of rates.</summary>
public class KvDialogGashaAvailableIdolTab : Component, INameScope
{
    [Set] public Image thisImage;
    [Set] public KvButtonFast thisButton;
    [Set] public Text thisText;

    public void SetData(string text, Action onClickUp)
    {
        thisText.Content = text;
        thisButton.OnClickUp(onClickUp);
    }

    public void SetAppearance(Sprite sprite, bool doFlipping, Color textColor, Color outlineColor)
    {
        thisImage.Sprite = sprite;
        // Half a turn about Y mirrors the sprite, so one picture serves both ends of a row.
        thisImage.Object.Angles = new Vector3(0, doFlipping ? 180 : 0, 0);
        thisText.Color = textColor;
        thisText.OutlineColor = outlineColor;
    }
}
