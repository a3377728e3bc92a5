/*
 * Plays the tutorial with real touches and disturbs it on the way: lost answers, kills, returns to
 * the title and steps back. Driver's PlayTutorial leads on to a given step and calls the test back
 * with the point of a touch; there the tests check what answers or break in. At the end the
 * client's cards are compared with the server's, which would show a step that was lost or done
 * twice.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe.Tests.StartupTests;

/// <summary>A new player's way from the title, by real touches of what the guide shows.</summary>
public sealed class TutorialPlayTests : GameTest
{
    /// <summary>Where the player has a choice, all of it answers; everywhere else only what leads on does.</summary>
    private static readonly string[] FreeScreens = ["ScreenIdolFileGroup", "ScreenPracticeLive", "ScreenRhythmResultGroup"];

    /// <summary>
    /// Names a place by tutorial step and screen together, as one step may lead over several
    /// screens.
    /// </summary>
    private static string Station => $"{KvTutorialManager.I!.GetTutorialState()} at {Sight.Whereabouts}";

    /// <summary>
    /// A type of its own, so that the catches below let real errors through.
    /// </summary>
    private sealed class PowerFailure : Exception;

    [Fact]
    public void A_new_player_is_led_from_the_first_start_to_home_and_only_what_leads_on_answers()
    {
        foreach (var kind in (ReadOnlySpan<KvAPIDef.eAPITYPE>)
            [TUTORIAL_WORK_START, TUTORIAL_WORK_END, TUTORIAL_LIVE_STARTING, TUTORIAL_LIVE_ENDING, TUTORIAL_SP_LESSON_FIRST])
            Driver.LoseAnswer(kind);
        Driver.StartAtTitle(hasTutorial: true).LogIn().PlayTutorial(() => !KvTutorialManager.IsInTutorial(), at =>
        {
            // The live top stores a step while it loads.
            if (KvUIManager.GetCurrentScreenPathType() == KvScreenDef.eSCREENPATHTYPE.PRACTICE_LIVE) Driver.LoseAnswer(TUTORIAL_PUT);
            var answering = Sight.Pressable();
            // If anything can be pressed, the point the guide shows must lie on one of those
            // buttons.
            if (answering.Count > 0) Assert.Contains(answering, button => Contains(button, at));
            bool isFree = KvUIManager.IsDialogExistOnScreen() || KvScreenProduceSelectGroup.I?.IsFirstIdolScout() == true
                || FreeScreens.Contains(KvDef.FixCloneName(KvUIManager.GetCurrentScreen()!.Object.Name));
            // On the board of works a tap on the sheet does for the drag.
            if (!isFree) Assert.InRange(answering.Count, 0, Driver.Sees("workSheets") ? 2 : 1);
        }).TapUntil(nameof(KvDialogAchieveMission)).Expect("はじめての幕あけ").GoHome();
        AssertHasOneCompany();
        Assert.True(KvUserData.GetUserCards().cards[0].isChanged);
        Assert.True(KvCheckWhetherFirstVisit.CheckIsFirstVisit("SpecialLesson"), "its rules have still to be shown");
    }

    [Fact]
    public void A_kill_or_a_way_back_to_the_title_neither_loses_nor_repeats_anything()
    {
        var killedAt = new HashSet<string>();
        Driver.StartInTutorial(TOS);
        while (!Novice.HasReached(MYPAGE))
        {
            try
            {
                Driver.PlayTutorial(MYPAGE, _ =>
                {
                    // Add is true on the first visit alone, so a place interrupts the game once
                    // and lets it pass the next time.
                    if (killedAt.Add(Station)) throw new PowerFailure();
                });
            }
            catch (PowerFailure) when (killedAt.Count % 2 == 0) { Driver.Restart(); }
            catch (PowerFailure)
            {
                KvDef.ResetAndReqTitle();
                Driver.LogIn();
            }
        }
        AssertHasOneCompany();
    }

    [Fact]
    public void Who_goes_back_is_shown_the_way_in_again()
    {
        var places = new HashSet<string>();
        Driver.StartInTutorial(IDOL_STORY).PlayTutorial(SP_LESSON_SECOND, _ =>
        {
            // Goes back once from each place; the tutorial must then find its way in again and
            // still reach the second lesson.
            if (places.Add(Station)) Driver.Back().Rest();
        });
    }

    [Fact]
    public void Answers_that_are_lost_are_asked_for_again()
    {
        Driver.StartInTutorial(OPENING_STORY);
        foreach (var kind in (ReadOnlySpan<KvAPIDef.eAPITYPE>)[TUTORIAL_SELECT_FIRST_IDOL, TUTORIAL_GASHA, TUTORIAL_DECK_EDIT, TUTORIAL_PUT])
            Driver.LoseAnswer(kind);
        Driver.PlayTutorial(MYPAGE);
        AssertHasOneCompany();

        // What this device remembers may be another player's.
        KvTutorialManager.SetFirstScoutIdolCharacterId(0);
        KvTutorialManager.SetFirstScoutIdolCardId(1_000_000);
        // With an unknown character and card remembered, the search must fall back on the player's
        // first card.
        Assert.Same(KvUserData.GetUserCards().cards[0], KvTutorialManager.FindFirstScoutCard());
    }

    /// <summary>The first idol and the ten who joined her, all different, here as on the server.</summary>
    private void AssertHasOneCompany()
    {
        var cards = KvUserData.GetUserCards().cards;
        // Counted by character and not by card, so an idol drawn twice would show as fewer than
        // eleven.
        Assert.Equal(11, cards.DistinctBy(card => card.GetMasterCard().characterId).Count());
        Assert.Equal(Driver.Ask(server => server.Player.Cards.ConvertAll(card => card.id)), cards.ConvertAll(card => card.id));
    }

    private static bool Contains(SceneObject button, Vector2 at) =>
        Pointer.TryProject(button, at, out _, out var own) && button.Rect.Contains(own);
}
