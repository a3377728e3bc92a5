/*
 * Follows pictures from their address to their end: loading, counting of users and destruction.
 * The pictures come from the fake server's Others, outside its lists, and each has its own width,
 * so a texture's width tells which one arrived. Request asks the sprite manager directly and steps
 * until the list is there; other tests go through KvSpriteCache and KvSpriteManagerHelper, which
 * wrap the same requests.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.UiTests;

namespace Troupe.Tests.StartupTests;

/// <summary>Pictures by address: they come in order, are counted, and go with their last user or their screen.</summary>
public sealed class SpriteTests : StartedGameTest
{
    private readonly FakeDownloads server;

    public SpriteTests()
    {
        server = new();
        foreach (int width in new[] { 1, 2, 3 }) server.Others[$"{width}.png"] = Png(width);
        server.Others["broken.png"] = "no picture"u8.ToArray();
        // A bare menu screen, put in place before the game settles, gives the first test somewhere
        // to change to.
        Ship("Screen/ScreenMenu", "<Object anchor='fill'><KvScreen/></Object>");
        Rest();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    private static byte[] Png(int width)
    {
        using var bitmap = new SKBitmap(width, 4);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    private List<Sprite?> Request(params string[] names)
    {
        List<Sprite?>? sprites = null;
        // Version control is off because these addresses stand in no list.
        KvSpriteManager.RequestSprites([.. names.Select(name => server.Url + name)], got => sprites = got, enableVersionControl: false);
        Assert.Null(sprites);
        for (int i = 0; i < 20 && sprites is null; i++) Step();
        return sprites!;
    }

    [Fact]
    public void Pictures_come_in_order_and_belong_to_their_users()
    {
        var first = Request("3.png", "broken.png", "1.png");
        Assert.Equal([3, KvSpriteManager.I!.textureForBogus.Width, 1], first.Select(x => x!.Texture.Width));
        Assert.NotSame(KvSpriteManager.I.textureForBogus, first[1]!.Texture);

        // Two more users of one picture, without another download.
        int sent = server.Sent.Count;
        Assert.Same(first[0], Request("3.png")[0]);
        Assert.Same(first[0], KvSpriteManager.LoadSprite(KvTextureGC.GetKey("ScreenTitle", first[0])));
        Assert.Equal(sent, server.Sent.Count);
        // Two requests and one LoadSprite make three users. The sprite has to survive two releases
        // and go with the third, together with its texture.
        for (int users = 3; users > 0; users--)
        {
            Assert.False(first[0]!.IsDestroyed);
            KvTextureGC.Destroy(first[0]);
        }
        Assert.True(first[0]!.IsDestroyed && first[0]!.Texture.IsDestroyed);

        // What is left goes with the screen; what comes during the change belongs to the next one.
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        Rest();
        Assert.True(first[2]!.IsDestroyed);
        Assert.False(KvSpriteManager.I.textureForBogus.IsDestroyed);
        // The destroyed picture must be loaded anew and not be handed out from memory.
        Assert.Equal(1, Request("1.png")[0]!.Texture.Width);
        Assert.Equal(["'" + KvDef.PathSprite + "/broken.png' is no picture that can be read"], Logged.Select(x => x.Text));
    }

    [Fact]
    public void A_cache_can_be_released_before_its_picture_is_there()
    {
        var cache = new KvSpriteCache(server.Url + "2.png", false);
        Sprite? got = null;
        bool wasAlive = false;
        cache.GetAsync(sprite => { got = sprite; wasAlive = sprite != null; });
        // The release comes before the picture. The callback still gets a living sprite, which is
        // destroyed after it has run.
        cache.Unload();
        Step(10);
        Assert.True(wasAlive && got!.IsDestroyed);
        cache.GetAsync(sprite => got = sprite);
        Step(10);
        var again = got;
        cache.GetAsync(sprite => got = sprite);
        // No step lies between the request and this check: a picture that is there is handed over
        // within the call, as the same sprite.
        Assert.True(ReferenceEquals(again, got) && !got!.IsDestroyed);
        cache.Unload();
        // A second release in a row must do no harm.
        cache.Unload();
        Assert.True(got.IsDestroyed);

        var helper = new KvSpriteManagerHelper();
        helper.RequestSprites([server.Url + "1.png", server.Url + "3.png"], null, "", "", false);
        Assert.Equal((false, 0), (helper.LoadComplete(), helper.ComputeProgress()));
        Step(10);
        Assert.Equal((true, 1), (helper.LoadComplete(), helper.ComputeProgress()));
        helper.Destroy();
        Assert.Empty(Logged);
    }

    [Fact]
    public void An_address_that_names_no_file_gets_the_stand_in()
    {
        int standIn = KvSpriteManager.I!.textureForBogus.Width;
        Assert.Equal([standIn, standIn, 1], Request("", "..", "1.png").Select(x => x!.Texture.Width));
        Assert.False(KvUIManager.IsDialogExistOnScreen());
    }
}
