/*
 * Lets players into the board game of the week in which the visit falls, and answers the calls
 * around the rolls themselves. The state is one SugorokuProgress on the player, marked with the
 * week's number in Round. Enter creates or replaces it, and Entered gives it out only while Round
 * matches the current week, so Enter has to come first in each week. Settle drops one that belongs
 * to another week.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Parties;

namespace Troupe.Server;

/// <summary>The ways into the birthday board game, and what its top and its lists ask. Each week begins afresh.</summary>
internal sealed class SugorokuDoors(Memorials memorials) : IAttraction
{
    public IEnumerable<KvResponseMyDeskBanner> Banners(Visit visit) =>
        [new() { imagePath = Party.Of(Calendar.Boards.At(visit.Now)).Picture("home"), linkTo = Party.Link }];

    public int Turn => 1;

    public KvResponseEventLast SideDoor(Visit visit)
    {
        var week = Calendar.Boards.At(visit.Now);
        return new()
        {
            id = Party.Of(week).Id, type = KvDef.EventTypeBirthdaySugoroku,
            openAt = week.Start, playableEndAt = week.End - 1, endAt = week.End - 1,
        };
    }

    /// <summary>The game that she has entered, with its party; refuses once its week is over.</summary>
    public static (SugorokuProgress Progress, Party Party) Entered(Visit visit)
    {
        var week = Calendar.Boards.At(visit.Now);
        // A player who has not entered this week is refused too, because the pattern fails on null
        // just as the comparison fails on an older Round.
        return visit.Player.Sugoroku is { } progress && progress.Round == week.Number ? (progress, Party.Of(week))
            : throw Refusal.ToHome("このすごろくの開催期間は終了しました。");
    }

    [Serves(BIRTHDAY_SUGOROKU_CURRENT)]
    public KvResponseBirthdaySugoroku Enter(Visit visit)
    {
        var player = visit.Player;
        var week = Calendar.Boards.At(visit.Now);
        var party = Party.Of(week);
        // A missing game compares as null and so differs from the week's number, which brings
        // first visits and old games down the same path. Entering again in the same week keeps
        // points, laps and attendants. The board gets one map for each celebrated idol.
        if (player.Sugoroku?.Round != week.Number)
            player.Sugoroku = new()
            {
                Round = week.Number,
                Maps = [.. party.Idols.Select(party.MapId).Select(id => new KvResponseBirthdaySugorokuMap { id = id, mapId = id })],
            };

        player.GoTo(Party.Link, visit.Now);
        var answer = new KvResponseBirthdaySugoroku();
        var card = memorials.Compose(player, party.Mount.Id);
        answer.user.memorial.customCard = new() { id = card.id, customCardId = card.customCardId, editableEndAt = week.End - 1 };
        // Entering sends all maps and attendants, while a roll sends back just the one map and the
        // one attendant that it changed.
        answer.user.birthdaySugoroku = new()
        {
            id = week.Number, birthdaySugorokuId = party.Id, playableEndAt = week.End - 1, maps = [.. player.Sugoroku.Maps],
            characters = [.. player.Sugoroku.Attendants],
        };
        return answer;
    }

    [Serves(BIRTHDAY_SUGOROKU_CHARACTER_REWARDS)]
    public KvResponseBirthdayCharacterRewards LapRewards(Visit visit)
    {
        var ((progress, party), answer) = (Entered(visit), new KvResponseBirthdayCharacterRewards());
        // The rewards are there even for an idol without a lap, since AttendantOf starts her with
        // an empty array.
        var given = progress.Attendants.Select(attendant => new KvResponseBirthdayCharacterRewardsCharacter
        {
            id = attendant.id, characterId = attendant.characterId,
            rewards = [.. attendant.rewards!
                .Select(x => new KvResponseBirthdayCharacterRewardsRewardData { id = x.id, rewardId = x.rewardId })],
        });
        answer.user.birthdaySugoroku = new() { id = progress.Round, birthdaySugorokuId = party.Id, characters = [.. given] };
        return answer;
    }

    /// <summary>Home asks for what an ended game still owes. Rewards are given when they are reached, so it is only put away.</summary>
    [Serves(BIRTHDAY_SUGOROKU_LAST_REWARD)]
    public KvResponseNull Settle(Visit visit)
    {
        // A game of the current week stays untouched, so this may be called in the middle of one.
        if (visit.Player.Sugoroku?.Round != Calendar.Boards.At(visit.Now).Number) visit.Player.Sugoroku = null;
        return new();
    }
}
