/*
 * Keeps friend lists, requests and daily cheers. An id belongs either to an invented producer, who
 * has no Player to write to, or to another player, whose lists must mirror this one's; PlayerOf
 * tells them apart and BothSides lists whom to change. A request leads through Ask and Accept to
 * Join, while Delete undoes each of these states. The reading calls run Settle first, so that what
 * the invented producers have done meanwhile is included. Find and Row then build what the client
 * sees.
 */
using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>Friendships, with invented producers and between players. Between players each change is written to both.</summary>
internal sealed partial class Friends(GameData data, Producers producers, Levels levels)
{
    /// <summary>
    /// Limits only the requests a player has sent; received ones are not counted.
    /// </summary>
    private const int MostRequests = 30;

    [Serves(FRIEND_GET)]
    public KvResponseFriend List(Visit visit)
    {
        Settle(visit);
        // Requests are appended as they come, so reversing puts the latest addition first.
        List<KvResponseFriendship> Waiting(bool isSent) =>
            [.. visit.Player.FriendRequests.Where(x => x.IsSent == isSent).Reverse().SelectMany(x => Row(visit, x.OtherId, x.At))];
        return new()
        {
            approvedFriendships = [.. Approved(visit)], requestingFriendships = Waiting(true), requestedFriendships = Waiting(false),
        };
    }

    [Serves(FRIEND_REQUESTED_COUNT)]
    public KvResponseFriendRequestedCount CountRequests(Visit visit)
    {
        Settle(visit);
        return new() { requestedFriendshipsCount = visit.Player.FriendRequests.Count(request => !request.IsSent) };
    }

    /// <summary>The player finds herself, too. An id that is nobody's gets the empty answer.</summary>
    [Serves(USER_SEARCH)]
    public KvResponseFriendDetail Search(Visit visit, KvRequestFriendSearch request)
    {
        Settle(visit);
        return Find(visit, request.id) ?? new();
    }

    /// <summary>To ask one who has asked is to accept; to ask again changes nothing.</summary>
    [Serves(FRIEND_REQUEST)]
    public KvResponseFriendDetail Ask(Visit visit, KvRequestFriendRequest request)
    {
        var player = visit.Player;
        uint id = request.friendId;
        if (id == player.Id || Find(visit, id) is not { } other) throw Refusal.Decline("そのプロデューサーには申請できません。");
        // The other producer's id doubles as the friendship's id, so it can be handed straight to
        // Accept.
        if (other.friendship.isRequested) return Accept(visit, new() { friendship_id = id });
        // A nonzero id here means that they are friends already or that a request is under way.
        if (other.friendship.id != 0) return other;

        RequireRoom(visit, id);
        if (player.FriendRequests.Count(x => x.IsSent) >= MostRequests) throw Refusal.Decline("これ以上申請できません。\n申請中のものを整理してください。");
        player.FriendRequests.Add(new(id, visit.Now, IsSent: true));
        // Written on the other side as received. An invented producer has no such side, and her
        // answer comes later through Settle.
        PlayerOf(visit, id)?.FriendRequests.Add(new(player.Id, visit.Now, IsSent: false));
        // Looked up again because other still shows the state before the request.
        return Find(visit, id)!;
    }

    [Serves(FRIEND_ACCEPT)]
    public KvResponseFriendDetail Accept(Visit visit, KvRequestFriendAccept request)
    {
        uint id = IdOf(request.friendship_id);
        // Accepting twice is harmless: an existing friend skips the checks and is simply shown.
        if (!visit.Player.Friends.Contains(id))
        {
            // Only a received request can be accepted; a player cannot accept the one she sent.
            if (visit.Player.RequestWith(id) is not { IsSent: false }) throw Refusal.Decline("この申請は取り消されています。");
            RequireRoom(visit, id);
            Join(visit, id);
        }
        return Find(visit, id) ?? new();
    }

    /// <summary>Takes a request back, turns one down, or ends a friendship.</summary>
    [Serves(FRIEND_DELETE)]
    public KvResponseFriendDetail Delete(Visit visit, KvRequestFriendDelete request)
    {
        uint id = IdOf(request.friendship_id);
        // Removing what is not there does nothing, so one loop serves a sent request, a received
        // one and a friendship.
        foreach (var (player, otherId) in BothSides(visit, id))
        {
            player.Friends.Remove(otherId);
            player.FriendRequests.RemoveAll(x => x.OtherId == otherId);
        }
        return Find(visit, id) ?? new();
    }

    [Serves(SEND_YELL)]
    public KvResponseSendYell Yell(Visit visit, KvRequestSendYell request)
    {
        uint id = IdOf(request.id);
        if (!IsYellable(visit, id)) throw Refusal.ReloadScreen("いまはエールを送れません。");
        Cheer(visit, [id]);
        return new() { approvedFriendships = [.. Approved(visit)], yelledFriendshipId = (int)id };
    }

    [Serves(SEND_YELL_ALL)]
    public KvResponseSendYellAll YellAll(Visit visit)
    {
        // The list must be complete before Cheer runs, since Cheer marks these friends as no
        // longer yellable.
        var ids = visit.Player.Friends.FindAll(id => IsYellable(visit, id));
        Cheer(visit, ids);
        return new() { approvedFriendships = [.. Approved(visit)], yelledFriendshipIds = [.. ids.Select(id => (int)id)] };
    }

    /// <summary>Whether a friend has not been cheered today.</summary>
    public bool AwaitsYell(Visit visit)
    {
        Settle(visit);
        return visit.Player.Friends.Exists(id => IsYellable(visit, id));
    }

    /// <summary>Any producer as the player sees her; null for an id that is nobody's.</summary>
    public KvResponseFriendDetail? Find(Visit visit, uint id)
    {
        // Invented producers are tried first, and PlayerOf gives null for their ids.
        if (Producers.Find(id) is { } invented) return producers.Detail(visit, invented);
        if (PlayerOf(visit, id) is not { } other) return null;
        KvResponseDecksSub First(List<Deck> decks) => decks.FirstOrDefault()?.Show(other, data, KvUserDeck.DefaultMaxCardCount) ?? new();
        return new()
        {
            id = id, name = other.Name, comment = other.Comment, exp = other.Exp, level = levels.OfPlayer(other.Exp).level,
            lastLoginedAt = other.LastLoginAt, configuredMedals = Medals.WornBy(other), isFriend = visit.Player.Friends.Contains(id),
            friendship = visit.Player.StatusWith(id), deckFriend = First(other.AgencyDecks), deckMyDesk = First(other.HomeDecks),
        };
    }

    /// <summary>Those who were here last come first.</summary>
    public IEnumerable<KvResponseFriendship> Approved(Visit visit) =>
        visit.Player.Friends.SelectMany(id => Row(visit, id, 0)).OrderByDescending(row => row.friend.lastLoginedAt);

    /// <summary>
    /// A plain cast would wrap round and hit somebody else: 4294967297 would become 1. Too large an
    /// id becomes 0 instead, which PlayerOf treats as nobody.
    /// </summary>
    private static uint IdOf(ulong friendshipId) => friendshipId <= uint.MaxValue ? (uint)friendshipId : 0;

    private static Player? PlayerOf(Visit visit, uint id) => id == 0 || Producers.Find(id) is not null ? null : visit.Players.Find(id);

    private static IEnumerable<(Player Player, uint OtherId)> BothSides(Visit visit, uint id) =>
        PlayerOf(visit, id) is { } other ? [(visit.Player, id), (other, visit.Player.Id)] : [(visit.Player, id)];

    /// <summary>
    /// Checks neither room nor an existing friendship, so callers must do so first. Requests
    /// between the two are cleared in both directions, and each player involved may earn a medal.
    /// </summary>
    private static void Join(Visit visit, uint id)
    {
        foreach (var (player, otherId) in BothSides(visit, id))
        {
            player.FriendRequests.RemoveAll(x => x.OtherId == otherId);
            player.Friends.Add(otherId);
            Medals.Award(player, visit.Now);
        }
    }

    /// <summary>
    /// Yells holds the number of the day of the last cheer, so a new day opens the friend again
    /// without a reset. int.MinValue stands for never cheered.
    /// </summary>
    private static bool IsYellable(Visit visit, uint id) =>
        visit.Player.Friends.Contains(id) && visit.Player.Yells.GetValueOrDefault(id, int.MinValue) != Calendar.Days.At(visit.Now).Number;

    private void Cheer(Visit visit, List<uint> ids)
    {
        // Without this an empty list would still send a present, of zero coins.
        if (ids.Count == 0) return;
        foreach (uint id in ids) visit.Player.Yells[id] = Calendar.Days.At(visit.Now).Number;
        // All cheers of one call are thanked for in a single present: three friends at one coin
        // each bring three coins.
        int coins = ids.Count * data.Constant(KvDef.YellItemAcquiredQuantityKey, 1);
        visit.Player.Send("Item", (int)KvDef.eITEM_TYPE.TRADE_COIN, coins, "エールのお礼です。", visit.Now);
    }

    /// <summary>
    /// The limit itself is full: at a maximum of 50, a player with 49 friends has room and one with
    /// 50 has not.
    /// </summary>
    private bool HasRoom(Player player) => player.Friends.Count < levels.OfPlayer(player.Exp).friendsCountMax;

    /// <summary>
    /// Both sides are checked before anything is written, so a friendship is not left half made.
    /// For an invented producer only the player's own room counts.
    /// </summary>
    private void RequireRoom(Visit visit, uint id)
    {
        if (!HasRoom(visit.Player)) throw Refusal.Decline("フレンドの数が上限に達しています。");
        if (PlayerOf(visit, id) is { } other && !HasRoom(other)) throw Refusal.Decline("相手のフレンドの数が上限に達しています。");
    }

    /// <summary>None for a player whose file is gone.</summary>
    private IEnumerable<KvResponseFriendship> Row(Visit visit, uint id, long createdAt) =>
        Find(visit, id) is { } other ? [new(other) { createdAt = createdAt, yellable = IsYellable(visit, id) }] : [];
}
