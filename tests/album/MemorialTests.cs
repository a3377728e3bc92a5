using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Cast;

namespace Troupe.Tests.AlbumTests;

public class MemorialTests : GameTest
{
    [Fact]
    public void A_units_last_memory_earns_its_card_and_the_box_unpacks_cards_and_pieces() => Driver.Start(Who.Veteran).Change(server =>
    {
        var player = server.Player;
        var unit = Roster.Unit(2);
        var cards = unit.Members.Select(idol => server.Get<Stories>().End(server.Visit, new() { drama_id = 20_000 + idol.Id })
            .rewards.Count(reward => reward is { itemType: Keepsake.ItemType, itemId: 102 }));
        Assert.Equal([0, 0, 1], cards.ToList());

        int before = server.Get<Memorials>().Held(player, 9101);
        player.Presents.Clear();
        player.Send(Keepsake.ItemType, Keepsake.OfBirthday(7), 1, "", server.Now);
        player.Send(Piece.ItemType, 9101, 2, "", server.Now);
        server.Get<Presents>().Receive(server.Visit, new() { presentUnlimitIds = [.. player.Presents.Select(present => present.id)] });
        Assert.Equal((true, before + 2), (player.MemorialCards.ContainsKey(207), server.Get<Memorials>().Held(player, 9101)));

        // The next birthday's copy leaves what she has written.
        player.MemorialCards[207] = ["おめでとう"];
        Memorials.TryGive(player, Keepsake.ItemType, Keepsake.OfBirthday(7));
        Assert.Equal(["おめでとう"], player.MemorialCards[207]);
    });

    [Fact]
    public void The_server_refuses_what_the_client_would_never_send() => Driver.Start().Change(server =>
    {
        var memorials = server.Get<Memorials>();
        var visit = server.Visit;
        memorials.Compose(server.Player, 1);
        memorials.Release(visit, new() { memorialCardId = 4 });
        string Layout(int piece, int times, string scale = "1") => $$"""{"itemPlacements":[{{string.Join(',',
            Enumerable.Repeat($$"""{"customItemId":{{piece}},"scale":{"x":{{scale}},"y":1} }""", times))}}]}""";
        void Save(string layout, int id = 1) => memorials.Save(visit, new() { id = id, layout = layout });
        Save(Layout(9102, 2));
        memorials.Compose(server.Player, 1);

        Action[] wrongs =
        [
            () => memorials.Release(visit, new() { memorialCardId = 4 }), () => memorials.Release(visit, new() { memorialCardId = 21 }),
            () => memorials.Release(visit, new() { memorialCardId = 5 }),
            () => memorials.Comment(visit, new() { id = 4, comments = ["あ"] }),
            () => memorials.Comment(visit, new() { id = 1, comments = [new('あ', 17)] }),
            () => memorials.Comment(visit, new() { id = 1, comments = ["あ", "い", "う"] }),
            () => Save(Layout(9102, 3)), () => Save(Layout(1, 1)), () => Save(Layout(9102, 1, "NaN")), () => Save("{\"itemPl"),
            () => Save("{}", id: 2),
        ];
        Assert.All(wrongs, wrong => Assert.Throws<Refusal>(wrong));
        Assert.Equal((15_000, Layout(9102, 2)), (server.Player.ProducePoint, server.Player.CustomMemorials[1]));
    });

    [Fact]
    public void Only_a_link_to_a_card_that_exists_invites_to_comment()
    {
        Driver.Start();
        Assert.Equal([true, false, false, false], ((string[])["?id=1", "?id=999", "?id=x", ""])
            .Select(id => KvBannerLinkFactory.Create($"dialog:Dialog/DialogCommentMemorial{id}")!.isValid));
    }

    [Fact]
    public void The_touch_that_ends_the_typing_already_presses_what_waited_for_the_text()
    {
        Driver.Start().Open("Dialog/DialogCommentMemorial", () => KvDialogCommentMemorial.SetInputParameter($"{Keepsake.First}")).Tap("line1");
        Input.InjectText("X");
        var confirm = Sight.OnScreen(Driver.Step().Find("confirmButton"));
        Driver.TapAt(confirm.X, confirm.Y, 0.1).Expect("DialogCommentMemorialConfirm");
    }

    [Theory]
    [InlineData("left", 1, "r....w")]
    [InlineData("right", 1, "r...w.")]
    [InlineData("right", 5, "......")]
    public void The_notice_sits_in_a_lower_corner_and_is_cut_to_the_picture(string corner, int size, string expected)
    {
        byte[] red = [255, 0, 0, 255], clear = [0, 0, 0, 0], black = [0, 0, 0, 255];
        var picture = Texture.FromPixels(2, 3, [.. red, .. black, .. black, .. black, .. clear, .. clear]);
        var notice = Texture.FromPixels(size, size, [.. Enumerable.Repeat(black, size * size).SelectMany(pixel => pixel)]);
        var made = new KvCopyRightImageSynthesis(new() { copyRightPosition = corner }).Synthesize(Color.White, picture, notice);
        Assert.Equal(expected, string.Concat(Screen.Read(made).Chunk(4).Select(x => x[1] == 255 ? 'w' : x[0] == 255 ? 'r' : '.')));
    }
}
