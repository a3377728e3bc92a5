/*
 * Runs the handlers for an idol's trust and a pair's friendship against a unit from the user's
 * first main quest deck. A gain that brings a new level must show a cut-in that waits for a tap, a
 * smaller one must end at once.
 */
using Kv.Work;
using R3;
using Troupe.Client;

namespace Troupe.Tests.WorkTests;

public sealed class CutinHandlerTests : GameTest
{
    [Theory]
    [InlineData(false, 10, null), InlineData(false, 300, "3"), InlineData(true, 10, null), InlineData(true, 240, "3")]
    public void Only_a_new_level_has_a_cut_in_one_for_all_its_steps_and_holds_the_back_key_meanwhile(bool isPair, int exp, string? level)
    {
        Driver.Start();
        var unit = new ProduceUnit(KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.MainQuest][0]);
        var run = new WorkContext(1, -1, unit, new([]), [],
            [new IdolTrustContext(unit.Idols), new IdolFriendshipContext(true, unit.Idols)]);
        var page = KvUIManager.GetCurrentScreen()!.Object;
        var backKey = new KvCallbackStack();
        var taps = new Subject<Unit>();
        int backs = 0;
        backKey.Push(() => backs++);
        (var handler, var action) = isPair
            ? ((IActionHandler)new IdolFriendshipGetActionHandler(page, backKey, taps),
                (IAction)new IdolFriendshipGetAction(unit.Idols[0], unit.Idols[1], exp))
            : (new IdolTrustGetActionHandler(page, backKey, taps), new IdolTrustGetAction(unit.Idols[0], exp));

        // Not awaited here, because with a new level it ends after the tap sent below.
        var handling = handler.HandleAsync(run, action, TestContext.Current.CancellationToken).AsTask();
        if (level is not null)
        {
            Assert.Equal(level, Driver.Expect("tap").Wait(0.5).TextOf("heart > after"));
            backKey.Invoke();
            taps.OnNext(Unit.Default);
        }
        Driver.Until(() => handling.IsCompletedSuccessfully, level is null ? 0 : 1);
        // A total of one shows that the press during the cut-in was held back and that the handler
        // has freed the back key again.
        backKey.Invoke();
        Assert.Equal(1, backs);
    }
}
