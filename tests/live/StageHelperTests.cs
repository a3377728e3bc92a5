/*
 * Tests the parts that build and run the 3D show, mostly without playing a song. Small helpers
 * read names, times and colours; overlay, board and billboard are made by hand, moved on with Step
 * and checked against calculated values. The last test follows the way of the data: a deck goes
 * into KvLiveAssetResolver, which gives a pack of paths, and KvLiveAssetProvider loads that pack
 * into objects. For this it replaces the download service with OneFile, which answers with one
 * bundle written by the test.
 */
using System.Text;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

/// <summary>What the 3D show is built from.</summary>
public sealed class StageHelperTests : GameTest
{
    /// <summary>
    /// Runs before each test. The bundles name client types such as ZlSettings in their text, and
    /// these are found through the assemblies added here.
    /// </summary>
    public StageHelperTests() => TypeNames.Add(typeof(KvDef).Assembly);

    [Fact]
    public void Names_times_and_colours_are_read_as_the_bundles_write_them()
    {
        // The type is the part that follows t; a name without that part gives an empty string.
        Assert.Equal(("s", ""), (ZlAssetBundleDef.GetSkeletonTypeFromName("a_t_s_b"), ZlAssetBundleDef.GetSkeletonTypeFromName("a_x")));
        // The p stands for the decimal point, and a name without a height falls back to 0.749.
        Assert.Equal((1.05f, 0.749f),
            (ZlAssetBundleDef.GetHeightSizeFromName("ch1_t_1p05"), ZlAssetBundleDef.GetHeightSizeFromName("ch1")));
        Assert.Equal([12, 101], ZlAssetBundleDef.GetCharaIdArrayFromName("kiz_ch012ch101"));
        // Times snap to whole frames, and halves go to the even one: 0.125 * 60 = 7.5 becomes 8,
        // but 0.375 * 60 = 22.5 becomes 22.
        Assert.Equal((8 / 60f, 22 / 60f), (ZlDef.DigitalizeTimeByFps(0.125f, 60), ZlDef.DigitalizeTimeByFps(0.375f, 60)));
        // The leading # may be missing, and text that is no colour gives white.
        Assert.Equal(["#ff800080", "#ff800080", "#ffffffff"],
            new[] { "#FF800080", "FF800080", "F" }.Select(x => $"{ZlDef.HexStringToColor(x)}"));
        // As many different values as went in means that shuffling loses and doubles none, even
        // for an empty list.
        Assert.Equal([0, 1, 5], new[] { 0, 1, 5 }.Select(count => ZlDef.ShuffleList(Enumerable.Range(0, count)).Distinct().Count()));
    }

    [Fact]
    public void The_overlay_shows_effects_fades_and_sheets_on_time()
    {
        var root = new SceneObject("overlay").Add<ZethLiveManager>().Object;
        var overlay = root.Add<Zl2DManager>();
        overlay.rootINTRO = root;
        var timed = Effect(0, true);
        var lasting = Effect(0, false);
        var later = Effect(9, true);
        var faded = ZlImage2D.Create<ZlImage2DFaded>(Picture(200, 100), 2, root, "faded");
        faded.delayTime = 1;
        faded.fadeTime = 0.5f;
        // Starts 0.95 into its time. After the step of 0.25 it is at 1.2, which is 0.2 past the
        // delay, and 0.2 of the 0.5 fade gives an alpha of 0.4.
        faded.Play(0.95f);
        var sheet = ZlSpriteSheet.Create("sheet", new(2, 5, 1));
        Texture[] pictures = [.. Enumerable.Range(0, 4).Select(_ => Picture(200, 100))];
        sheet.Init(ZlSpriteSheet.eSYNCTYPE.KEEP_X__SYNC_Y, pictures, 10);
        // Ten pictures a second without a loop: 0.25 seconds show index 2, and once the time is
        // past the fourth, the last one stays.
        sheet.Play(0, false);

        Step(1, 0.25);
        sheet.MainUpdate();
        Assert.Equal(0.4f, faded.Get<Image>()!.Alpha, 0.001f);
        // The width of 2 is kept and the height follows the picture: 2 * 100 / 200 = 1 replaces
        // the 5.
        Assert.Equal((new Vector2(200, 100), new Vector2(2, 1)), (faded.Object.Size, sheet.Object.Scale.XY()));
        Assert.Equal((pictures[2], true, false), (sheet.Get<Image>()!.Sprite!.Texture, timed.Active, later.Active));
        Step(1, 3);
        sheet.MainUpdate();
        Assert.Equal((pictures[3], 1), (sheet.Get<Image>()!.Sprite!.Texture, faded.Get<Image>()!.Alpha));
        // 3.25 seconds are past the duration of 3, but only the effect with bUseDuration goes. The
        // one that starts at 9 has not appeared yet.
        Assert.Equal([true, false, false], new[] { timed, lasting, later }.Select(x => x.IsDestroyed));

        SceneObject Effect(float start, bool ends) => overlay.InternalSetEffect2D(ZlDef.eEFFECT2D_TYPE.INTRO,
            new() { pTheEffect = new("effect") { Active = false }, fStartTime = start, fDuration = 3, bUseDuration = ends },
                false).pTheEffect!;
    }

    [Fact]
    public void The_board_fills_the_view_and_an_upright_billboard_only_turns()
    {
        var camera = new SceneObject("camera") { Position = new(10, 7, 0), Angles = new(20, -90, 0) }.Add<Camera>();
        camera.Orthographic = false;
        camera.FieldOfView = ZlDef.s_CAMERAPERS;
        camera.Far = 150;
        var board = ZlFrustumBoard.Create();
        board.Init(camera);
        board.MainUpdate();
        // The quad reaches from -0.5 to 0.5, so its corner (-0.5, -0.5) must land at (0, 0) of the
        // view and the opposite one at (1, 1). Two opposite corners settle both place and size.
        foreach (var corner in (Vector2[])[Vector2.Zero, Vector2.One])
        {
            var place = Vector3.Transform(new(corner - new Vector2(0.5f), 0), board.theQuad.Object.WorldMatrix);
            Assert.Equal(0, Vector2.Distance(camera.WorldToViewport(place).XY(), corner), 0.001f);
        }

        var tree = new SceneObject("tree").Add<ZlBillboard>();
        tree.billboardType = ZlBillboard.eTYPE.CUSTOM_AXIS;
        tree.vAxisToRotate = Vector3.UnitY;
        Step();
        // The camera also looks down by 20 degrees, which must have no effect: the height of 1
        // stays, and only the horizontal part turns, from z to -x.
        Assert.Equal(0, Vector3.Distance(Vector3.Transform(new(0, 1, 1), tree.Object.Rotation), new(-1, 1, 0)), 0.001f);
    }

    [Fact]
    public async Task A_deck_is_put_on_the_stage_with_its_special_dances_and_its_bundles_are_taken_apart()
    {
        Driver.Start();
        var deck = KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.MainQuest][0];
        int centre = deck.GetCenterCharaId(), other = deck.GetCard(0).GetMasterCard().characterId;
        var special = KvMasterManager.GetMasterData<KvMasterSongCharacterSpecialMotion>();
        // Rows are added out of order on purpose. Groups 1 and 2 need only the centre at place 0,
        // while group 3 also wants the other idol at place 1, where she does not stand.
        foreach (var (group, idol, place) in new[] { (2, centre, 0), (1, centre, 0), (3, centre, 0), (3, other, 1) })
            special[special.Count + 1] =
                new() { songId = 1, groupId = group, characterId = idol, position = place, danceMotionAssetName = $"chmot{group}" };
        var resolver = new KvLiveAssetResolver();
        // An optional song that does not exist gives no pack at all.
        Assert.Null(resolver.ResolveLiveAssets(1, 1, deck.id, 0, 0, optionalId: 99));
        var pack = resolver.ResolveLiveAssets(1, 1, deck.id, 0, 0, 0)!;
        // Paths are in order of the stage and not of the deck: the centre comes first, and card 0
        // ends up at index 3.
        Assert.Equal((centre, other), (ZlAssetBundleDef.GetCharaIdFromName(pack.characterAssetPath[0]),
            ZlAssetBundleDef.GetCharaIdFromName(pack.characterAssetPath[3])));
        // Sorted by group, each with whether all its idols stand where its rows want them; group 3
        // fails because of the other idol.
        Assert.Equal([new(1, true), new(2, true), new(3, false)], pack.formationAssetPaths.specialDanceGroups);

        // A stage for ten takes a deck of five, too.
        var ten = KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.ZorviLive][0];
        Assert.Equal((5, 10), (CountOf(deck), CountOf(ten)));
        int CountOf(KvUserDeck cast) => resolver.ResolveLiveAssets(17, 1, cast.id, 0, 0, 0)!.characterAssetPath.Length;

        // One bundle stands in for all.
        string file = Path.Combine(Files.DataFolder, "bundle");
        // The text files are read line by line, so the order of their lines matters. The template
        // lists floor and absent, but the bundle has only floor, and the missing one must be
        // passed over.
        Files.Write(file, World.Bundle.Pack(new (string Path, string Text)[]
        {
            ("settings/song_0.xml", "<ZlSettings/>"), ("settings/song_1.xml", """<ZlSettings stageTemplate_BASE="floor; absent"/>"""),
            ("floor.xml", "<Object/>"), ("prefab_idol.xml", "<Object/>"), ("chmot2.xml", """<Clip length="1"/>"""),
            ("outro_txt_0001.txt", "True\nFalse\n3\n20\nfloor\nnull\nNULL\ncam\nface\n1\nprefab_idol::null\n"),
            ("kizuna_txt_1.txt", "4\nTrue\nfloor\n60\ncam\n1\n1,2,3\nidol::/empty/\n0\nnull\nnull\n0.5\nnull\nnull\nnull\n"),
        }.Select(x => (x.Path, Encoding.UTF8.GetBytes(x.Text)))));
        // Has to be in place before the providers begin, as they load through this service.
        KvServiceLocator.I!.pAssetDownloadService = OneFile.At(file);
        pack.kizunaAssetPath = "bond";
        // Takes a friendship that the centre is part of; with any other there would be no bond to
        // show.
        int bond = KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().First(x => x.Value.GetKizunaIndexInLive(centre) >= 0).Key;
        var provider = new KvLiveAssetProvider();
        var given = new KvLiveAssetProvider();
        var loading = provider.ProvideAssetsAsync(1, bond, pack);
        // A second provider loads the same pack and is cancelled midway, which must not disturb
        // the first.
        var cancelled = given.ProvideAssetsAsync(1, bond, pack);
        Step(10);
        given.CancelAndDestroyLoadedAssets();
        // Loading moves on with the game's frames, so the test drives them until the task is done
        // and only then awaits it.
        Driver.Until(() => loading.IsCompleted);
        Assert.Equal((true, true, false), (provider.IsDone, cancelled.IsCanceled, given.IsDone));
        var all = await loading;
        Assert.Equal([typeof(ZlSettings), typeof(Clip)], all.pObjData!.Select(x => x.GetType()));
        // Single shows that the absent template left no empty entry, and the position comes from
        // the 1,2,3 in the bond's text.
        Assert.Equal(("floor", new Vector3(1, 2, 3)), (((SceneObject)Assert.Single(all.pObjStage!)).Name, all.pKizunaText!.pChara_Pos[0]));
        // Her model, once more for the bond, and the closing cut's text with two objects from each of its sources.
        Assert.Equal((7, 5), (all.pObjChara[0].Length, all.pObjDataEx.Count));
    }

    /// <summary>
    /// Four bytes for each pixel; the tests use just the size and the identity of the texture.
    /// </summary>
    private static Texture Picture(int width, int height) => Texture.FromPixels(width, height, new byte[width * height * 4]);

    /// <summary>A download service that answers every path with the same file.</summary>
    public class OneFile : System.Reflection.DispatchProxy
    {
        /// <summary>
        /// Set after creation, because DispatchProxy.Create makes the object through its
        /// constructor without arguments.
        /// </summary>
        private string file = "";

        public static KvAssetDownloadService At(string file)
        {
            // The created object implements the service and also derives from OneFile, so it can
            // be cast back to receive its file. OneFile must not be sealed for this.
            var service = Create<KvAssetDownloadService, OneFile>();
            ((OneFile)(object)service).file = file;
            return service;
        }

        protected override object? Invoke(System.Reflection.MethodInfo? method, object?[]? arguments)
        {
            // Calls with paths and a callback are answered at once, within the call, with one
            // entry for each path so that the lengths match. Other calls do nothing.
            if (arguments is [string[] paths, Action<string[]> done]) done([.. paths.Select(_ => file)]);
            return null;
        }
    }
}
