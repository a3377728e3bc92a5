/*
 * Holds the parts of one tab: Initialize places it in its row, connects the click and shows it,
 * and SetUI dresses it. Which look applies is decided by KvCommonSwitchingTabs, as the tab itself
 * does not know whether it is chosen.
 */
namespace Troupe.Client;

/// <summary>One tab of a row.</summary>
public class KvCommonSwitchingTabButton : Component
{
    [Set] public KvButtonFast theButton;
    [Set] public Image buttonImage;
    [Set] public Text theText;

    public void Initialize(KvCommonSwitchingTabButtonParam pParam)
    {
        Object.SetParent(pParam.pParent);
        // Callbacks add up, so initializing the same tab twice would report each click twice.
        theButton.OnClickUp(pParam.pOnClicked);
        theText.Content = pParam.pButtonText;
        Object.Active = true;
    }

    public void SetUI(Sprite pSprite, bool bDoFlip, Color textColor, Color outlineColor)
    {
        buttonImage.Sprite = pSprite;
        // Half a turn about the vertical axis mirrors the image; the 0 takes back an earlier flip.
        buttonImage.Object.Angles = new Vector3(0, bDoFlip ? -180 : 0, 0);
        theText.Color = textColor;
        theText.OutlineColor = outlineColor;
    }
}
