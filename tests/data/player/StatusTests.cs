/*
 * Checks the player's status points, stones and items through the shared KvUserData tables, which
 * PlayerTest sets up afresh along with a clock. Each test feeds server-style responses or item
 * changes into those tables, moves the clock with MoveTo where time matters, and compares what the
 * tables then report. Status must be called after MoveTo, because it refreshes the values before
 * it reads them.
 */
using R3;
using Troupe.Client;

namespace Troupe.Tests.DataTests;

public sealed class StatusTests : PlayerTest
{
    private static KvUserDataCommon common => KvUserData.GetUserDataCommon();

    /// <summary>
    /// Gives "value/max counter" after a refresh. Any kind other than "ap" reads the lp values.
    /// </summary>
    private string Status(string kind)
    {
        KvUserData.UpdateUserDataCommon();
        return kind == "ap"
            ? $"{common.Ap.Value}/{common.ApMax.Value} {common.ApRecoverySecCounter.Value}"
            : $"{common.Lp.Value}/{common.LpMax.Value} {common.LpRecoverySecCounter.Value}";
    }

    [Fact]
    public void Stamina_comes_back_by_the_servers_clock()
    {
        common.SetStatusPoints(new KvResponseStatusPoints { ap = 10, apMax = 20, apRestSec = 30, lp = 4, lpMax = 5, lpRestSec = 1799.5 });
        Assert.Equal("10/20 30", Status("ap"));
        Assert.Equal("5/5 0", Status("lp"));
        // The counter runs upwards from the 30 seconds sent. At 150 it reaches 180, which brings a
        // point but still shows as 180, and a second later it reads 1. At 1770 the sum is 1800,
        // ten times 180, which fills the ten missing points and stops the counter at 0.
        foreach (var (time, expected) in new[] { (30, "10/20 60"), (150, "11/20 180"), (151, "11/20 1"), (1770, "20/20 0") })
        {
            MoveTo(time);
            Assert.Equal(expected, Status("ap"));
        }

        // A value above the maximum is kept as it is, and the maximum of 20 stays.
        common.SetStatusPoints(new KvResponseStatusPoints { ap = 25 });
        Assert.Equal("25/20 0", Status("ap"));
    }

    [Fact]
    public void Free_stones_are_spent_first_and_the_sum_follows()
    {
        var totals = new List<int>();
        using var seen = common.TotalStone.Subscribe(totals.Add);
        common.SetPoints(new KvResponsePoints { points = [new(5, 100), new(4, 30), new(1, 7), new(2, 7)] });
        common.ConsumeStone(20, false);
        // Only 10 of point 4 are left, so the other 20 come from point 5. That makes two changes,
        // and the sum is told as 100 and then 80.
        common.ConsumeStone(30, false);
        common.ConsumeStone(20, true);
        common.ReducePoint(3, 5);
        Assert.Equal([0, 100, 130, 110, 100, 80, 60], totals);
        // The 7s sent for points 1 and 2 do not show: they read 60 and 0. Point 3 was not sent,
        // and reducing it goes below zero.
        Assert.Equal([60, 0, -5, 0, 60], Enumerable.Range(1, 5).Select(common.GetPointQuantity));
    }

    [Fact]
    public void Items_count_until_they_expire()
    {
        Write(new KvMasterItems { keyId = 7, name = "tea", type = KvMasterItems.c_ApRecovery });
        var items = KvUserData.GetUserItems();
        items.IncreaseItem(1, 7, 3, Begin + 10);
        // Without an id or an expiry of its own, this amount joins entry 1 and expires along with
        // it, which is why the quantity is 0 at second 10.
        Assert.Equal(5, items.IncreaseItem(0, 7, 2, 0));
        Assert.Equal(5, KvUserData.GetItemOrPointQuantity((int)KvDef.eMAJOR_ITEM.ITEM, 7));
        MoveTo(10);
        Assert.Equal(0, items.GetItemQuantity(7));
        Assert.Equal("tea", KvUserData.FindUserItemByID(7)!.name);
        Assert.Equal(0, items.ReduceItem(7, 1, true));
        Assert.Equal(2, items.IncreaseItem(2, 7, 2, 0));
        Assert.Equal(0, items.ReduceItem(7, 2, true));
        // The emptied entry 2 is gone, while the expired entry 1 stays in the list without being
        // counted.
        Assert.Equal(1UL, Assert.Single(items.items).id);

        common.SetStatusPoints(new KvResponseStatusPoints { ap = 30, apMax = 50 });
        Assert.Equal(20, KvMasterItems.FindMasterItem(7)!.GetEffectValue());
    }
}
