namespace Troupe.Client;

/// <summary>The door to one kind of story.</summary>
public class KvStoryTypeSelectScrollItem : Component
{
    [Set] public KvButtonFast button;
    [Set] public Image buttonImage;

    /// <summary>Its parent is the badge.</summary>
    [Set] public Text badgeText;

    public void SetData(Sprite? buttonSprite, string pBadgeText, Action cbOnClickUpButton)
    {
        buttonImage.Sprite = buttonSprite;
        badgeText.Content = pBadgeText;
        badgeText.Object.Parent!.Active = pBadgeText.Length > 0;
        button.Clear();
        button.OnClickUp(cbOnClickUpButton);
    }
}
