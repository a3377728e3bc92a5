/*
 * Sends cards on outwork jobs and follows them through choosing, waiting, shortening and coming
 * home. JobOf picks the job of a slot that can be started now, and SendAway fills it on the
 * server, so that scenarios can begin with jobs under way. Time is moved with Pass, so the waits
 * in the checks depend on the durations of the jobs chosen.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;

namespace Troupe;

/// <summary>Sending cards on jobs, and fetching them back.</summary>
internal static class OutworkScenarios
{
    /// <summary>The unlimited job of a slot, this week.</summary>
    internal static KvMasterOutwork JobOf(this Backstage server, int slot) => server.Rows<KvMasterOutwork>()
        .First(job => job.no == slot && !job.HasDailyCountLimit && server.Get<Outworks>().List(server.Visit).CanStart(job));

    /// <summary>Sends the strongest cards of five idols who are at home.</summary>
    internal static KvResponseOutworkStart SendAway(this Backstage server, KvMasterOutwork job)
    {
        var data = server.Get<GameData>();
        // Compares by character and not by card, so an idol who is out with one card is not sent
        // again with another.
        var away = server.Player.Outworks.SelectMany(running => running.cardIds).Select(id => data.Find<KvMasterCard>(id)!.characterId)
            .ToList();
        // The order of calls matters: sorting by strength first makes DistinctBy keep each idol's
        // strongest card. If one idol has cards of strength 900 and 700, only the 900 remains, and
        // it drops out if she is away.
        var cards = server.Player.Cards.OrderByDescending(data.StrengthOf).DistinctBy(data.IdolOf)
            .Where(card => !away.Contains(data.IdolOf(card)));
        // Take gives fewer than five when fewer idols are at home, and the request then goes out
        // with that shorter list.
        int[] five = [.. cards.Take(5).Select(card => card.cardId)];
        return server.Get<Outworks>().Start(server.Visit, new() { outworkId = (int)job.keyId, cardIds = five });
    }

    internal static Driver OpenOutwork(this Driver game) => game.Tap("btnOutwork").Expect("ScreenOutworkGroup").CloseDialogs();

    /// <summary>
    /// Eleven minutes and a restart bring the job to its end, so the home screen must show the
    /// completion balloon. Sending the same idols again from the last dialog has to lead back to a
    /// running job.
    /// </summary>
    public static void RoundTrip(Driver game) => game.Start().OpenOutwork().Picture("Free")
        .Tap("prepareBtn[0]", "outworkFaceIcon[0]", "outworkFaceIcon[1]", "outworkFaceIcon[2]", "outworkFaceIcon[3]").Touch("buttonDecide")
        .Expect("outwork/off_we_go").Wait(1).Picture("Leaving").Expect("touchObj").Picture("Words").Tap("tapScreen").Expect("shorteningBtn")
        .Pass(TimeSpan.FromMinutes(11)).Restart().CloseDialogs().Expect("isCompleteOutworkBaloon").OpenOutwork()
        .Touch("completeBtn").Expect("ScreenOutworkCompletion").Expect("touchObj").Picture("Back").ExpectCounted(Deed.Outwork)
        .Tap("tapScreen").Picture("Again").Tap("common/ok_button").Expect("ScreenOutworkStart").Tap("tapScreen").Expect("shorteningBtn");

    /// <summary>
    /// Two idols are chosen for one slot, and 2/5 must survive sorting. Going back and opening the
    /// other slot must start at 0/5, so a choice does not carry over.
    /// </summary>
    public static void Choice(Driver game) => game.Start(Who.Veteran, prepare: server => server.SendAway(server.JobOf(3))).OpenOutwork()
        .Tap("prepareBtn[1]", "fitMark[0]", "fitMark[1]").Picture("Chosen").Tap("buttonSort", "sr", "level").Picture("Sort")
        .Tap("DialogOutworkIdolListSort > buttonDecide").Expect("2/5").Hold("outworkFaceIcon[0]").Expect("KvDialogIdolDetail")
        .CloseDialogs()
        .Back().Tap("prepareBtn[0]").Expect("0/5");

    public static void Shorten(Driver game) => game.Start(Who.Veteran, prepare: server =>
        {
            // Two jobs are sent in turn, and the second call leaves out the idols whom the first
            // has taken.
            server.SendAway(server.JobOf(3));
            server.SendAway(server.JobOf(1));
        })
        .Pass(TimeSpan.FromMinutes(100)).OpenOutwork().Picture("Slots").Tap("shorteningBtn").Picture("Asked").Tap("okButton")
        .Expect("touchObj").Tap("tapScreen", "common/cancel_button").Expect("ScreenOutworkGroup");

    public static void TooTired(Driver game) => game.Start(Who.Veteran, prepare: server =>
        {
            server.SendAway(server.JobOf(3));
            // Takes all AP but 3: from 50 it would take 47. That is too little for shortening, so
            // the recovery dialog must open instead.
            server.Get<Stamina>().TakeAp(server.Player, server.Player.Ap.Value - 3, server.Now);
        })
        .OpenOutwork().Tap("shorteningBtn").Expect("KvDialogCustomStaminaLpRecovery");

    /// <summary>
    /// Stops 20 seconds before the end, so a job of 3600 seconds is moved on by 3580 and finishes
    /// while the screen is watched. JobOf(1) is asked again while the job runs, and must still find
    /// the same one.
    /// </summary>
    public static void EndsInSight(Driver game) => game.Start(prepare: server => server.SendAway(server.JobOf(1))).OpenOutwork()
        .Pass(TimeSpan.FromSeconds(game.Ask(server => server.JobOf(1).DurationSeconds) - 20)).Expect("shorteningBtn").Expect("completeBtn");

    /// <summary>The week turns while cards are being chosen.</summary>
    public static void SetEnds(Driver game) => game.Start(at: "marathon-last-hour").OpenOutwork().Tap("prepareBtn[0]", "outworkFaceIcon[0]")
        .Pass(TimeSpan.FromHours(6)).Tap("buttonDecide").Expect("受付は終了しました").Picture("Refused").CloseDialogs().Expect("prepareBtn");
}
