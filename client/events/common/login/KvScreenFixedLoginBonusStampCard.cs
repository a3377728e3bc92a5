/*
 * Writes the name and number on a daily card and has the base class lay out its seven cells; the
 * card after today's counts one higher.
 */
namespace Troupe.Client;

/// <summary>The daily card, with the player's name and its number: four cells over three.</summary>
public class KvScreenFixedLoginBonusStampCard : KvScreenLoginBonusCard
{
    private const int c_BONUS_ITEM_LINE_NUM = 4;

    /// <summary>
    /// The fourth cell stands at x -270 + 3 × 180 = 270; the fifth starts the lower row at x -270,
    /// y 50 - 197 = -147.
    /// </summary>
    private static readonly Vector2 c_BONUS_ITEM_DEFAULT_POS = new(-270, 50), c_BONUS_ITEM_SPACE = new(180, -197);

    [Set] public Text producerNameText, sheetNumText;

    public void UpdateStampCardUi(string pProducerName, KvResponseLoginBonusStampCard pCard, bool bIsNextCard)
    {
        producerNameText.Content = Text.Plain(pProducerName);
        sheetNumText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_LOGINBONUS__SHEET_NUM, pCard.number + (bIsNextCard ? 1 : 0));
        CreateItems(pCard, bIsNextCard, KvScreenFixedLoginBonus.c_PLACED_ITEMS_NUM, c_BONUS_ITEM_LINE_NUM, c_BONUS_ITEM_DEFAULT_POS,
            c_BONUS_ITEM_SPACE);
    }
}
