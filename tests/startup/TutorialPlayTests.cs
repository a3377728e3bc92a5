using System.Numerics;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Tests.StartupTests;

/// <summary>A new player's way from the title, by real touches of what the guide shows.</summary>
public sealed class TutorialPlayTests : GameTest
{
    /// <summary>Where the player has a choice, all of it answers; everywhere else one button does.</summary>
    private static readonly string[] FreeScreens = ["ScreenProduceSelectGroup", "ScreenIdolFileGroup"];

    [Fact]
    public void Nothing_but_what_the_finger_shows_answers()
    {
        int stations = 0;
        Driver.StartAtTitle(hasTutorial: true).LogIn().PlayTutorial(eTUTORIAL.MYPAGE, at =>
        {
            if (FreeScreens.Contains(KvDef.FixCloneName(KvUIManager.GetCurrentScreen()!.Object.Name))) return;
            Assert.True(Contains(Assert.Single(Sight.Pressable()), at));
            stations++;
        });
        Assert.Equal(7, stations);
        Assert.Equal(11, KvUserData.GetUserCards().cards.Count);
    }

    private static bool Contains(SceneObject button, Vector2 at) =>
        Pointer.TryProject(button, at, out _, out var own) && button.Rect.Contains(own);
}
