namespace Troupe.Client;

/// <summary>A card as a photo: its own picture where it has one, else its idol before the event's backdrop.</summary>
public class KvScreenEventAwardsCharacterPhoto : Component, INameScope
{
    [Set] public Image onePictureImage, eventBackgroundImage, characterStandingImage;

    public void InitializeUI(int cardId, Sprite? background, Action onInitialized)
    {
        bool isWhole = KvDef.GetMasterCardByCardID(cardId).HasFullSprite();
        onePictureImage.Enabled = isWhole;
        eventBackgroundImage.Enabled = characterStandingImage.Enabled = !isWhole;
        eventBackgroundImage.Sprite = background;
        KvScreenEventAwardsEffect.CostumeOf(cardId)!
            .GetSpriteFullScreen((isWhole ? onePictureImage : characterStandingImage).Expect(true, onInitialized));
    }
}
