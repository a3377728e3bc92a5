namespace Troupe.Client;

/// <summary>On the display before a live: its song, and the idols in the wings. Without a live to come, the house's name.</summary>
public class KvLivePlaybill : Component
{
    [Set] public SceneObject mark, bill;
    [Set] public Image jacket;
    [Set] public Text title, artist;
    [Set] public Image[] idols = [];

    protected override void OnEnabled()
    {
        var live = KvScreenZethLiveBase.Announced;
        mark.Active = live is null;
        bill.Active = live is not null;
        if (live is null) return;
        title.Content = live.pCurrentSong.title;
        artist.Content = live.pCurrentSong.artist;
        live.pCurrentSong.GetSpriteJacket(jacket.Expect());
        var cards = (live.pUserDeck?.GetCards() ?? []).Where(card => !card.IsNotSet()).ToList();
        foreach (var (i, idol) in idols.Index())
        {
            idol.Object.Active = i < cards.Count;
            if (i < cards.Count) cards[i].GetMasterCard().GetMasterCharacter().GetSpriteStandingMini(idol.Expect(), false);
        }
    }
}
