using Troupe.World;

namespace Troupe.Server;

/// <content>
/// What the invented producers do of their own accord. It follows from the time, and is caught up on when the player looks.
/// </content>
internal sealed partial class Friends
{
    private const int FirstAskAfter = 10 * 60, AskEvery = 8 * Calendar.Hour, MostAsking = 3;
    private const int QuickestAnswer = 60, SlowestAnswer = 3 * Calendar.Hour;
    private const double Willingness = 0.85;

    private void Settle(Visit visit)
    {
        Answer(visit);
        AskInTurn(visit);
    }

    /// <summary>The keen ones answer within minutes, and most say yes. While the player has no room, they wait.</summary>
    private void Answer(Visit visit)
    {
        foreach (var request in visit.Player.FriendRequests.FindAll(x => x.IsSent))
        {
            if (Producers.Find(request.OtherId) is not { } asked) continue;
            if (visit.Now < request.At + QuickestAnswer + SlowestAnswer * Math.Pow(1 - asked.Zeal, 3)) continue;
            if (asked.Luck(Calendar.Days.At(request.At).Number) > Willingness) visit.Player.FriendRequests.Remove(request);
            else if (HasRoom(visit.Player)) Join(visit, asked.Id);
        }
    }

    /// <summary>One asks soon after the player has begun, then one every few hours, unless a few are waiting already.</summary>
    private void AskInTurn(Visit visit)
    {
        var player = visit.Player;
        long first = player.CreatedAt + FirstAskAfter;
        int turns = visit.Now < first ? 0 : (int)((visit.Now - first) / AskEvery) + 1;
        for (int turn = Math.Max(player.FriendTurns, turns - MostAsking); turn < turns; turn++)
        {
            if (!HasRoom(player) || player.FriendRequests.Count(x => !x.IsSent) >= MostAsking) break;
            if (Producers.All.Where(x => player.StatusWith(x.Id).id == 0).MinBy(x => x.Luck(player.Id + turn)) is { } asking)
                player.FriendRequests.Add(new(asking.Id, first + (long)turn * AskEvery, IsSent: false));
        }
        player.FriendTurns = turns;
    }
}
