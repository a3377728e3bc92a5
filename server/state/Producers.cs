using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>
/// The hundred other players: guests, friends, rivals and voters. They are the same on every server, nothing of them is stored, and
/// all that they have is a function of the date.
/// </summary>
internal sealed class Producers(GameData data, Levels levels, Collection collection)
{
    private const int Count = 100, FirstId = 10_001, HighestExp = 600_000, MostFans = 900_000, DeckSize = KvUserDeck.DefaultMaxCardCount;

    private static readonly string[] Forenames =
    [
        "こはく", "しぐれ", "まどか", "あおば", "つむぎ", "ほたる", "ゆずる", "なぎさ", "いぶき", "かなで", "すばる", "みのり", "とわ", "ひびき", "こより",
        "れんげ", "はやて", "あられ", "そよぎ", "ともり",
    ];

    private static readonly string[] NameForms = ["{0}P", "夜ふかし{0}", "{0}＠最前列", "舞台袖の{0}", "{0}マネ"];

    private static readonly string[] Comments =
    [
        "今日もいいステージにしましょう！", "フルチェイン練習中です", "担当の笑顔がいちばんのごほうび", "のんびり遊んでいます。よろしくね",
        "通勤電車がわたしの客席", "アンコールまで声を残しておきます", "おすすめの曲、教えてください", "いつも助っ人ありがとうございます",
        "ペンライトの電池は予備を三本", "朝のライブは目がさめますね", "PROの最後のサビで毎回ころびます", "みんなまとめて推しています",
        "きょうの一曲、ごいっしょに",
    ];

    public static IReadOnlyList<Producer> All { get; } = [.. Enumerable.Range(0, Count).Select(Invent)];

    /// <summary>Null for an id that is none of theirs.</summary>
    public static Producer? Find(uint id) => All.ElementAtOrDefault((int)(id - FirstId));

    /// <summary>As a row of a list shows her to the player.</summary>
    public KvResponseFriendInfo Show(Visit visit, Producer producer) => new(Detail(visit, producer));

    /// <summary>With her deck, which she lends to friends and has at her desk.</summary>
    public KvResponseFriendDetail Detail(Visit visit, Producer producer)
    {
        int exp = (int)(HighestExp * Math.Pow(producer.Progress(visit.Now), 2));
        var deck = DeckOf(producer, visit.Now);
        return new()
        {
            id = producer.Id, name = producer.Name, comment = producer.Comment, exp = exp, level = levels.OfPlayer(exp).level,
            lastLoginedAt = LastSeen(producer, visit.Now), isFriend = visit.Player.Friends.Contains(producer.Id),
            deckFriend = deck, deckMyDesk = deck, configuredMedals = Medals.WornBy(producer, visit.Now),
            friendship = visit.Player.StatusWith(producer.Id),
        };
    }

    private static Producer Invent(int number)
    {
        var nobody = new Producer((uint)(FirstId + number), "", "", 0, 0);
        return nobody with
        {
            Name = string.Format(NameForms[(number + number / Forenames.Length) % NameForms.Length], Forenames[number % Forenames.Length]),
            Comment = Comments[number % Comments.Length],
            Zeal = 0.12 + 0.88 * nobody.Luck(-1),
            JoinedAt = Calendar.Days[(int)(1800 * nobody.Luck(-2))].Start,
        };
    }

    /// <summary>The keen ones look in every few hours, the others every few days.</summary>
    private static long LastSeen(Producer producer, long now)
    {
        long every = (long)(2 * Calendar.Hour / Math.Pow(producer.Zeal, 2));
        return now - (now + (long)(every * producer.Luck(-3))) % every;
    }

    /// <summary>Her five favourite idols; the keener she is, the rarer their cards. The best stands in the middle.</summary>
    private KvResponseDecksSub DeckOf(Producer producer, long now)
    {
        var deck = new KvResponseDecksSub { id = producer.Id, userId = producer.Id, num = 1, name = "ユニット1" };
        var rarity = producer.Zeal > 0.55 ? KvDef.eRARITY.SSR : producer.Zeal > 0.25 ? KvDef.eRARITY.SR : KvDef.eRARITY.R;
        var cards = data.OrdinaryCards.Where(card => card.rarity <= (int)rarity)
            .OrderByDescending(card => card.rarity + producer.Luck(card.keyId))
            .DistinctBy(card => card.characterId).Take(DeckSize).ToList();
        foreach (int place in KvUserDeck.OnstageNumbers.Take(DeckSize).Where(place => place < cards.Count))
        {
            double progress = producer.Progress(now) * (1 - 0.1 * place);
            ulong id = producer.Id * 10UL + (ulong)place;
            deck.assignments.Add(new() { num = deck.assignments.Count + 1, card = Raise(producer, cards[place], id, progress) });
            deck.characters.Add(new()
            {
                id = id, userId = producer.Id, characterId = cards[place].characterId, level = KvDef.MinTrustLevel,
                fansCount = (int)(MostFans * Math.Pow(progress, 3)),
            });
        }
        return deck;
    }

    private KvResponseCard Raise(Producer producer, KvMasterCard master, ulong id, double progress)
    {
        var costume = new KvResponseCardCostume { id = id, cardCostumeId = (int)collection.Costumes((int)master.keyId)[0].keyId };
        var card = new KvResponseCard
        {
            id = id, userId = producer.Id, cardId = (int)master.keyId, level = KvDef.CardMinLevel, createdAt = producer.JoinedAt,
            limitBreakingsCount = (int)(master.limitBreakingsMaxCount * progress), currentCostume = costume, costumes = [costume],
            isChanged = collection.ComesChanged((int)master.keyId),
        };
        int highest = data.Rows<KvMasterCardLevel>().Where(row => row.rarity == master.rarity).Max(row => (int?)row.exp) ?? 0;
        levels.Grow(card, (int)(highest * progress * progress));
        return card;
    }
}
