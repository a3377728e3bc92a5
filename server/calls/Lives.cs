/*
 * Runs a live from start to end. Starting calls go through Open, which checks song and deck,
 * describes the live and keeps an OpenLive, one for each kind; music videos use Describe alone.
 * Resume reads the open lives, and the drop calls remove them. End closes one: it records the
 * score, sends rewards, adds experience, lets the ILiveListener classes act, and then compares the
 * player with the values noted beforehand. EndMain clears the main quest after that.
 */
using Troupe.Client;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>Lives: what they are built from, what is open, and the experience and rewards at their end.</summary>
internal sealed class Lives(GameData data, Decks decks, Levels levels, Stamina stamina, Songs songs, Agency agency, Friends friends,
    Staff staff)
{
    /// <summary>
    /// The first slots of a deck perform; slots beyond this number count neither for the score nor
    /// for the check that a deck is full.
    /// </summary>
    private const int Performers = KvUserDeck.DefaultMaxCardCount, AgencyCost = 1;

    /// <summary>What one perfect judgement is worth with a deck of ordinary cards at their first level.</summary>
    private const int OrdinaryScore = 300;

    /// <summary>How much of a guest's strength counts: her card alone outweighs a beginner's deck, and ranks are to be earned.</summary>
    private const float GuestShare = 0.25f;

    // What a rank adds to the rewards of those below it.
    private static readonly (eLIVE_REWARD_TYPE Type, eITEM_TYPE[] Items)[] Rewards =
    [
        (eLIVE_REWARD_TYPE.CLEAR, [eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1]),
        (eLIVE_REWARD_TYPE.RANK_B, [eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1, eITEM_TYPE.MEMO_VOCAL_S1]),
        (eLIVE_REWARD_TYPE.RANK_A, [eITEM_TYPE.MEMO_VOCAL_S2, eITEM_TYPE.MEMO_DANCE_S2, eITEM_TYPE.MEMO_VISUAL_S2]),
        (eLIVE_REWARD_TYPE.RANK_S, [eITEM_TYPE.MEMO_VOCAL_S3, eITEM_TYPE.MEMO_DANCE_S3, eITEM_TYPE.MEMO_VISUAL_S3]),
        (eLIVE_REWARD_TYPE.RANK_SS, [eITEM_TYPE.MEMO_PLATINUM]),
    ];

    /// <summary>
    /// Picked by song like the arrays above, for the extras that the agency grants.
    /// </summary>
    private static readonly eITEM_TYPE[] ExtraRewards = [eITEM_TYPE.MEMO_VISUAL_S2, eITEM_TYPE.MEMO_VOCAL_S2, eITEM_TYPE.MEMO_DANCE_S2];

    // ---- start -------------------------------------------------------------------------------------------

    /// <summary>The live of the main quest in progress; without one, a live for its own sake with the first deck.</summary>
    [Serves(LIVE_STARTING, TUTORIAL_LIVE_STARTING)]
    public KvResponseLiveStarting StartMain(Visit visit, KvRequestLiveStarting request)
    {
        var player = visit.Player;
        // A QuestId of 0 means that no main quest is in progress. The quest's own deck is used,
        // whatever the client shows.
        ulong deckId = player.QuestId != 0 ? player.QuestDeckId : player.MainDecks[0].Id;
        var answer = Open(visit, new(eLIVE_TYPE.STANDARD, player.QuestId, request.songDifficultyId, deckId));
        // Once the run has ended, the bond chosen in it takes the place of the one found from the
        // deck.
        if (player is { QuestId: not 0, Run.IsEnded: true }) answer.characterFriendshipId = player.Run.PerformingBond;
        // Follows Open, so a refused live doesn't move the tutorial on, and comes before the
        // status is read.
        if (player.IsTutee) player.TakeTutorialStep(KvTutorialManager.eTUTORIAL.LIVE_START);
        answer.status = player.TutorialStep;
        return answer;
    }

    [Serves(ZORVI_LIVE_START)]
    public KvResponseLiveStarting StartAgency(Visit visit, KvRequestZorviLiveStarting request)
    {
        var player = visit.Player;
        // An id of 0 means playing without a guest; an id that can't be found is refused.
        var guest = request.guest.id == 0 ? null : friends.Find(visit, request.guest.id) ?? throw Refusal.ToTitle("ゲストが見つかりません。");
        var live = new OpenLive(eLIVE_TYPE.ZORVI_LIVE, request.zorviLiveId, request.songDifficultyId, request.deckId)
        {
            GuestId = request.guest.id,
        };
        // Whoever left a live unfinished has paid already, whether she takes it up again or sings another song instead.
        if (!player.OpenLives.Exists(open => open.Kind == live.Kind)) stamina.TakeLp(player, AgencyCost, visit.Now);
        // Comes after the check for an unfinished live, as Open replaces the one it looks for. The
        // LP is already taken, so the stamina in the answer is what remains.
        var answer = Open(visit, live);
        if (guest is not null)
            answer.guest = new() { isFriend = guest.isFriend, card = guest.deckFriend.GetCenterCard() ?? new() };
        var cards = CardsOf(player, FindDeck(player, live.DeckId)).ToList();
        float bonus = agency.Bonus(visit.Now, data.Find<KvMasterSongDifficulty>(live.SongDifficultyId)!.songId, cards.Select(data.IdolOf));
        // The guest is measured alone against a whole ordinary deck, then reduced to her share.
        // With 400 for the deck, 200 for the guest and a bonus of 1.5, it is (400 + 50) * 1.5 =
        // 675.
        answer.baseScore = (int)((answer.baseScore + GuestShare * ScoreOfPerfect([answer.guest.card])) * bonus);
        return answer;
    }

    /// <summary>A music video has no result, so nothing stays open.</summary>
    [Serves(MV_STARTING)]
    public KvResponseLiveStarting StartVideo(Visit visit, KvRequestMVStarting request)
    {
        // The request names a song but no chart, so the song's first chart stands for it.
        var difficulty = data.Rows<KvMasterSongDifficulty>().FirstOrDefault(row => row.songId == request.songId)
            ?? throw NoSuchSong();
        return Describe(visit, FindDeck(visit.Player, request.deckId), difficulty);
    }

    /// <summary>Opens a live in the place of any other of its kind.</summary>
    public KvResponseLiveStarting Open(Visit visit, OpenLive live)
    {
        // Whatever can be refused is checked before OpenLives is touched, so a failed start leaves
        // an earlier live of the kind open.
        var difficulty = data.Find<KvMasterSongDifficulty>(live.SongDifficultyId) ?? throw NoSuchSong();
        if (!songs.IsOpen(visit.Player, difficulty.songId)) throw Refusal.ToTitle("この楽曲はまだ解放されていません。");
        var answer = Describe(visit, FindDeck(visit.Player, live.DeckId), difficulty);
        visit.Player.OpenLives.RemoveAll(open => open.Kind == live.Kind);
        visit.Player.OpenLives.Add(live);
        return answer;
    }

    /// <summary>
    /// Gathers what the client needs to stage a song with a deck, without opening anything. Open
    /// and StartVideo share it.
    /// </summary>
    private KvResponseLiveStarting Describe(Visit visit, Deck deck, KvMasterSongDifficulty difficulty) => new()
    {
        currentDeck = decks.Show(visit.Player, deck, Performers),
        songDifficulty = new()
        {
            rankBMinScore = difficulty.rankBMinScore,
            rankAMinScore = difficulty.rankAMinScore,
            rankSMinScore = difficulty.rankSMinScore,
            rankSsMinScore = difficulty.rankSsMinScore,
        },
        user = stamina.Show(visit.Player, visit.Now),
        liveStageId = FindStage(visit.Player, difficulty.songId),
        liveAccessoryId = (int)(data.Rows<KvMasterLiveAccessory>().FirstOrDefault(x => x.songId == difficulty.songId)?.keyId ?? 0),
        baseScore = ScoreOfPerfect(CardsOf(visit.Player, deck)),
        characterFriendshipId = FindBond(visit.Player, deck),
    };

    /// <summary>
    /// Finds a deck fit to perform: it must be the player's, and its performing slots must be
    /// filled. A CardId of 0 is an empty slot.
    /// </summary>
    private static Deck FindDeck(Player player, ulong id)
    {
        var deck = player.Decks.FirstOrDefault(deck => deck.Id == id) ?? throw Refusal.ToTitle("ユニットが見つかりません。");
        if (deck.Slots.Take(Performers).Any(slot => slot.CardId == 0)) throw Refusal.ToTitle("ユニットのメンバーが足りません。");
        return deck;
    }

    private int FindStage(Player player, int songId)
    {
        // The stage of the main quest in progress comes first. Otherwise the song picks one, the
        // same each time while the table stays as it is: song 23 with 5 stages takes index 3.
        // Without stages the answer is 0.
        int ofQuest = data.Find<KvMasterMainQuest>(player.QuestId)?.liveStageId ?? 0;
        var stages = data.Rows<KvMasterLiveStage>().ToList();
        return ofQuest != 0 || stages.Count == 0 ? ofQuest : (int)stages[songId % stages.Count].keyId;
    }

    /// <summary>Grows with the cards' parameters, measured by those of the world's ordinary cards.</summary>
    private int ScoreOfPerfect(IEnumerable<KvResponseCard> cards)
    {
        // The yardstick is the average strength of ordinary R cards at the lowest level, times the
        // number of performers. If that is 5000 and the deck has 7500, a perfect is worth 300 *
        // 7500 / 5000 = 450. DefaultIfEmpty keeps Average from throwing when there are no such
        // cards; the yardstick is then 0, and the plain score is returned instead of dividing by
        // it.
        double ordinary = data.OrdinaryCards.Where(card => card.rarity == (int)eRARITY.R)
            .Select(card => GameData.StrengthOf(card, CardMinLevel)).DefaultIfEmpty(0).Average() * Performers;
        int own = cards.Sum(data.StrengthOf);
        return ordinary > 0 ? (int)Math.Round(OrdinaryScore * own / ordinary) : OrdinaryScore;
    }

    private static IEnumerable<KvResponseCard> CardsOf(Player player, Deck deck) =>
        deck.Slots.Take(Performers).Where(slot => slot.CardId != 0).Select(slot => player.FindCard(slot.CardId));

    /// <summary>The strongest bond within the deck that has a scene for its level; 0 for none.</summary>
    private int FindBond(Player player, Deck deck)
    {
        // A bond counts when both its idols perform and its present level has a scene. Among those
        // the one with the most experience wins; MaxBy gives null when none is left, which becomes
        // 0.
        var idols = CardsOf(player, deck).Select(data.IdolOf).ToHashSet();
        var scenes = data.Rows<KvMasterLiveCharacterFriendshipLevel>().Select(scene => scene.level).ToHashSet();
        return player.Bonds.Where(bond => scenes.Contains(bond.level) && IsAmong(bond, idols))
            .MaxBy(bond => bond.exp)?.characterFriendshipId ?? 0;
    }

    /// <summary>
    /// Both idols of the pair must be there. A bond whose pair isn't in the data doesn't count.
    /// </summary>
    private bool IsAmong(KvResponseCharacterFriendshipDetail bond, ICollection<int> idols) =>
        data.Find<KvMasterCharacterFriendships>(bond.characterFriendshipId) is { } pair
        && idols.Contains(pair.character1Id) && idols.Contains(pair.character2Id);

    private static Refusal NoSuchSong() => Refusal.ToTitle("楽曲が見つかりません。");

    // ---- what is open ------------------------------------------------------------------------------------

    [Serves(LIVE_RESUME)]
    public KvResponseLiveResume Resume(Visit visit)
    {
        var answer = new KvResponseLiveResume();
        // Lists what can be taken up again without changing it. There is at most one live of a
        // kind, so no entry overwrites another of the same kind.
        foreach (var live in visit.Player.OpenLives)
        {
            var (kind, target, song, deck) = live;
            if (kind == eLIVE_TYPE.STANDARD) answer.main = new() { questId = target, songDifficultyId = song, deckId = deck };
            else if (kind == eLIVE_TYPE.ZORVI_LIVE)
            {
                answer.zorviLive = new() { zorviLiveId = target, songDifficultyId = song, deckId = deck };
                // A guest who can't be found any more is left out, and the live can still be
                // resumed.
                if (friends.Find(visit, live.GuestId) is { } guest)
                    answer.zorviLive.guest = new() { id = guest.id, cardId = guest.deckFriend.GetCenterCard()?.id ?? 0 };
            }
            else if (staff.Get<EventLives>().CanResume(visit, target))
                answer.marathon = new() { marathonId = target, songDifficultyId = song, deckId = deck };
        }
        return answer;
    }

    /// <summary>
    /// Gives up the main quest in progress and its live; succeeds without one, too. The tutorial's run stays open, so that what it has
    /// given is not given again.
    /// </summary>
    [Serves(WORK_CANCEL)]
    public KvResponseNull DropMain(Visit visit)
    {
        if (!visit.Player.IsTutee)
        {
            visit.Player.QuestId = 0;
            visit.Player.QuestDeckId = 0;
        }
        // Done for a tutee as well, though her quest stays.
        visit.Player.OpenLives.RemoveAll(live => live.Kind == eLIVE_TYPE.STANDARD);
        return new();
    }

    /// <summary>The weeks begin again.</summary>
    [Serves(TUTORIAL_WORK_CANCEL)]
    public KvResponseNull RewindTutorial(Visit visit)
    {
        visit.Player.RewindTutorial();
        return DropMain(visit);
    }

    [Serves(ZORVI_LIVE_DELETE)]
    public KvResponseNull DropAgency(Visit visit)
    {
        // The LP paid at the start isn't returned, and as nothing is left open, the next agency
        // live costs LP again.
        visit.Player.OpenLives.RemoveAll(live => live.Kind == eLIVE_TYPE.ZORVI_LIVE);
        return new();
    }

    // ---- end ---------------------------------------------------------------------------------------------

    [Serves(LIVE_ENDING, TUTORIAL_LIVE_ENDING)]
    public KvResponseLiveEnding EndMain(Visit visit, KvRequestLiveEnding request)
    {
        var player = visit.Player;
        if (player.IsTutee) player.TakeTutorialStep(KvTutorialManager.eTUTORIAL.LIVE_TEST);
        var answer = End(visit, eLIVE_TYPE.STANDARD, request.liveResult, out var difficulty);
        // Only now, so that the live doesn't announce the songs that stars open: the result's page of missions does.
        answer.questResult = ClearQuest(visit, difficulty, request.liveResult.score.total);
        // Read after the live and the quest have been settled, like the status, so both describe
        // the player as she is now.
        answer.isTutee = player.IsTutee;
        answer.status = player.TutorialStep;
        return answer;
    }

    [Serves(ZORVI_LIVE_END)]
    public KvResponseLiveEnding EndAgency(Visit visit, KvRequestLiveEnding request) =>
        End(visit, eLIVE_TYPE.ZORVI_LIVE, request.liveResult, out _);

    /// <summary>Closes the open live of a kind and pays what every live pays.</summary>
    public KvResponseLiveEnding End(Visit visit, eLIVE_TYPE kind, KvRequestLiveEndingResult played,
        out KvMasterSongDifficulty difficulty)
    {
        var player = visit.Player;
        var live = player.OpenLives.Find(open => open.Kind == kind) ?? throw Refusal.ToTitle("ライブの記録が見つかりません。");
        difficulty = data.Find<KvMasterSongDifficulty>(live.SongDifficultyId) ?? throw NoSuchSong();
        // Once removed, a repeated call for the same live finds nothing and is refused, so it
        // isn't paid twice.
        player.OpenLives.Remove(live);

        // Level, open songs and video are noted before anything is gained; the end of the method
        // compares them with the state after it.
        int level = levels.OfPlayer(player.Exp).level;
        var openSongs = songs.OpenTo(player);
        bool hadVideo = songs.HasVideo(player, difficulty.songId);
        // Takes the deck as it stands now and without the check of FindDeck, so one whose slots
        // were emptied during the live doesn't block its end. Empty slots are passed over.
        var cards = CardsOf(player, player.Decks.First(deck => deck.Id == live.DeckId)).ToList();
        int rank = Ranks.Of(difficulty, played.score.total);
        // Rank 0 earns the first entry alone; rank 2 earns CLEAR, RANK_B and RANK_A. The order of
        // Rewards must therefore follow the ranks.
        var earned = Rewards.Take(rank + 1);
        if (kind == eLIVE_TYPE.ZORVI_LIVE)
            earned = earned.Concat(agency.Extras(visit.Now, difficulty, cards.Select(data.IdolOf)).Select(type => (type, ExtraRewards)));
        // The members are set in the order written: Record refuses impossible results before
        // Reward sends anything. A clearedQuestId of -1 means that no quest was cleared.
        var answer = new KvResponseLiveEnding
        {
            liveResult = Record(player, difficulty, played, rank),
            rewards = Reward(visit, difficulty, earned),
            questResult = new() { clearedQuestId = -1 },
            guest = friends.Find(visit, live.GuestId) ?? new(),
        };
        player.ProducePoint += difficulty.acquireProducePoint;
        levels.Grow(player, cards, difficulty.acquireUserExp, difficulty.acquireCardExp, difficulty.acquireFansCount);
        // Listeners may still add to what the player has, so the totals and newly opened songs are
        // worked out after them.
        foreach (var listener in staff.All<ILiveListener>()) listener.OnLiveEnded(visit, live, difficulty, answer);
        answer.user = Totals(visit, cards, level);
        // Songs open now but not before, whether by level, listener or anything else in between.
        answer.user.releasedSongs = [.. songs.OpenTo(player).Except(openSongs).Select(song => songs.Show(player, song))];
        if (!hadVideo && songs.HasVideo(player, difficulty.songId)) answer.user.mvReleasedSong = songs.Show(player, difficulty.songId);
        return answer;
    }

    private static KvResponseLiveEndingResult Record(Player player, KvMasterSongDifficulty difficulty,
        KvRequestLiveEndingResult played, int rank)
    {
        var hits = played.judgment;
        int[] counts = [hits.perfect, hits.great, hits.good, hits.miss, hits.lost, played.combo.max, played.score.total];
        // The counts come from the client. Negative ones are refused before the player's records
        // change.
        if (counts.Any(count => count < 0)) throw Refusal.ToTitle("ライブの結果が正しくありません。", 400);
        // The old best must be read before it is replaced, because the answer compares with it. A
        // chart never played has 0.
        int best = player.BestScores.GetValueOrDefault((int)difficulty.keyId), total = played.score.total;
        // Rank and score are kept apart: the better rank stays even if this live's is lower.
        player.BestRanks[(int)difficulty.keyId] = Math.Max(Ranks.Best(player, difficulty), rank);
        // Equalling the best score is no new record: with a best of 500000, 500000 changes nothing
        // and 500001 is stored and reported as updated.
        if (total > best) player.BestScores[(int)difficulty.keyId] = total;
        return new()
        {
            judgment = new() { perfect = hits.perfect, great = hits.great, good = hits.good, miss = hits.miss, lost = hits.lost },
            combo = new()
            {
                max = played.combo.max,
                isFull = hits.miss + hits.lost == 0,
                isPerfect = hits.great + hits.good + hits.miss + hits.lost == 0,
            },
            score = new() { total = total, best = Math.Max(best, total), isUpdated = total > best },
            rank = rank,
        };
    }

    /// <summary>
    /// An item for each kind of reward earned, where the world has it; all go to the present box. Harder charts, whose ranks are harder to
    /// earn, pay two or three of each.
    /// </summary>
    private List<KvResponseLiveEndingReward> Reward(Visit visit, KvMasterSongDifficulty chart,
        IEnumerable<(eLIVE_REWARD_TYPE, eITEM_TYPE[])> earned)
    {
        // Difficulty 0 pays 1 of each item, and difficulty 2 pays 3.
        int quantity = 1 + chart.difficulty;
        var rewards = new List<KvResponseLiveEndingReward>();
        foreach (var (type, items) in earned)
        {
            // The song decides which item of the group is paid, so it is the same whenever the
            // song is played. Song 7 takes index 1 of three: the dance memo for CLEAR and the
            // visual one for RANK_B, whose array is in another order. A group of one gives index
            // 0.
            int itemId = (int)items[chart.songId % items.Length];
            // An item unknown to the data is neither sent nor shown, and the other rewards go on.
            if (data.Find<KvMasterItems>(itemId) is null) continue;
            visit.Player.Send("Item", itemId, quantity, "ライブの報酬です。", visit.Now);
            rewards.Add(new()
            {
                item = new() { itemId = itemId, itemType = "Item", quantity = quantity, level = 1 },
                rewardType = RewardTypeDict.First(text => text.Value == type).Key,
            });
        }
        return rewards;
    }

    /// <summary>The player after a live, cards and idols in the order of the deck. A new level fills her stamina.</summary>
    public KvResponseLiveEndingUser Totals(Visit visit, List<KvResponseCard> cards, int levelBefore)
    {
        // Needs the level from before the experience was added; the caller must note it in time,
        // as End does.
        var player = visit.Player;
        var reached = levels.OfPlayer(player.Exp);
        var idols = cards.ConvertAll(data.IdolOf);
        // Called for its effect on the stamina before AP is raised; the second call below then
        // shows the raised value.
        stamina.Show(player, visit.Now);
        // Raises AP to the new maximum but doesn't lower it: with a maximum of 100, 30 becomes 100
        // and 130 stays.
        if (reached.level > levelBefore) player.Ap.Value = Math.Max(player.Ap.Value, reached.apMax);
        return stamina.Show(player, visit.Now, new KvResponseLiveEndingUser
        {
            id = (int)player.Id,
            producePoint = player.ProducePoint,
            exp = player.Exp,
            level = reached.level,
            cards = cards,
            characters = idols.ConvertAll(idol => player.FindIdol(idol)!),
            characterFriendships = player.Bonds.FindAll(bond => IsAmong(bond, idols)),
        });
    }

    /// <summary>What the live clears of the main quest in progress, which ends with it.</summary>
    private KvResponseLiveEndingQuestResult ClearQuest(Visit visit, KvMasterSongDifficulty difficulty, int score)
    {
        var player = visit.Player;
        var result = new KvResponseLiveEndingQuestResult { clearedQuestId = -1 };
        // Lives for their own sake end here, with nothing cleared.
        if (player.QuestId == 0) return result;
        foreach (var mission in data.Rows<KvMasterMainQuestConditionMission>().Where(row => row.questId == player.QuestId))
        {
            var asked = mission.GetCondition();
            // Song, difficulty and score must all fit; a difficulty of -1 accepts any chart of the
            // song. Missions of other types aren't met by a live.
            bool isMet = mission.IsMissionTypeSong() && asked.songId == difficulty.songId
                && (asked.difficulty == -1 || asked.difficulty == difficulty.difficulty) && score >= asked.totalScore;
            // Missions cleared in an earlier try are passed over, so their rewards are given once.
            if (!isMet || player.ClearedQuestMissions.Contains((int)mission.keyId)) continue;
            player.ClearedQuestMissions.Add((int)mission.keyId);
            result.clearedConditionMissionIds.Add((int)mission.keyId);
            foreach (var item in data.Rows<KvMasterMainQuestConditionMissionRewardItem>()
                .Where(row => row.rewardSetId == mission.rewardSetId))
            {
                // A song is opened for the player at once, while other rewards go to the present
                // box.
                if (SearchItemMajorTypeEnum(item.itemType) == eMAJOR_ITEM.SONG) player.ReleasedSongs.Add(item.itemId);
                else player.Send(item.itemType, item.itemId, item.quantity, "プロデュースミッションの報酬です。", visit.Now, item.level);
            }
        }
        // The quest is cleared by finishing the live, even if none of its missions was met. It is
        // reported the first time; on a repeat the answer keeps -1.
        if (!player.ClearedQuests.Contains(player.QuestId))
        {
            player.ClearedQuests.Add(player.QuestId);
            result.clearedQuestId = player.QuestId;
        }
        // Ends the quest on a repeat, too, so the next main live is one for its own sake until
        // another quest begins.
        player.QuestId = 0;
        player.QuestDeckId = 0;
        return result;
    }
}
