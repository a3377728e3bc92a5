/*
 * Plays a roll of the dice or the use of fever tickets, changing the player's progress in place
 * and answering with what has changed. A roll takes AP, walks cell by cell, settles the fever
 * gauge, multiplies the points, gives the rewards and lastly lets idol and player grow. Points are
 * kept on the map, whichever idol attends; place, fever and earned lap rewards are kept on the
 * attendant. Both calls go through SugorokuDoors.Entered, so they work just for a player who has
 * entered this week's game.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using Troupe.Client;
using Attendant = Troupe.Client.KvResponseBirthdaySugorokuAttendantCharacter;
using Reward = Troupe.Client.KvResponseBirthdaySugorokuRollDiceRewardItem;

namespace Troupe.Server;

/// <summary>The rules of the birthday board: a roll with all that it brings, and fever.</summary>
internal sealed class Sugorokus(GameData data, SugorokuCells cells, Stamina stamina, Levels levels, Lives lives, Songs songs)
{
    /// <summary>
    /// A roll of 4 outside fever fills the gauge by 4 + 3 * 4 = 16; a roll in fever takes 25 from
    /// it, whatever the dice show.
    /// </summary>
    private const int ExpOfRoll = 8, FeverOfRoll = 4, FeverOfStep = 3, FeverSpent = 25;

    private static readonly int[] Faces = [1, 2, 3, 4, 5, 6];

    [Serves(BIRTHDAY_SUGOROKU_ROLL_DICE)]
    public KvResponseBirthdaySugorokuRollDice Roll(Visit visit, KvRequestBirthdaySugorokuRollDice request)
    {
        var (player, (progress, party)) = (visit.Player, SugorokuDoors.Entered(visit));
        var map = progress.Maps.Find(one => one.mapId == request.birthdaySugorokuMapId) ?? throw Refusal.ToTitle("そのマップはありません。");
        var attendant = AttendantOf(visit, request.characterId);
        // This comes after the map and the idol are checked, so that a request naming a wrong one
        // is refused before AP is taken.
        stamina.TakeAp(player, data.Constant(DataStore.StaminaKey, 0), visit.Now, Refusal.Decline);

        // The fever state is noted before the gauge moves. The roll that ends a fever therefore
        // still earns the fever coefficient, and the roll that starts one does not.
        var result =
            new KvResponseBirthdaySugorokuRollDiceResult { inFever = attendant.inFever, dice = cells.Pick(Faces), userExp = ExpOfRoll };
        result.cells = Walk(visit, map, attendant, result.dice);
        // From a gauge of 30, one roll leaves 5 and fever goes on; the next stops at 0 and ends
        // it. Rolls in fever add nothing to the gauge.
        if (attendant.inFever) attendant.inFever = (attendant.feverPoint = Math.Max(0, attendant.feverPoint - FeverSpent)) > 0;
        else AddFever(attendant, FeverOfRoll + FeverOfStep * result.dice);

        // The coefficient from the cells and the one from fever multiply each other rather than
        // add up.
        int multiplier = result.ComputeTotalEventPointCoefficient()
            * (result.inFever ? data.Constant(DataStore.FeverCoefficientKey, 1) : 1);
        result.eventPoint = result.ComputeTotalEventPoint() * multiplier;
        // Arguments are evaluated from left to right: map.point is passed as the old total first,
        // then raised and passed as the new one. Swapping them would leave no span between the
        // two, and no reward would be reached.
        result.eventPointRewards = [.. Reached(map.mapId, map.point, map.point += result.eventPoint)];
        // Lap rewards are missing here because FinishLap has already given them during the walk.
        foreach (var reward in result.GetCellEffects().Select(effect => effect.reward).Concat(result.eventPointRewards))
            Give(visit, map.mapId, reward);

        var user = Grow(visit, attendant, result);
        user.birthdaySugoroku =
            new() { id = progress.Round, birthdaySugorokuId = party.Id, playable = true, map = map, character = attendant };
        return new() { result = result, user = user };
    }

    /// <summary>The last ticket may spill over, but none is taken that would be lost whole.</summary>
    [Serves(BIRTHDAY_SUGOROKU_USE_ITEM)]
    public KvResponseBirthdaySugorokuUseItem UseTickets(Visit visit, KvRequestBirthdaySugorokuUseItem request)
    {
        var (progress, party) = SugorokuDoors.Entered(visit);
        var attendant = AttendantOf(visit, request.characterId);
        var stack = visit.Player.TakeItem(request.userItemId, request.quantity, visit.Now);
        if (data.Find<KvMasterItems>(stack.itemId) is not { type: KvScreenBirthdaySugorokuDomain.FeverTicketType } ticket)
            throw Refusal.ToTitle("このアイテムはすごろくでは使えません。");
        // All tickets but the last must leave the gauge below its maximum. With a gauge of 80, a
        // maximum of 100 and tickets worth 10, two pass (80 + 10 is below 100) and three are
        // refused (80 + 20 is not). The 1L makes the sum a long, so a huge quantity cannot
        // overflow its way past the check.
        if (attendant.feverPoint + (request.quantity - 1L) * ticket.value >= data.Constant(AttendantCharacter.MaxFeverKey, 0))
            throw Refusal.Decline("フィーバーゲージはこれ以上ふえません。");
        AddFever(attendant, request.quantity * ticket.value);

        var answer = new KvResponseBirthdaySugorokuUseItem();
        answer.user.item = new() { id = stack.id, itemId = stack.itemId, quantity = stack.quantity, endAt = stack.endAt };
        answer.user.birthdaySugoroku = new() { id = progress.Round, birthdaySugorokuId = party.Id, character = attendant };
        return answer;
    }

    public Map BoardOf(int mapId) => MapFactory.Create(data.Table<KvMasterBirthdaySugorokuMap>()[mapId].patternId,
        data.Rows<KvMasterBirthdaySugorokuMapPatternRoute>(), data.Rows<KvMasterBirthdaySugorokuMapPatternCell>(),
        data.Table<KvMasterBirthdaySugorokuCell>());

    /// <summary>Refuses a stranger, and an idol who is being celebrated.</summary>
    public static Attendant AttendantOf(Visit visit, int idol)
    {
        var (progress, party) = SugorokuDoors.Entered(visit);
        if (visit.Player.FindIdol(idol) is null || party.Idols.Any(celebrated => celebrated.Id == idol))
            throw Refusal.ToTitle("このアイドルは付き添いにえらべません。");
        var attendant = progress.Attendants.Find(one => one.characterId == idol);
        // An idol joins the game the first time she is asked for, so this lookup can change the
        // progress. The empty arrays are what the code that reads maps and rewards without a null
        // check relies on.
        if (attendant is null) progress.Attendants.Add(attendant = new() { id = idol, characterId = idol, maps = [], rewards = [] });
        return attendant;
    }

    /// <summary>Passing the start counts a lap; only the last cell has effects.</summary>
    private KvResponseBirthdaySugorokuRollDiceCell[] Walk(Visit visit, KvResponseBirthdaySugorokuMap map, Attendant attendant, int steps)
    {
        var board = BoardOf(map.mapId);
        var place = Array.Find(attendant.maps!, one => one.mapId == map.mapId);
        // Her first walk on a map sets out from the start cell. That counts no lap, since laps are
        // counted on arriving there.
        if (place is null)
            attendant.maps = [.. attendant.maps!, place = new() { id = map.id, mapId = map.mapId, cellNumber = board.StartCell.Number }];

        var cell = board.FindCell(place.cellNumber);
        var walked = new KvResponseBirthdaySugorokuRollDiceCell[steps];
        for (int i = 0; i < steps; i++)
        {
            cell = board.FindNext(cell);
            // The place is the object stored on the attendant, so the last pass of the loop leaves
            // her where the next roll sets out.
            walked[i] = new() { number = place.cellNumber = cell.Number };
            if (cell == board.StartCell) walked[i].lap = FinishLap(visit, map, attendant);
        }
        // There must be at least one step for a last cell to exist; the smallest of the Faces
        // grants that.
        walked[^1].effects = cells.EffectsOf(cell.Kind);
        return walked;
    }

    /// <summary>
    /// The map counts the laps of all its attendants, while the attendant counts her own across all
    /// maps. Her count alone decides the reward.
    /// </summary>
    private KvResponseBirthdaySugorokuRollDiceLap FinishLap(Visit visit, KvResponseBirthdaySugorokuMap map, Attendant attendant)
    {
        map.lapsCount++;
        var lap = new KvResponseBirthdaySugorokuRollDiceLap { lapsCount = ++attendant.lapsCount };
        // The level is one ahead of the laps: her first lap looks for level 2, her third for level
        // 4. A lap without a row is still counted but brings nothing.
        var row = data.Rows<KvMasterBirthdaySugorokuCharacterReward>()
            .FirstOrDefault(x => x.characterId == attendant.characterId && x.lapsLevel == lap.lapsCount + 1);
        if (row is null) return lap;
        attendant.rewards = [.. attendant.rewards!, new() { id = (int)row.keyId, rewardId = (int)row.keyId }];
        Give(visit, map.mapId,
            lap.reward = new() { itemType = row.itemType, itemId = row.itemId, quantity = row.quantity, level = row.level });
        return lap;
    }

    /// <summary>Fever begins at the mark, and lasts until the gauge is empty.</summary>
    private void AddFever(Attendant attendant, int points)
    {
        attendant.feverPoint = Math.Min(attendant.feverPoint + points, data.Constant(AttendantCharacter.MaxFeverKey, 0));
        // This can switch fever on but not off, so tickets used during fever merely prolong it; a
        // roll is what ends it.
        attendant.inFever |= attendant.feverPoint >= data.Constant(AttendantCharacter.FeverStartKey, 0);
    }

    /// <summary>The steps of the ladder between two totals, in their order. A repeating one gives any of its rewards.</summary>
    private IEnumerable<Reward> Reached(int mapId, int before, int after)
    {
        int pattern = data.Table<KvMasterBirthdaySugorokuMap>()[mapId].rewardPatternId;
        // The order matters twice: rewards come out from the lowest step up, and the last entry
        // serves below as the top of the ladder.
        var steps = data.Rows<KvMasterBirthdaySugorokuMapPoint>()
            .Where(x => x.rewardPatternId == pattern).OrderBy(x => x.requiringPoint).ToList();
        // The lower bound is left out and the upper one included. A step at 100 is paid when the
        // total goes from 90 to 100, and not again on the roll that starts from 100.
        foreach (var step in steps.Where(x => before < x.requiringPoint && x.requiringPoint <= after))
            foreach (var row in data.Rows<KvMasterBirthdaySugorokuMapPointReward>().Where(x => x.pointId == step.keyId))
                yield return new() { itemType = row.itemType, itemId = row.itemId, quantity = row.quantity, level = row.level };

        var repeating = data.Rows<KvMasterBirthdaySugorokuMapIteratingPoint>()
            .Where(x => x.rewardPatternId == pattern).MaxBy(x => x.iteratingPoint);
        // MaxBy gives null when the pattern has no repeating step, which ends here. Demanding more
        // than 0 also keeps the division below from dividing by zero.
        if (repeating is not { iteratingPoint: > 0 and int interval }) yield break;
        int top = steps.LastOrDefault()?.requiringPoint ?? 0;
        // Counts the multiples of the interval passed beyond the top. With a top of 1000 and an
        // interval of 300, going from 1200 to 1700 gives 700 / 300 - 200 / 300 = 2 - 0, so two
        // rewards. Points below the top count as 0.
        for (int due = Math.Max(0, after - top) / interval - Math.Max(0, before - top) / interval; due > 0; due--)
        {
            var row = cells.Pick(
                [.. data.Rows<KvMasterBirthdaySugorokuMapIteratingPointReward>().Where(x => x.iteratingPointId == repeating.keyId)]);
            yield return new() { itemType = row.itemType, itemId = row.itemId, quantity = row.quantity, level = row.level };
        }
    }

    /// <summary>Pieces for the memorial are hers at once, all else goes to the present box.</summary>
    private void Give(Visit visit, int mapId, Reward reward)
    {
        // Roll hands in the reward of each effect without sorting them, so those that name no item
        // have to stop here.
        if (reward.itemId == 0) return;
        string type = reward.itemType;
        int id = reward.itemId;
        // A flexible item stands for a different real one on each map. Only the local type and id
        // are exchanged, so the answer still shows the flexible item; a map without a matching row
        // makes First throw.
        if (type == KvMasterBirthdaySugorokuFlexibleItem.FlexibleItemType)
        {
            var real = data.Rows<KvMasterBirthdaySugorokuFlexibleItem>()
                .First(x => x.birthdaySugorokuMapId == mapId && x.flexibleItemId == id);
            type = real.itemType;
            id = real.itemId;
        }
        if (!Memorials.TryGive(visit.Player, type, id, reward.quantity))
            visit.Player.Send(type, id, reward.quantity, "バースデーすごろくの報酬です。", visit.Now, reward.level);
    }

    private KvResponseBirthdaySugorokuRollDiceUser Grow(Visit visit, Attendant attendant, KvResponseBirthdaySugorokuRollDiceResult result)
    {
        var player = visit.Player;
        var idol = player.FindIdol(attendant.characterId)!;
        // Trust stops at the exp of the highest level, and the level is worked out from the capped
        // value.
        idol.exp = Math.Min(idol.exp + result.ComputeTotalTrustExp(), data.Rows<KvMasterCharacterTrustLevel>().Max(row => row.exp));
        idol.level = levels.OfTrust(idol.exp);
        // With a limit of 200, a player at 190 gains at most 10. One who already holds 210 has a
        // room of 0 and keeps it all, where a negative room would take AP away.
        int room = Math.Max(0, data.Constant(KvDef.ApMaxConstKey, int.MaxValue) - player.Ap.Value);
        player.Ap.Value += Math.Min(result.ComputeTotalRecoverAp(), room);

        // The level and the open songs are taken before the exp is added, since they are what the
        // new state is compared with; taken later, no song would count as newly released.
        int level = levels.OfPlayer(player.Exp).level;
        var openSongs = songs.OpenTo(player);
        player.Exp += result.userExp;
        var totals = lives.Totals(visit, [], level);
        return stamina.Show(player, visit.Now, new KvResponseBirthdaySugorokuRollDiceUser
        {
            id = totals.id, exp = totals.exp, level = totals.level,
            releasedSongs = [.. songs.OpenTo(player).Except(openSongs).Select(song => songs.Show(player, song))],
        });
    }
}
