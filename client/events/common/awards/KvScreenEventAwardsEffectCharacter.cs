/*
 * Places an award's idol and fills the balloon on the side that the award names, hiding the other.
 */
namespace Troupe.Client;

/// <summary>The idol of a card that was won, with her words on one side of her.</summary>
public class KvScreenEventAwardsEffectCharacter : Component
{
    private const int c_LEFT_SIDE = 0, c_RIGHT_SIDE = 1;

    [Set] public Image characterImage;
    [Set] public KvScreenEventAwardsEffectCharacterSerif leftSerif, rightSerif;

    public void InitializeUI(KvResponseEventAward award, Action onCompleted)
    {
        // With any other type both balloons stay as the scene has them.
        if (award.wordsType is c_LEFT_SIDE or c_RIGHT_SIDE)
        {
            var (shown, hidden) = award.wordsType == c_LEFT_SIDE ? (leftSerif, rightSerif) : (rightSerif, leftSerif);
            // The award's offset is added to the balloon's present position, so a second call
            // would move it further.
            shown.InitializeUI(KvDef.GetMasterCardByCardID(award.cardId).GetMasterCharacter().name, award.words,
                new(award.wordsRight, award.wordsTop));
            shown.Object.Active = true;
            hidden.Object.Active = false;
        }
        // Handed to the image's load, so that the caller's counter hears when this idol is done.
        KvScreenEventAwardsEffect.CostumeOf(award.cardId)!.GetSpriteStanding(characterImage.Expect(true, onCompleted));
    }
}
