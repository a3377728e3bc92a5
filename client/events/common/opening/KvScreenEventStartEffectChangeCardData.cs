/*
 * Puts the standing pictures of a card's two costumes side by side; a costume that is null leaves
 * its image untouched.
 */
namespace Troupe.Client;

/// <summary>One idol before and after her change.</summary>
public class KvScreenEventStartEffectChangeCardData : Component, INameScope
{
    [Set] public Image charaBefore, charaAfter;

    public void SetData(KvResponseEventPromotionCard pCard)
    {
        pCard.GetBeforeCardCostume()?.GetSpriteStanding(charaBefore.Expect(true));
        pCard.GetAfterCardCotume()?.GetSpriteStanding(charaAfter.Expect(true));
    }
}
