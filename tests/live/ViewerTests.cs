using System.Numerics;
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
        void Touch(int finger, TouchPhase phase, float x, float y)
        {
            Input.Inject(finger, phase, new(x, y));
            Step();
        }

        Touch(0, TouchPhase.Began, 500, 400);
        Touch(1, TouchPhase.Began, 520, 400);
        Touch(1, TouchPhase.Moved, 1300, 400);
        Assert.Equal(viewer.cameraZoomMin, viewer.cameraZoom);
        var before = (viewer.cameraRotation, viewer.cameraTranslation);
        Touch(0, TouchPhase.Ended, 500, 400);
        Step(2);
        Assert.Equal(before, (viewer.cameraRotation, viewer.cameraTranslation));
        Touch(1, TouchPhase.Moved, 1300, -5000);
        Assert.Equal(before.cameraRotation, viewer.cameraRotation);
        Assert.InRange(viewer.cameraTranslation.Y, 0.5f, 0.6f);
    }

    [Fact]
    public void It_opens_again_without_the_hint_and_may_be_closed_while_it_loads()
    {
        Driver.Start(Who.Veteran).OpenIdolList().OpenViewer().Tap("btnBack").Tap("buttonKizuna[2]").ExpectNo("btnClose").Expect("btnHideUi")
            .Back();
        KvScreenIdolList.I!.StartViewMode(KvUserData.GetUserCards().cards[^1]);
        Assert.True(KvScreenIdolList.I.TryExitViewMode());
        Driver.Wait(2).Rest().Expect("ScreenIdolList");
        Assert.Empty(MeshView.Shown);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void A_hidden_character_goes_on_where_she_stopped()
    {
        Driver.Start();
        var clips = new PackedLegacyAnimation([new Clip { Name = "body", Length = 9 }, new Clip { Name = "face", Length = 9 }]);
        var motion = new LegacyAnimationSupplier(clips);
        var view = ModelViewerStarter.StartViewer(new([], [new(new SceneObject("idol"), motion, default, Vector3.Zero)]));
        motion.Time = 4;
        view.Characters[0].SetVisibility(false);
        Step(30);
        view.Characters[0].SetVisibility(true);
        Step(15);
        Assert.All(view.Characters[0].Get<ClipPlayer>()!.States, state => Assert.Equal(4.5f, state.Time, 0.05f));
    }

    [Theory]
    [InlineData(30, 30)]
    [InlineData(200, 0)]
    public void A_roll_beyond_half_a_turn_is_dropped(float roll, float kept) => Assert.Equal(kept,
        Geometry.Angles(CameraControllerUtils.CorrectRotation(Quaternion.CreateFromYawPitchRoll(1, 0.2f, float.DegreesToRadians(roll)))).Z,
            0.01f);
}
