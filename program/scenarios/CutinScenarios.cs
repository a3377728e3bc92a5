/*
 * Plays the cut-ins of work and trust up to the tap that ends them. Play does this for a cut-in
 * that a callback creates on the current screen, while FirstScout drives its own animation with
 * tighter timing. Taps turns pointer releases into the stream handed to the cut-ins in Play, so
 * the driver's taps reach them.
 */
using Kv.CutinEffect;
using R3;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>The cut-ins of work and trust, each from its entrance to the tap that ends it.</summary>
internal static class CutinScenarios
{
    private static Observable<Unit> Taps => Observable.EveryUpdate().Where(_ => Input.PointerReleased());

    public static void Trust(Driver game) => Play(game, page => TrustLevelUpCutin.Create(page, 1, 3, 6, Taps));

    public static void Friendship(Driver game) => Play(game, page => IdolFriendshipLevelUpCutin.Create(page, 2, 7, 10, Taps));

    public static void Feeling(Driver game) => Play(game, page => IdolFeelingCutin.Create(page, 4, 1, Color.Parse("#5b9ff0"), Taps));

    public static void Scout(Driver game) => Play(game, page => new IdolScoutCutin(page, 97, Taps));

    public static void Item(Driver game) => Play(game, page => new WorkItemGetCutin(page, KvMasterItems.FindMasterItem(4003)!, 3, Taps));

    /// <summary>A tap cuts an entrance short; the next one goes on.</summary>
    public static void FirstScout(Driver game)
    {
        bool isOver = false;
        game.Start();
        KvFirstScoutAnimation.Create(KvUIManager.GetCurrentScreen()!.Object).PlayAnimation([3, 62, 98], () => isOver = true);
        // The second entrance is touched 0.3 seconds in, and its tap sign must then come within
        // 0.2. The first and third entrances run on untouched.
        game.Expect("KvFirstScoutAnimation > tap").Picture("First").Touch("nextButton").Wait(0.3).Touch("nextButton")
            .Expect("KvFirstScoutAnimation > tap", 0.2).Wait(1).Picture("Hurried").Touch("nextButton").Wait(0.3)
            .Expect("KvFirstScoutAnimation > tap").Picture("Last").Touch("nextButton").Until(() => isOver, 0.2);
    }

    private static void Play(Driver game, Func<SceneObject, ICutinEffect> create)
    {
        game.Start().Open(KvScreenDef.eSCREENPATHTYPE.TRANSFER);
        using var cutin = create(KvUIManager.GetCurrentScreen()!.Object);
        // Kept so that the end can be checked: a play that failed or was cancelled does not count
        // as completed successfully.
        var play = cutin.PlayAsync(CancellationToken.None);
        // Started, not awaited, since the tap that ends it comes from the driver below.
        KvAwait.Start(play);
        game.Expect("tap").Wait(1.2).Picture().TapAt(20, 20).Until(() => play.IsCompletedSuccessfully).Picture("Gone");
    }
}
