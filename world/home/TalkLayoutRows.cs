using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.Client.KvScreenMyPageCutin;
using static Troupe.Client.KvScreenMyPageSerif;

namespace Troupe.World.Tables;

/// <summary>Where bubbles and partners have room beside each costume's picture, and where its face is when it is a partner's.</summary>
internal sealed class TalkLayoutRows : IRows
{
    private const int PartnersAtTheLeft = 2, AboveTheBubble = 18;

    public IEnumerable<KvMasterData> All() =>
        from card in Roster.Cards.Concat(WayCards.All)
        from state in CardRows.StatesOf(card)
        from row in Enum.GetValues<eCUTIN_LAYOUT_POSITION>().Select(KvMasterData (place) => Cutin(card, state, place))
            .Prepend(Layout(card, state))
        select row;

    /// <summary>Every idol stands near the middle, so the same places serve all.</summary>
    private static KvMasterCardTalkLayouts Layout(Card card, KvDef.eCHANGE_STATE state) => new()
    {
        keyId = CardRows.CostumeOf(card.Id, state), mainAlign = PartnersAtTheLeft,
        mainWordType = (int)eSERIF_WINDOW_TYPE.TYPE_LEFT_UP_WINDOW, mainWordRight = card.Rarity < Rarity.SR ? 400 : 464, mainWordTop = 232,
        cutinWord1Type = (int)eSERIF_WINDOW_TYPE.TYPE_RIGHT_UP_WINDOW, cutinWord1Top = 8,
        cutinWord2Type = (int)eSERIF_WINDOW_TYPE.TYPE_RIGHT_UP_WINDOW, cutinWord2Top = 8,
    };

    private static KvMasterCardCostumeTalkCutins Cutin(Card card, KvDef.eCHANGE_STATE state, eCUTIN_LAYOUT_POSITION place)
    {
        // Her face from the picture's middle, and how large she is drawn there.
        var painted = WayCards.PaintedAs(card, (int)state);
        var (x, y, size, _) = CardArt.PlaceOnDesk(painted.Card, painted.Costume);
        (x, y, size) = card.Rarity < Rarity.SR ? (0, 207, 1.1f) : (x - Backdrop.Width / 2f, Backdrop.Height / 2f - y, size);
        float scale = (place == eCUTIN_LAYOUT_POSITION.LEFT ? 1.3f : 0.9f) / size;
        return new()
        {
            costumeId = CardRows.CostumeOf(card.Id, state), cutinPattern = (int)place, scale = scale,
            left = (int)(-x * scale), top = (int)(-y * scale) + AboveTheBubble,
        };
    }

    public void Examine(Check check)
    {
        check.Row<KvMasterCardCostume, KvMasterCardTalkLayouts>(x => x.keyId);
        check.Row<KvMasterCardTalkLayouts, KvMasterCardCostume>(x => x.keyId);
        check.Row<KvMasterCardCostumeTalkCutins, KvMasterCardCostume>(x => x.costumeId);
    }
}
