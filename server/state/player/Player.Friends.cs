using Troupe.Client;

namespace Troupe.Server;

/// <content>The player among the others, who are invented <see cref="Producers"/> or players of this server.</content>
public sealed partial class Player
{
    /// <summary>The ids of those who are her friends.</summary>
    public List<uint> Friends { get; init; } = [];

    /// <summary>At most one for each other producer, and none for a friend.</summary>
    public List<FriendRequest> FriendRequests { get; init; } = [];

    /// <summary>
    /// The number of the day on which she last cheered each one. It outlasts the friendship, so that a new one earns no second cheer.
    /// </summary>
    public Dictionary<uint, int> Yells { get; init; } = [];

    /// <summary>How often it has been an invented producer's turn to ask her, whether one did or not.</summary>
    public int FriendTurns { get; set; }

    internal FriendRequest? RequestWith(uint otherId) => FriendRequests.Find(request => request.OtherId == otherId);

    /// <summary>A friendship goes by the other one's id, so nobody can name one that is not her own.</summary>
    internal KvResponseFriendshipStatus StatusWith(uint otherId) => new()
    {
        id = Friends.Contains(otherId) || RequestWith(otherId) is not null ? otherId : 0,
        isRequesting = RequestWith(otherId)?.IsSent == true, isRequested = RequestWith(otherId)?.IsSent == false,
    };
}
