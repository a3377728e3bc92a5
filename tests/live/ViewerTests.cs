/*
 * Drives the model viewer both through the whole game and in pieces. Most tests start a session
 * with the driver, open the idol list and enter the viewer by its buttons or by calling
 * StartViewMode directly, which leaves the first hint for the test to deal with. They then inject
 * touches or tap buttons, let frames pass and read the camera values, the shown meshes and the
 * collected faults. The last tests call the domain, the starter and the rotation helper without
 * opening the viewer's screen.
 */
using ModelViewEngine;
using ModelViewEngine.Controller;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

public sealed class ViewerTests : GameTest
{
    private KvModelViewerBehaviour Viewer => Driver.Find(nameof(KvModelViewerBehaviour)).Get<KvModelViewerBehaviour>()!;

    [Fact]
    public void Fingers_move_the_camera_within_bounds_and_never_make_it_jump()
    {
        Driver.Start(Who.Veteran).OpenIdolList().OpenViewer();
        var viewer = Viewer;
        // Each touch is followed by one frame, so the viewer sees every phase on its own; two
        // injected in the same frame would not test the change from one to the next.
        static void Touch(int finger, TouchPhase phase, float x, float y)
        {
            Input.Inject(finger, phase, new(x, y));
            Step();
        }

        // The fingers start 20 pixels apart and end 800 apart, a spread of forty times, which must
        // bring the zoom exactly to its lower limit.
        Touch(0, TouchPhase.Began, 500, 400);
        Touch(1, TouchPhase.Began, 520, 400);
        Touch(1, TouchPhase.Moved, 1300, 400);
        Assert.Equal(viewer.cameraZoomMin, viewer.cameraZoom);
        // When finger 0 lifts, finger 1 is left 800 pixels away from it. Were the next move
        // measured from the lifted finger, the view would leap, so both values are kept for
        // comparison.
        var before = (viewer.cameraRotation, viewer.cameraTranslation);
        Touch(0, TouchPhase.Ended, 500, 400);
        Step(2);
        Assert.Equal(before, (viewer.cameraRotation, viewer.cameraTranslation));
        // Only y changes, by 5400 pixels, so the drag must leave the rotation alone, and the
        // height must end within its bound instead of following the finger.
        Touch(1, TouchPhase.Moved, 1300, -5000);
        Assert.Equal(before.cameraRotation, viewer.cameraRotation);
        Assert.InRange(viewer.cameraTranslation.Y, 0.5f, 0.6f);
        Touch(1, TouchPhase.Ended, 1300, -5000);

        // A finger may be down again before the dialog that it has closed is gone.
        Driver.Tap("btnChangeCostume").Touch("closeButton");
        Touch(0, TouchPhase.Began, 200, 300);
        Driver.ExpectNo("DialogLiveCostumeChangePortrait").Step(3);
        Assert.Equal(before.cameraRotation, viewer.cameraRotation);
    }

    [Fact]
    public void It_opens_again_without_the_hint_and_may_be_closed_while_it_loads()
    {
        Driver.Start(Who.Veteran).OpenIdolList().OpenViewer().Tap("btnBack").Tap("buttonKizuna[2]").ExpectNo("btnClose").Expect("btnHideUi")
            .Back();
        // No frame passes between starting and leaving, so the exit comes while the load is under
        // way. The wait after it gives a late load time to betray itself by a shown mesh or a
        // fault.
        KvScreenIdolList.I!.StartViewMode(KvUserData.GetUserCards().cards[^1]);
        Assert.True(KvScreenIdolList.I.TryExitViewMode());
        Driver.Wait(2).Rest().Expect("ScreenIdolList");
        Assert.Empty(MeshView.Shown);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void Closed_at_once_it_takes_its_first_hint_along()
    {
        Driver.Start(Who.Veteran).OpenIdolList();
        KvScreenIdolList.I!.StartViewMode(KvUserData.GetUserCards().cards[0]);
        KvScreenIdolList.I.TryExitViewMode();
        Driver.Wait(2).Rest().ExpectNo("DialogConfirmDeviceRotation").Expect("buttonKizuna[0]");
    }

    /// <summary>Without her motion she stands still; without her model the floor stays empty. Either way another can be chosen.</summary>
    [Theory]
    [InlineData(true, "Live/Chara/absent")]
    [InlineData(true, "Live/Emote/cool_emote1")]
    [InlineData(false, "Live/Emote/absent")]
    public void A_bundle_that_is_of_no_use_is_named_and_the_view_stays_usable(bool isModel, string path)
    {
        Driver.Start(Who.Veteran).OpenIdolList();
        // Idol 1 is left out because she is the one chosen afterwards to prove that the view still
        // works; her paths must stay intact.
        var card = KvUserData.GetUserCards().cards.First(x => x.GetMasterCard().characterId != 1);
        int idol = card.GetMasterCard().characterId;
        // All rows of the idol get the bad path, so it doesn't matter which costume or emote the
        // viewer picks. This has to happen before StartViewMode reads them.
        foreach (var row in KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>().Values)
            if (isModel && row.characterId == idol) row.modelAssetPath = path;
        foreach (var row in KvMasterManager.GetMasterData<KvMasterCharacterEmote>().Values)
            if (!isModel && row.characterId == idol) row.assetPath = path;
        KvScreenIdolList.I!.StartViewMode(card);
        Driver.Tap("btnClose");
        Assert.Contains(Driver.Faults, fault => fault.Contains(path));
        // A bad model path hides the image, while a bad emote path leaves it on, with the idol
        // standing in it.
        Assert.Equal(!isModel, Viewer.renderImage.Image.Enabled);
        Driver.Tap("btnChangeIdol", "idol1");
        Assert.True(Viewer.renderImage.Image.Enabled);
        Driver.Tap("btnBack").Expect("ScreenIdolList");
    }

    [Fact]
    public void Idols_without_a_card_are_shown_each_in_her_own_normal_dress()
    {
        Driver.Start();
        var owned = KvUserData.GetUserCards().cards.Select(card => card.GetMasterCard().characterId).ToList();
        var strangers = KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(x => !owned.Contains((int)x.keyId)).ToList();
        var one = new KvModelViewerDomain("", strangers[0], null);
        var other = new KvModelViewerDomain("", strangers[1], null);
        Assert.NotEqual(one.GetCurrentLiveCostumeId(), other.GetCurrentLiveCostumeId());
        Assert.Equal(KvModelViewerAssetResolver.FindDefaultIdolModelPath(strangers[0]), one.GetModelAssetPath());
        Assert.False(one.HasCostumes);
    }

    [Fact]
    public void A_hidden_character_goes_on_where_she_stopped()
    {
        Driver.Start();
        var clips = new PackedLegacyAnimation([new Clip { Name = "body", Length = 9 }, new Clip { Name = "face", Length = 9 }]);
        var motion = new LegacyAnimationSupplier(clips);
        var view = ModelViewerStarter.StartViewer(new([], [new(new SceneObject("idol"), motion, default, Vector3.Zero)]));
        // Both clips must stay at 4 through the 30 hidden frames. The 15 visible ones then add
        // half a second, giving 4.5; had the hidden frames counted, the result would be 5.5.
        motion.Time = 4;
        view.Characters[0].SetVisibility(false);
        Step(30);
        view.Characters[0].SetVisibility(true);
        Step(15);
        Assert.All(view.Characters[0].Get<ClipPlayer>()!.States, state => Assert.Equal(4.5f, state.Time, 0.05f));
    }

    /// <summary>
    /// The angles go in as radians and come back as degrees. A roll of 30 survives, but 200, which
    /// is the same turn as -160, is set to 0 and not clamped to some limit.
    /// </summary>
    [Theory]
    [InlineData(30, 30)]
    [InlineData(200, 0)]
    public void A_roll_beyond_half_a_turn_is_dropped(float roll, float kept) => Assert.Equal(kept,
        Geometry.Angles(CameraControllerUtils.CorrectRotation(Quaternion.CreateFromYawPitchRoll(1, 0.2f, float.DegreesToRadians(roll)))).Z,
            0.01f);
}
