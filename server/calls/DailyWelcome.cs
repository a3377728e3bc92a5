/*
 * Answers the three calls behind the greeting at login: the month's movie, the promotion of new
 * cards, and the login bonuses. Movies and promotions are given if DailyShow has chosen that kind
 * for today. Bonuses come from two iterators, OfTheDay for stamps and treats and Birthdays for the
 * calendar date, which move the player's counters as they run; Bonuses then hands out what they
 * list. Without the world's home file the three answers stay bare and no counter moves.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.Client.KvMasterCharacter;
using static Troupe.Client.KvResponseLoginBonuses;

namespace Troupe.Server;

/// <summary>
/// What greets a player on her way home. Each bonus is given in the call that counts it, so that none is lost or doubled, whatever becomes
/// of the answer: a memorial card, which the client marks as new at once, goes to its shelf, all else to the present box. Movies and new
/// cards are named again and again: the client remembers which it has shown.
/// </summary>
internal sealed class DailyWelcome(WorldFolder? world, GameData data, DailyShow show)
{
    /// <summary>
    /// Taken from the client's screen, so that a card here has as many cells as are drawn there.
    /// </summary>
    private const int DailyCells = KvScreenFixedLoginBonus.c_PLACED_ITEMS_NUM;

    /// <summary>A world without a home has none of the pictures.</summary>
    private bool IsOn => File.Exists(world?.Home);

    [Serves(LOGIN_MOVIES)]
    public KvResponseLoginMovies Movies(Visit visit)
    {
        var month = Calendar.Month(visit.Now);
        // Today also settles the day's choice when it is first asked, so this call and the one for
        // promotions agree whichever comes first.
        return !IsOn || show.Today(visit) != Greeting.Movie ? new()
            : new() { movies = [new() { id = month.Number, moviePath = Greetings.MovieOf(month.Pick(Greetings.MovieUnits)) }] };
    }

    [Serves(PROMOTIONS)]
    public KvResponsePromotions NewCards(Visit visit)
    {
        // The first gacha is the one promoted here; the home screen recommends those after it.
        var gacha = News.GachasAt(visit.Now)[0];
        return !IsOn || show.Today(visit) != Greeting.Cards ? new() : new()
        {
            promotions = [new() { id = gacha.Billing.Number, cardIds = [.. gacha.Billing.Stars.Reverse().Select(x => x.Id)] }],
        };
    }

    [Serves(LOGIN_BONUS)]
    public KvResponseLoginBonus Bonuses(Visit visit)
    {
        var player = visit.Player;
        var answer = new KvResponseLoginBonus();
        answer.user.name = player.Name;
        if (!IsOn) return answer;
        // Both iterators change the player as they run, so they are run once into a list, and the
        // loops below read that list. OfTheDay must come first: it sets FirstGreetedOn, which
        // Birthdays reads.
        answer.loginBonuses = [.. OfTheDay(player, visit.Now), .. Birthdays(player, visit.Now)];
        foreach (var bonus in answer.loginBonuses)
            foreach (var item in bonus.receivedItems)
                if (!Memorials.TryGive(player, item.itemType, item.itemId, item.quantity))
                    player.Send(item.itemType, item.itemId, item.quantity, bonus.title, visit.Now,
                        keeps: bonus.type == c_TEMPORARY ? Greetings.TreatsKeep : 0);
        return answer;
    }

    /// <summary>
    /// Yields in the order in which the client gets them: comeback stamp, daily stamp, campaign
    /// stamp, weekend treat. A second call on the same game day yields nothing.
    /// </summary>
    private IEnumerable<KvResponseLoginBonuses> OfTheDay(Player player, long now)
    {
        var day = Calendar.Days.At(now);
        var round = Calendar.Bonuses.At(now);
        if (player.LastGreetedOn == day.Number) yield break;
        // Must be measured before LastGreetedOn is overwritten below. A comeback card already
        // begun goes on where it was, because ??= leaves its count alone.
        if (day.Number - player.LastGreetedOn > Greetings.DaysAway) player.ComebackStamps ??= 0;
        player.FirstGreetedOn ??= day.Number;
        player.LastGreetedOn = day.Number;

        if (player.ComebackStamps is { } stamps)
        {
            // Null ends the comeback. With 7 gifts, a count of 5 becomes 6, and a count of 6,
            // which pays the last gift, becomes null.
            player.ComebackStamps = stamps + 1 < Greetings.Comeback.Gifts.Length ? stamps + 1 : null;
            yield return Stamp(c_COMEBACK, Greetings.Comeback, stamps, null);
        }
        yield return DailyStamp(player.DailyStamps++);
        // On her first day a player gets no campaign stamp and no weekend treat.
        if (player.FirstGreetedOn == day.Number) yield break;

        var campaign = Greetings.CampaignOf(round);
        // A new round starts its card from the beginning, however far the last one was filled.
        if (player.CampaignRound != round.Number)
        {
            player.CampaignRound = round.Number;
            player.CampaignStamps = 0;
        }
        // Once the last gift is paid the count equals the length, and the campaign stays silent
        // until the next round.
        if (player.CampaignStamps < campaign.Gifts.Length) yield return Stamp(c_EVENT, campaign, player.CampaignStamps++, round);

        if (Greetings.IsWeekend(day))
            yield return new()
            {
                type = c_TEMPORARY, title = "週末のおやつ", description = "楽屋のみんなから。プレゼントボックスに入れておきました。",
                receivedItems = Items(Greetings.Weekend),
            };
    }

    /// <param name="before">How many stamps she had.</param>
    private static KvResponseLoginBonuses DailyStamp(int before)
    {
        // If a card had 10 cells, 23 earlier stamps would give cell 3 on a card that begins at
        // stamp 20: card number 3, current stamp 4.
        int cell = before % DailyCells;
        // Lists the gifts of this card and the next one. The modulo starts the list of daily gifts
        // over when it runs out, so daily stamps have no end.
        var gifts = Items(Enumerable.Range(before - cell, 2 * DailyCells).Select(i => Greetings.Daily[i % Greetings.Daily.Count]));
        return new()
        {
            type = c_NORMAL, title = "ログインボーナス", receivedItems = [gifts[cell]],
            stampCard =
                new() { number = before / DailyCells + 1, cellsCountPerCard = DailyCells, currentStampNumber = cell + 1, items = gifts },
        };
    }

    /// <inheritdoc cref="DailyStamp"/>
    private KvResponseLoginBonuses Stamp(string type, StampCampaign campaign, int before, Round? period)
    {
        // Unlike the daily card this doesn't wrap: the gifts run from the start of the current
        // card to the campaign's end. Callers must pass a count below the number of gifts, or
        // gifts[cell] doesn't exist.
        int cell = before % campaign.PerCard;
        var gifts = Items(campaign.Gifts.Skip(before - cell));
        // A round's End is the first moment after it, so the last moment shown is one less.
        // Without a period both times are 0 and the schedule is hidden.
        return new()
        {
            type = type, title = campaign.Title, receivedItems = [gifts[cell]], wordId = Greetings.HostWord(campaign),
            backgroundImagePath = campaign.Background, characterImagePath = PictureOf(campaign.Host, eSPRITE_TYPE.STANDING),
            startAt = period?.Start ?? 0, endAt = period?.End - 1 ?? 0, isScheduleDisplayed = period is not null,
            stampCard = new()
            {
                number = before / campaign.PerCard + 1, cellsCountPerCard = campaign.PerCard, currentStampNumber = cell + 1, items = gifts,
            },
        };
    }

    /// <summary>They begin at midnight, hours before the game's day turns.</summary>
    private IEnumerable<KvResponseLoginBonuses> Birthdays(Player player, long now)
    {
        var date = DateOnly.FromDateTime(Calendar.Local(now).DateTime);
        // Has a marker of its own, as the date changes at another hour than the game day that
        // LastGreetedOn counts.
        if (player.CelebratedOn == date) yield break;
        player.CelebratedOn = date;
        foreach (var idol in Calendar.Birthdays(now))
        {
            // The movie is a bonus by itself, put before the one with the gifts. Players greeted
            // for the first time today don't get it.
            if (Greetings.MovieStars.Contains(idol) && player.FirstGreetedOn < Calendar.Days.At(now).Number)
                yield return new() { type = c_BIRTHDAY, characterId = idol.Id, moviePath = Greetings.BirthdayMovieOf(idol) };
            yield return Birthday($"{idol.Name}のお誕生日", idol.Id, Greetings.BirthdayWord(idol), PictureOf(idol, eSPRITE_TYPE.STANDING_SMILE),
                PictureOf(idol, eSPRITE_TYPE.NAME_SSR), Pictures.Present(idol.Id));
        }
        // The manager isn't an idol, so the character id is 0 and the pictures are fixed ones.
        if (date is { Month: Greetings.ManagerMonth, Day: Greetings.ManagerDay })
            yield return Birthday("舞台監督のお誕生日", 0, Greetings.ManagerWord, Greetings.ManagerPicture, Greetings.ManagerName,
                Pictures.Item(4002));

        KvResponseLoginBonuses Birthday(string title, int idolId, int wordId, string figure, string name, string present) => new()
        {
            type = c_BIRTHDAY, title = title, characterId = idolId, wordId = wordId, startAt = now,
            // Her card of another year is not announced as new again.
            receivedItems = Items(Greetings.Birthday(idolId)
                .Where(gift => gift.ItemType != Keepsake.ItemType || !player.MemorialCards.ContainsKey(gift.ItemId))),
            backgroundImagePath = Pictures.Background("dream"),
            characterImagePath = figure, birthdayImagePath = name, cardImagePath = present,
        };
    }

    private string PictureOf(Idol idol, eSPRITE_TYPE type) => data.Find<KvMasterCharacter>(idol.Id)!.GenerateSpriteAssetPath(type);

    private static List<KvResponseLoginBonusItem> Items(IEnumerable<StampGift> gifts) =>
        [.. gifts.Select(gift =>
            new KvResponseLoginBonusItem { itemType = gift.ItemType, itemId = gift.ItemId, quantity = gift.Quantity })];
}
