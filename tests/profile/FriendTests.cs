/*
 * Runs the server's friendship and medal rules directly, inside Change, without going through the
 * screens. A rule is asked with a visit, which carries the player and the moment; another player
 * or a later time is a copy of that visit with one value replaced. A broken rule shows as a
 * Refusal, and a kept one in the lists, presents and medals read afterwards.
 */
using Troupe.Server;
using Troupe.World;

namespace Troupe.Tests;

/// <summary>Friendships and medals, by the server's rules.</summary>
public class FriendTests : GameTest
{
    /// <summary>
    /// Moves only the visit's moment; the server's own clock stays, so later calls count from the
    /// same start.
    /// </summary>
    private static Visit After(Backstage server, long seconds) => server.Visit with { Now = server.Now + seconds };

    [Fact]
    public void Two_players_ask_accept_lend_their_cards_and_part() => Driver.Start().Change(server =>
    {
        var friends = server.Get<Friends>();
        var me = server.Visit;
        var her = me with { Player = me.Players.Add(me.Now) };
        server.Get<Welcome>().Prepare(her.Player, her.Now);
        uint mine = me.Player.Id;
        uint hers = her.Player.Id;

        Assert.Throws<Refusal>(() => friends.Ask(me, new() { friendId = mine }));
        Assert.Throws<Refusal>(() => friends.Accept(her, new() { friendship_id = mine }));
        friends.Ask(me, new() { friendId = hers });
        // Asking twice is no error, and it makes no second request: her list below holds a single
        // one.
        var asked = friends.Ask(me, new() { friendId = hers }).friendship;
        // Only the one who was asked may accept, not the one who asked.
        Assert.Throws<Refusal>(() => friends.Accept(me, new() { friendship_id = asked.id }));
        Assert.True(friends.Accept(her, new() { friendship_id = Assert.Single(friends.List(her).requestedFriendships).id }).isFriend);

        Assert.Equal(hers, Assert.Single(server.Get<Agency>().Guests(me).friends).centerCard.userId);
        Assert.Empty(friends.List(me).requestingFriendships);
        friends.Delete(me, new() { friendship_id = asked.id });
        Assert.Empty(friends.List(her).approvedFriendships);

        // Requests that cross make friends, unless one of them has no room.
        friends.Ask(her, new() { friendId = mine });
        // Twenty friends fill her list, so my crossing request is refused although she has asked
        // me. Once the list is empty, the same call makes us friends at once.
        her.Player.Friends.AddRange(Producers.All.Take(20).Select(x => x.Id));
        Assert.Throws<Refusal>(() => friends.Ask(me, new() { friendId = hers }));
        her.Player.Friends.Clear();
        Assert.True(friends.Ask(me, new() { friendId = hers }).isFriend);
    });

    [Fact]
    public void Invented_producers_ask_and_answer_in_time_and_never_overfill_the_list() => Driver.Start().Change(server =>
    {
        var friends = server.Get<Friends>();
        foreach (var producer in Producers.All.Take(30)) friends.Ask(server.Visit, new() { friendId = producer.Id });
        Assert.True(friends.List(server.Visit) is { approvedFriendships: [], requestedFriendships: [] });
        Assert.Single(friends.List(After(server, 15 * 60)).requestedFriendships);
        // Thirty were asked, but the list ends at 20.
        Assert.Equal(20, friends.List(After(server, Calendar.Day)).approvedFriendships.Count);

        server.Player.Friends.Clear();
        var later = friends.List(After(server, 400L * Calendar.Day));
        // However long the player stays away, no more than three requests wait, and none of the
        // player's own is still open.
        Assert.Equal((3, 0), (later.requestedFriendships.Count, later.requestingFriendships.Count));
        foreach (var request in later.requestedFriendships) friends.Delete(server.Visit, new() { friendship_id = request.id });
        // The same moment is asked again, so a request that was turned down must not be invented
        // anew.
        Assert.Empty(friends.List(After(server, 400L * Calendar.Day)).requestedFriendships);
    });

    [Fact]
    public void Words_that_would_not_fit_another_players_rows_are_refused() => Driver.Start().Change(server =>
    {
        void Tell(string name, string comment) => server.Get<Profile>().Update(server.Visit, new() { name = name, comment = comment });
        // In turn: empty, blank, made of invisible characters, 11 characters long, broken over two
        // lines, and 公式P.
        foreach (string name in (string[])["", "　 ", "\u200B\u3164\uFE0F", "じゅういちもじのなまえ", "上\n下", "公式P"]) Assert.Throws<Refusal>(() => Tell(name, ""));
        // 51 characters are too long, and 50 line breaks are refused although they are fewer
        // characters.
        foreach (string comment in (string[])[new('あ', 51), new('\n', 50)]) Assert.Throws<Refusal>(() => Tell("P", comment));
        // Markup, a character outside the basic plane and a format placeholder are all accepted in
        // a name.
        Tell("<b>🌟{0}", "");
    });

    [Fact]
    public void A_friend_is_cheered_once_a_day() => Driver.Start(Who.Veteran).Change(server =>
    {
        var friends = server.Get<Friends>();
        uint first = server.Player.Friends[0];
        server.Player.Presents.Clear();
        friends.Yell(server.Visit, new() { id = first });
        // The first has been cheered today and the second is no friend. The third equals a
        // friend's id in its lower 32 bits, so it would pass if the id were cut down to a uint.
        foreach (ulong id in new ulong[] { first, Producers.All[50].Id, (1UL << 32) + server.Player.Friends[1] })
            Assert.Throws<Refusal>(() => friends.Yell(server.Visit, new() { id = id }));
        // Six friends less the one already cheered make 5, a repeat at the same moment makes 0,
        // and a day later all 6 can be cheered again.
        Assert.Equal([5, 0, 6], new[] { 0, 0, Calendar.Day }.Select(after => friends.YellAll(After(server,
            after)).yelledFriendshipIds.Length));
        // 1 + 5 + 6 cheers at 10 each.
        Assert.Equal(120, server.Player.Presents.Sum(present => present.quantity));
    });

    [Fact]
    public void A_medal_comes_once_keeps_the_best_rank_and_only_held_ones_are_worn() => Driver.Start().Change(server =>
    {
        var medals = server.Get<Medals>();
        server.Do(Deed.FullCombo, 10);
        // The eleventh full combo raises the medal's number to 11 but sends no second present.
        server.Do(Deed.FullCombo);
        Assert.Single(server.Player.Presents, present => present.itemType == "Medal");
        // Rank 3 is the best of these, and it must survive the worse rank 20 that comes after it.
        foreach (int rank in new[] { 9, 3, 20 }) server.Player.Send("Medal", Honour.MarathonRank, 1, "", server.Now, level: rank);
        server.TakeMedals();
        Assert.Equal([(7, 11), (Honour.MarathonRank, 3)], medals.List(server.Visit).medals.Select(medal => (medal.id, medal.num)));
        // Refused are the same medal twice, a medal not held, and lists of one and of three ids.
        foreach (int[] worn in (int[][])[[7, 7], [1, 0], [7], [7, 0, 0]]) Assert.Throws<Refusal>(() => medals.Wear(server.Visit,
            new() { medalIds = worn }));
    });
}
