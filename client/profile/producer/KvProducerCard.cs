/*
 * Draws a producer's words, medals and one deck from a single server answer. Show stores the
 * answer and draws it all; ShowWords and SetUnitData redraw a part from the same stored object, so
 * a caller can change that object and then call just the one it needs. The switch button flips
 * deckType and redraws the deck alone.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// A producer's name, comment, medals and one of her two decks: <c>Profile/Card</c>, on the profile and in the offer of friendship.
/// </summary>
public class KvProducerCard : Component, INameScope
{
    public enum eDECK_TYPE { MYDESK, ZORVI_LIVE }

    [Set] public Text txtUserName, txtProducerLv, txtComment, txtDeckKind, txtDeckName, txtDeckSwitch;
    [Set] public KvButtonFast btnDeckSwitch;
    [Set] public List<KvMedal> medalList = [];
    [Set] public List<KvScreenProducerDeckItem> deckItems = [];
    [Set] public Box imgFrame;
    [Set] public Image imgFrameIcon;

    /// <summary>The first idol at home, or the centre of the live's deck.</summary>
    [Set] public Image favourite;

    /// <summary>By deck type.</summary>
    [Set] public Color[] frameColorList = [];

    /// <inheritdoc cref="frameColorList"/>
    [Set] public Sprite[] frameIconSpriteList = [];

    private KvResponseFriendDetail producer = new();
    /// <summary>
    /// Starts as MYDESK and outlasts a redraw, so the deck in view stays when the cards are shown
    /// anew.
    /// </summary>
    private eDECK_TYPE deckType;

    public void Show(KvResponseFriendDetail pProducer)
    {
        producer = pProducer;
        txtProducerLv.ShowPlain(producer.level);
        ShowWords();
        KvMedal.ShowAll(medalList, producer.configuredMedals);
        SetUnitData();
    }

    /// <summary>Anew, after an edit.</summary>
    public void ShowWords()
    {
        txtUserName.Content = Text.Plain(producer.name);
        txtComment.Content = Text.Plain(producer.comment);
    }

    /// <summary>Anew, after the cards have changed.</summary>
    public void SetUnitData()
    {
        bool isHome = deckType == eDECK_TYPE.MYDESK;
        var deck = isHome ? producer.deckMyDesk : producer.deckFriend;
        txtDeckName.Content = Text.Plain(deck.name);
        txtDeckKind.Content = KvLocalizeManager.Format(isHome ? c_PRODUCERNOTE__MYDESK_DECK : c_PRODUCERNOTE__ZORVI_LIVE_DECK);
        // The button names the deck that it leads to, the other one.
        txtDeckSwitch.Content = KvLocalizeManager.Format(isHome ? c_PRODUCERNOTE__ZORVI_LIVE_DECK : c_PRODUCERNOTE__MYDESK_DECK);
        // Frame, icon and kind share one colour. Both lists need an entry for each deck type, in
        // the enum's order.
        imgFrameIcon.Color = txtDeckKind.Color = imgFrame.BorderColor = frameColorList[(int)deckType];
        imgFrameIcon.Sprite = frameIconSpriteList[(int)deckType];
        // A deck with fewer entries than places gives null for the rest, which empties them. Only
        // the live's deck marks a centre.
        foreach (var (i, item) in deckItems.Index())
            item.Show(deck.assignments.ElementAtOrDefault(i)?.card, deck.characters.ElementAtOrDefault(i), !isHome
                && i == KvUserDeck.CenterPositionIndex);
        // Read after the places are drawn, because Card is null for a place that has just become
        // empty.
        var cards = deckItems.ConvertAll(item => item.Card);
        // At home the first filled place counts. In the live's deck the centre comes first, and if
        // it is empty, the first filled place stands in for it.
        var first = (isHome ? null : cards[KvUserDeck.CenterPositionIndex]) ?? cards.Find(card => card is not null);
        var show = favourite.Expect();
        // With no card in the deck, no standing picture is asked for.
        if (first is not null) KvDef.GetCardCostumeFromUserCard(first).GetSpriteStanding(show);
    }

    protected override void OnStarted() => btnDeckSwitch.OnClickUp(() =>
    {
        deckType = deckType == eDECK_TYPE.MYDESK ? eDECK_TYPE.ZORVI_LIVE : eDECK_TYPE.MYDESK;
        SetUnitData();
    });
}
