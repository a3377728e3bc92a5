/*
 * Tests the test driver itself. Planted pairs each fault with the words its failure must contain,
 * and a scenario that plants it has to fail with those words. The other tests check what scenarios
 * lean on: lost answers, a missing server, restarts, finding rows, resetting statics between
 * games, and the wanderer that presses buttons by a seed. Many wait for Rest or Expect before they
 * look, since windows and screens need frames to appear.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ProgramTests;

/// <summary>The driver sees faults that are planted for it, and can do to the game what scenarios ask.</summary>
public sealed class DriverTests : GameTest
{
    /// <summary>
    /// The key is both the name of the case and the text looked for in the report, so rewording a
    /// message means changing its key here.
    /// </summary>
    private static readonly Dictionary<string, Action<Driver>> Planted = new()
    {
        ["no text with the code 'common/nope'"] = _ => KvLocalizeManager.GetMessage("common/nope"),
        ["shows a code or a gap"] = _ => Label("あと{0}日"),
        ["font size 9"] = _ => Label("小さな字").FontSize = 9,
        ["off the screen"] = _ => Label("遠い字").Object.LocalPosition = new(5000, 0, 0),
        ["is cut off"] = _ => Label(new string('長', 80)),
        ["shrinks to"] = _ =>
        {
            // 80 characters cannot stand in one line of a label 300 wide, and without wrapping the
            // text has to shrink.
            var text = Label(new string('長', 80));
            text.Wrap = false;
            text.Shrinks = true;
        },
        ["has no clip Nope"] = _ => Label("").Object.Add<ClipPlayer>().Play("Nope"),
        ["Common/nope"] = _ => Resources.Load<Sprite>("Common/nope"),
        ["nope.png"] = game => game.Open(KvDialogDef.eDIALOGPATHTYPE.IMAGE, () => KvDialogImage.SetInputParam("絵", "Unit/nope.png")),
        ["absent.png"] = _ => KvSpriteManager.LoadSprite("Unit/absent.png"),
        ["has no cue 'nope'"] = game =>
        {
            // The voice must be loaded first, so that the missing cue is what is reported and not
            // a missing voice.
            KvUIAudioPlayer.RequestMyDeskVoice(1, null, "ScreenMyPage");
            game.Until(() => KvUIAudioPlayer.IsLoadedMyDeskVoice(1));
            KvUIAudioPlayer.PlayMyDeskVoice(1, "nope", false);
        },
        ["does not serve TEST"] = _ => KvAPIManager.ReqAPI<KvResponseNull>(TEST),
        ["Dialog/DialogNope"] = _ => KvUIManager.ReqDialog("Dialog/DialogNope"),
        ["a loading display stays up"] = _ => KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG),
        ["cannot be left"] = game => game.Open(KvScreenDef.eSCREENPATHTYPE.BLANK).Find(nameof(KvScreen)).Get<KvScreen>()!
            .OnBackKeyPressed(() => { }),
        ["in vain for 'nope'"] = game => game.Expect("nope"),
        ["lies over it"] = game =>
        {
            // The button is renamed before the dialog covers it, so that the tap can name exactly
            // this one.
            string button = Sight.Pressable()[^1].Name = "covered";
            game.Open("Dialog/DialogTermsOfService").Tap(button);
        },
    };

    public static TheoryData<string> Faults => [.. Planted.Keys];

    [Theory, MemberData(nameof(Faults))]
    public void A_planted_fault_fails_its_scenario_by_name(string fault) =>
        Assert.Contains(fault, string.Join('\n', new Scenario(fault, game => Planted[fault](game.Start())).Play(Driver)));

    [Fact]
    public void A_call_whose_answer_is_lost_is_tried_again_and_the_player_outlives_a_kill()
    {
        // The answer is lost, not the request: the name has already changed on the server before
        // the player retries.
        Driver.Start(Who.Veteran).LoseAnswer(UPDATE_PRODUCER_INFO);
        KvAPIManager.ReqAPI<KvResponseNull>(UPDATE_PRODUCER_INFO, null, new KvRequestUpdateUserInfo { name = "ゆうぐれP" });
        Driver.Expect("common/retry");
        Assert.Equal("ゆうぐれP", Driver.Ask(server => server.Player.Name));
        Driver.Tap("common/retry");
        // The lost call and its retry both count.
        Assert.Equal(2, Driver.Calls.Count(kind => kind == UPDATE_PRODUCER_INFO));

        long before = KvTime.GetClientTime();
        Driver.Pass(TimeSpan.FromHours(3)).Restart().GoHome().Expect("ゆうぐれP");
        // Three hours were passed by hand; the fourth leaves room for the time the restart takes.
        Assert.InRange(KvTime.GetClientTime() - before, 3 * 3600, 4 * 3600);
    }

    /// <summary>The window over it ends every other loading of a dialog.</summary>
    [Fact]
    public void A_dialog_whose_loading_has_failed_opens_after_the_retry() => Driver.Start().Open(KvScreenDef.eSCREENPATHTYPE.MENU)
        .WithoutServer(() => Driver.Tap("menu/songdata")).Tap("common/retry").Tap("DialogSongManagement > buttonClose");

    /// <summary>A call and a bundle have failed, and the window of one lies over that of the other.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void No_failure_follows_the_player_to_the_title(bool isCallLast)
    {
        // The bundle comes first and the call last, which is the order for true; false turns the
        // list round.
        List<Action> requests =
            [() => KvAssetBundleSystemWrapper.LoadAsync("chibichara/none", null), () => KvAPIManager.ReqAPI<KvResponsePoints>(GET_POINTS)];
        if (!isCallLast) requests.Reverse();
        Driver.Start().WithoutServer(() =>
        {
            for (int windows = 0; windows < requests.Count;)
            {
                requests[windows++]();
                // Each failure must show its own window before the next request goes out, so that
                // the second certainly lies over the first. The count has already been raised, so
                // the first round waits for 1 window and the second for 2.
                Driver.Until(() => KvUIManager.GetCurrentDialogs()!.Count == windows).Rest();
            }
            // Only the upper window is answered. Were the lower one to follow to the title, it
            // would stand in the way of the login after it.
            Driver.Tap("common/go_to_title").Expect("ScreenTitle").Rest();
        }).LogIn().GoHome();
    }

    [Fact]
    public void Rows_are_found_by_number_and_by_text_and_scrolled_to()
    {
        // Collects every text on a chosen row, which is why the comparison keeps only those that
        // are item names.
        var tapped = new List<string>();
        Driver.Start().Open(KvDialogDef.eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST, () => KvDialogSelectableItemList.SetInputParam(
            new([.. Items().Select(item => new KvUserItem((ulong)item.keyId, (int)item.keyId, 1, 0))],
                result => tapped.AddRange(Sight.Tree(result.GetSelectedListItem().Object).Select(Sight.TextOn).OfType<string>()))));
        // Rows count from zero, so [1] is the second item.
        Driver.Tap($"{nameof(KvSelectableItemListItem)}[1] > KvButtonFast");
        // The last of 20 rows is found by its name and must be scrolled into reach before the tap.
        Driver.ScrollTo(Items()[^1].name).Tap($"{Items()[^1].name} > KvButtonFast");
        Assert.Equal([Items()[1].name, Items()[^1].name], tapped.Intersect(Items().Select(item => item.name)));

        static KvMasterItems[] Items() => [.. KvMasterManager.GetMasterData<KvMasterItems>().Values.Take(20)];
    }

    [Fact]
    public void What_is_a_players_goes_at_the_title_and_every_static_with_the_game()
    {
        Driver.Start();
        // Each of these four differs from its starting value, so a reset can be seen: 4 for the
        // sorting, true for isDebug, no events, and auto mode off.
        KvParamCache.s_IDOL_LIST_SORT = 9;
        KvDebug.isDebug = false;
        KvOutsideServices.Events.Add("left behind");
        KvWorkAutoMode.IsAutoProperty.Value = true;
        KvUIManager.ReqTitle();
        Driver.Expect("ScreenTitle").Rest();
        // At the title the player's data is gone, but a static that belongs to the game keeps what
        // was set.
        Assert.Equal((null, false), (KvUserData.I, KvDebug.isDebug));
        Driver.LogIn().GoHome();
        Assert.Empty(Driver.Faults);

        // How lists are sorted stays until somebody else logs in.
        Assert.Equal(9, KvParamCache.s_IDOL_LIST_SORT);
        // Any other id counts as somebody else, and the sorting returns to 4.
        KeptForPlayerAttribute.Welcome(KvDef.GetUserIDFromPersistent() + 1);
        Assert.Equal(4, KvParamCache.s_IDOL_LIST_SORT);

        EndGame();
        Assert.Equal((true, 0, false), (KvDebug.isDebug, KvOutsideServices.Events.Count, KvWorkAutoMode.IsAutoProperty.Value));
    }

    [Fact]
    public void The_wanderer_goes_the_same_way_for_a_seed_and_stops_at_an_error()
    {
        // Starts the game anew each time, so both ways begin from the same state and only the seed
        // decides.
        List<string> Wander()
        {
            var wanderer = new Wanderer(Driver.Start(Who.Veteran), seed: 3);
            wanderer.Wander(6);
            return wanderer.Way;
        }
        Assert.Equal(Wander(), Wander());

        Driver.GoHome();
        // Every button in sight now throws, so whichever the wanderer chooses first must end its
        // way with that error.
        foreach (var button in Sight.Pressable())
            button.Get<KvButtonBase>()!.OnClickDown(() => throw new InvalidOperationException("trap"));
        Assert.Contains("trap", new Wanderer(Driver, seed: 3).Wander(20));
    }

    [Fact]
    public void The_wanderer_stops_where_buttons_work_but_lead_nowhere()
    {
        Driver.Start().Open(KvScreenDef.eSCREENPATHTYPE.MISSION);
        // The cover takes every pointer and has a button that does nothing, and the back key is
        // silenced below. Presses therefore succeed but change nothing, and the wanderer must give
        // up with its reason instead of using all 250 steps.
        var cover = new SceneObject("cover", Sight.Place) { Size = new(4000, 4000) };
        cover.Add<Image>().TakesPointer = true;
        cover.Add<KvButtonFast>();
        KvUIManager.GetCurrentScreen()!.OnBackKeyPressed(() => { });
        Assert.Equal("nothing here leads anywhere", new Wanderer(Driver, seed: 3).Wander(250));
    }

    /// <summary>
    /// A label of 300 by 40 on the present screen, small enough for the long texts above to
    /// overflow.
    /// </summary>
    private static Text Label(string content)
    {
        var text = new SceneObject("planted", Sight.Place) { Size = new(300, 40) }.Add<Text>();
        text.Content = content;
        return text;
    }
}
