/*
 * Sends her through a sitting's chores by pressing the client's own buttons: presents, rewards,
 * draws, jobs, a card, the decks. Do runs each chore, goes home after it, and on a DriverException
 * counts a failure and restarts the game, so a chore can start from home and needs no catch of its
 * own. What she owns is asked of the server through Asks; whether a button can be pressed is asked
 * of the screen through Within. Compare presses nothing, but its differences count as failures
 * too, and any failure makes Run return false.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Gachas;

namespace Troupe;

/// <content>What she sees to between the shows.</content>
internal sealed partial class Career
{
    private void TakePresents()
    {
        if (Asks(player => player.Presents.Count) > 0) game.Tap("btnPresent", "receiveCollectButton").CloseDialogs();
    }

    /// <summary>The rewards that do not come by themselves.</summary>
    private void FetchRewards()
    {
        game.Tap("btnMission").CloseDialogs();
        if (!game.Sees("switchBeginnerButton")) return;
        game.Tap("switchBeginnerButton").CloseDialogs();
        while (game.Sees("receiveButton")) game.Tap("receiveButton").CloseDialogs();
    }

    /// <summary>The staircase of the week, as far as her stones reach, and every invitation.</summary>
    private void Draw()
    {
        foreach (var step in GachaProgramme.At(Now).Single(gacha => gacha.Kind == "StepUp").Courses[0].Steps)
        {
            // Asked anew for each step, since the one before may have spent stones. The first step
            // she cannot pay ends the climb, whatever the later ones cost.
            if (Asks(player => player.FreeStones) < step.Price) break;
            if (game.OpenGachas().GachaTab(1).Sees(step.Text) && Within(step.Text).Any()) game.Tap(step.Text, "buttonOK").TapToResult();
            game.GoHome();
        }
        // The "or" joins the two ids within the pattern, so the quantity must be above zero for
        // either kind. Only the server's count ends the loop.
        while (Asks(player => player.Items.Exists(item => item.quantity > 0
            && item.itemId is GachaProgramme.Invitation or GachaProgramme.GoldenInvitation)))
            game.OpenGachas().GachaTab(3).Tap("buttonDialogOnlyItemScout", "selectButton", "buttonOK").TapToResult().GoHome();
    }

    /// <summary>Everybody who has returned goes out again; free places are filled, those that ask for somebody first.</summary>
    private void SendJobs()
    {
        game.OpenOutwork();
        while (game.Sees("completeBtn"))
        {
            game.Touch("completeBtn").Expect("ScreenOutworkCompletion").Expect("touchObj").Tap("tapScreen", "common/ok_button");
            if (game.Sees("ScreenOutworkStart")) game.Tap("tapScreen");
            game.Expect("ScreenOutworkGroup").CloseDialogs();
        }
        // From the last to the first: with three free places, filling prepareBtn[2] leaves the
        // indexes 1 and 0 as they were.
        for (int place = Sight.Matches("prepareBtn").Count - 1; place >= 0; place--)
        {
            game.Tap($"prepareBtn[{place}]");
            ChooseFive();
            if (Within("buttonDecide").Any()) game.Touch("buttonDecide").Expect("touchObj").Tap("tapScreen");
            else
            {
                // Told only; unlike a difference in Compare, it does not add to the failures.
                Complain($"nobody can go: {Sight.TextOn(game.Find("job > textTitle"))}");
                game.Back();
            }
        }
    }

    /// <summary>Whoever fits the job, and then whoever else stands there.</summary>
    private void ChooseFive()
    {
        // A face found under both names comes up twice; outworkSelecting, read at its turn, spares
        // it a second tap.
        foreach (var face in Sight.Matches("fitMark").Concat(Sight.Matches("outworkFaceIcon")).Select(x => x.GetAbove<KvOutworkFaceIcon>()!))
        {
            if (game.Sees("5/5")) return;
            if (!face.outworkSelecting.Active && Sight.Reach(face.Object, out _) is { } point) game.TapAt(point.X, point.Y);
        }
    }

    private void EditDecks()
    {
        foreach (string kind in (string[])["buttonNormalDeck", "buttonEventDeck", "buttonZorviLiveDeck"])
            game.OpenDecks(kind).Tap("buttonRecommendEdit").GoHome();
    }

    /// <summary>One of her five rarest cards a day: levels, a break, a gift, and what her book allows.</summary>
    private void TeachOne()
    {
        // Runs from 0 to 4: day 12 gives card 2, and so does day 17.
        long card = World.Calendar.Days.At(Now).Number % 5;
        game.OpenIdolList().Tap($"KvScreenIdolListItem[{card}]");
        // The dialog is opened within the condition, so it must be closed below even when no break
        // is possible.
        if (game.Tap("openUseLimitBreakItemDialog").Sees("limitBreakButton") && Within("limitBreakButton").Any())
            game.Touch("limitBreakButton").Expect("TAP").Touch("nextProcessButton").Expect("KvDialogLimitBreakResult");
        game.CloseDialogs();
        if (Within("giftButton").Any() && game.Tap("giftButton").Sees("selectButton")) game.Tap("selectButton", "okButton");
        PressOn(() => Within("lessonButton").Any(), "her card");
        game.Tap("lessonButton").CloseDialogs();
        if (Within("buttonLevelUp").Any()) game.Hold("buttonLevelUp", 3);
        if (Within("buttonLessonStart").Any()) game.Touch("buttonLessonStart").ExpectNo("buttonAnimationSkip").CloseDialogs();
        game.Back().Expect("giftButton").OpenBook();
        foreach (string kind in (string[])["Vocal", "Dance", "Visual"])
        {
            if (!Within("SpLessonButton" + kind).Any()) continue;
            game.Tap("SpLessonButton" + kind);
            if (Within("startLook").Any()) game.Touch("startLook").Expect("endUi > tap").Touch("skip");
            PressOnTo("ScreenSpecialLesson");
        }
    }

    /// <summary>Where a finger reaches things now.</summary>
    private static IEnumerable<Vector2> Within(string what) => Sight.Matches(what).Select(at => Sight.Reach(at, out _)).OfType<Vector2>();

    private T Asks<T>(Func<Player, T> question) => game.Ask(server => question(server.Player));

    private void Compare()
    {
        foreach (string difference in Balances.Compare(game))
        {
            failures++;
            Complain(difference);
        }
    }
}
