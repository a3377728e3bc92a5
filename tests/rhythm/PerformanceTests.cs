/*
 * Jumps close to a performance of the sample song, picks idols on the ZrSelectCard panel, and
 * checks the picks, the charge and the bonus paid. StartAt changes the cards before the song
 * starts, then moves the clock; a test must pick before the choice closes and read the bonus after
 * the performance. Slots count from 0, and pSelectedCardId holds one list for each pick, with two
 * slots in it for a bonded pair.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.RhythmTests;

/// <summary>Picking idols and charging their performances. The first performance begins in the song's 14th second.</summary>
public sealed class PerformanceTests : RhythmTest
{
    private static ZrSelectCard Panel => ZrRhythmViewPresenter.I!.GetSelectCard();

    private static void StartAt(float seconds, Action<List<ZethRhythmCardParam>>? change = null)
    {
        var param = SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT);
        change?.Invoke(param.pCardParamList!);
        Start(param);
        // Lets the song run for a second before the jump, so that it is under way when the clock
        // is moved.
        Step(60, 1 / 60.0);
        ZethRhythmManager.Resume_VandrelPractice(seconds);
        PlayTo(seconds + 0.1);
    }

    [Fact]
    public void A_bonded_pair_is_one_pick_and_what_is_left_open_fills_itself()
    {
        // The pair is made by bond index, not by place: slot 0 is its first half and slot 3 its
        // second.
        StartAt(13.9f, cards => { cards[0].sKizunaIndex = 0; cards[3].sKizunaIndex = 1; });
        PlayTo(16);
        Panel.PushCardButton(3);
        Panel.PushCardButton(1);
        // The second push takes slot 1 back, which leaves one pick open for the panel to fill.
        Panel.PushCardButton(1);
        PlayTo(18.9);
        Assert.Equal([[0, 3], [2]], Panel.pSelectedCardId);
        Assert.Equal([0, 3, 2], Panel.GetPrevSelectedCardIdList());
        Step(30, 1 / 60.0);
        // The pair shares the left place, 30 to each side of (-200, 0), and the single idol stands
        // at (200, 0).
        Assert.Equal((new Vector2(-230, 30), new Vector2(-170, -30), new Vector2(200, 0)), (At(0), At(3), At(2)));

        // Each adds what it gives in a pair; a hundredth of that, since nobody has charged it.
        PlayTo(22);
        Assert.Equal(30 + 30, Model.sTotalExtraBonus);

        static Vector2 At(int slot) => Vector2.Round(Panel.pCardList[slot].Object.AnchoredPosition);
    }

    [Fact]
    public void Two_thumbs_choose_two_idols_at_once()
    {
        StartAt(13.9f);
        PlayTo(16);
        TapBoth(4, 1);
        Assert.Equal([[4], [1]], Panel.pSelectedCardId);
    }

    [Fact]
    public void Two_thumbs_choose_a_bonded_pair_and_take_it_back()
    {
        StartAt(13.9f, cards => { cards[1].sKizunaIndex = 0; cards[4].sKizunaIndex = 1; });
        PlayTo(16);
        // Both halves are tapped in the same step and must count as one push; if each counted, the
        // second would undo the first.
        TapBoth(4, 1);
        Assert.Equal([[1, 4]], Panel.pSelectedCardId);
        TapBoth(4, 1);
        Assert.Empty(Panel.pSelectedCardId);
    }

    private static void TapBoth(int first, int second)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            // Both fingers go down in one step and up in the next, so the panel sees them
            // together.
            Input.Inject(0, phase, Sight.OnScreen(Panel.pCardList[first].Object));
            Input.Inject(1, phase, Sight.OnScreen(Panel.pCardList[second].Object));
            Step();
        }
    }

    [Fact]
    public void A_bonded_idol_whose_partner_is_not_there_performs_alone()
    {
        // Bond index 1 without an index 0 in the deck makes no pair, so the pick has one slot.
        StartAt(13.9f, cards => cards[3].sKizunaIndex = 1);
        PlayTo(16);
        Panel.PushCardButton(3);
        Assert.Equal([[3]], Panel.pSelectedCardId);
    }

    [Fact]
    public void The_second_performance_is_somebody_elses_and_worth_its_special_skill_in_any_dress()
    {
        StartAt(42.9f, cards => cards[1].bHasSpPfm = true);
        // Marks slot 2 as the one that performed before, so the panel has to fill the pick with
        // another.
        Panel.Reset([2]);
        PlayTo(51);
        Assert.Equal([[1]], Panel.pSelectedCardId);
        Assert.Equal(50, Model.sTotalExtraBonus);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(0.6, 25, 45)]
    [InlineData(3, 70, 70)]
    public void The_longer_it_is_held_the_more_it_adds_until_it_bursts(double seconds, int least, int most)
    {
        StartAt(13.9f);
        // A finger that lies there already begins as soon as it may.
        PlayTo(19.5);
        if (seconds > 0)
        {
            Input.Inject(0, TouchPhase.Began, Screen.Size / 2);
            // Charging begins around 19.57 seconds, so the hold is counted from there and not from
            // the touch at 19.5.
            PlayTo(19.57 + seconds);
            Input.Inject(0, TouchPhase.Ended, Screen.Size / 2);
        }
        PlayTo(22);
        int charge = Assert.Single(Model.pQteValueList);
        Assert.InRange(charge, least, most);
        // The charge is a percentage and the result is rounded up: 25 gives 500 points and 3 of
        // voltage (2.5), and the least charge of 1 still gives 20 and 1.
        Assert.Equal((int)MathF.Ceiling(2000 * (charge / 100f)), Model.sTotalExtraBonus);
        Assert.Equal((int)MathF.Ceiling(10 * (charge / 100f)), Model.VoltageGauge.Value);
    }
}
