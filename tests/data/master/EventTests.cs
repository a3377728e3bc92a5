/*
 * Fills the event tables through Write, then asks the client's look-ups for the next reward, the
 * bonus of a special card and the reward list of a board. Rows without an id are numbered by their
 * place, and other tables refer to those numbers, so moving a row changes what it is joined to.
 * The marathon test also depends on the clock, which MoveTo sets in relation to Begin.
 */
using Troupe.Client;

namespace Troupe.Tests.DataTests;

/// <summary>Look-ups that join the tables of events with the player.</summary>
public sealed class EventTests : PlayerTest
{
    /// <summary>
    /// The points shown are those still missing. Reaching 100 counts as done, so 200 are left to
    /// 300; after that a reward comes every 50, so 349 lacks 1 and 350 starts again at 50.
    /// </summary>
    [Theory]
    [InlineData(0, "POINT_REWARD 100 Item 1 x3")]
    [InlineData(100, "POINT_REWARD 200 Item 2 x4")]
    [InlineData(300, "ITERATING_REWARD 50  -1 x0")]
    [InlineData(349, "ITERATING_REWARD 1  -1 x0")]
    [InlineData(350, "ITERATING_REWARD 50  -1 x0")]
    public void The_next_reward_repeats_after_the_last_threshold(int points, string expected)
    {
        // The row of marathon 9 takes id 1, so the thresholds of marathon 7 are 2 and 3, as the
        // rewards below expect.
        Write(new KvMasterMarathonPoints { marathonId = 9, requiringPoint = 900 },
            new KvMasterMarathonPoints { marathonId = 7, requiringPoint = 100 },
            new KvMasterMarathonPoints { marathonId = 7, requiringPoint = 300 });
        Write(new KvMasterMarathonPointRewards { pointId = 2, itemId = 1, itemType = "Item", quantity = 3 },
            new KvMasterMarathonPointRewards { pointId = 3, itemId = 2, itemType = "Item", quantity = 4 });
        Write(new KvMasterMarathonIteratingPoints { marathonId = 7, iteratingPoint = 50 });
        var next = KvMasterDataUtility.FindNextReward(7, points);
        Assert.Equal(expected, $"{next.rewardType} {next.requiringPoint} {next.itemType} {next.itemId} x{next.quantity}");
    }

    [Fact]
    public void The_last_marathon_being_held_decides_what_a_special_card_gives()
    {
        const string appeal = "Marathon::SpecialCard::Appeal";
        Write(new KvMasterCard());
        const string points = "Marathon::SpecialCard::EventPoint";
        Write(new KvMasterMarathonSpecialCards { marathonId = 7, cardId = 1, type = points, additionalPercent = 90 },
            new KvMasterMarathonSpecialCards { marathonId = 7, cardId = 1, setId = 4, type = appeal, additionalPercent = 10 },
            new KvMasterMarathonSpecialCards { marathonId = 8, cardId = 1, setId = 4, type = appeal, additionalPercent = 20 },
            new KvMasterMarathonSpecialCards { marathonId = 9, cardId = 1, type = appeal, additionalPercent = 50 });
        Write(new KvMasterMarathonSpecialCardLimitBreaking { setId = 4, limitBreakingsCount = 1, additionalPercent = 1 },
            new KvMasterMarathonSpecialCardLimitBreaking { setId = 4, limitBreakingsCount = 2, additionalPercent = 5 });
        KvAPICacheData.GetMarathonCache().SetMarathonsData(
        [
            new() { id = 7, startAt = Begin, endAt = Begin + 20, openCloseEndAt = Begin + 30 },
            new() { id = 8, startAt = Begin, endAt = Begin + 10, openCloseEndAt = Begin + 30 },
            new() { id = 9, startAt = Begin + 5000, endAt = Begin + 6000, openCloseEndAt = Begin + 6000 },
        ]);
        var card = new KvUserCard(1);
        // Marathons 7 and 8 are running and 9 has not begun, so 8 decides with 20. A card without
        // limit breaks gets nothing on top.
        Assert.Equal(20, KvMasterDataUtility.GetAllMarathonSpecial(card));
        card.limitBreakingsCount = 2;
        MoveTo(10);
        // The end is exclusive: at 10 marathon 8 is over and 7 takes its place. Its 10 plus the 5
        // for two breaks make 15; the rows for one and two breaks are not added up.
        Assert.Equal(15, KvMasterDataUtility.GetAllMarathonSpecial(card));
        Assert.Equal(90, KvMasterDataUtility.GetMarathonSpecialPointEffectPercent(new KvUserCard(1), 7));
        MoveTo(20);
        Assert.Equal(0, KvMasterDataUtility.GetAllMarathonSpecial(card));
        // Both finished marathons still count here, because they stay open until 30.
        Assert.Equal(2, KvAPICacheData.GetMarathonCache().SearchLatestMarathonData().Count);
    }

    [Fact]
    public void A_boards_rewards_list_what_is_done_last()
    {
        Write(new KvMasterBirthdaySugorokuMapRewardPattern());
        // The thresholds are out of order on purpose: 300 gets id 2, which the reward below names,
        // and the list must sort them itself.
        Write([.. new[] { 100, 300, 200 }.Select(x => new KvMasterBirthdaySugorokuMapPoint { rewardPatternId = 1, requiringPoint = x })]);
        Write(new KvMasterBirthdaySugorokuMapPointReward { pointId = 2, itemId = 3, itemType = "FlexibleItem" });
        Write(new KvMasterBirthdaySugorokuMapIteratingPoint { rewardPatternId = 1, iteratingPoint = 40 });
        // There are no rows to infer the table from, so its type is named.
        Write<KvMasterBirthdaySugorokuMapIteratingPointReward>();
        // Both rows share the flexible item 3, and the one of the other map comes first, so a
        // look-up that ignores the map would return item 8 instead of 9.
        Write(new KvMasterBirthdaySugorokuFlexibleItem { birthdaySugorokuMapId = 13, flexibleItemId = 3, itemId = 8, itemType = "Medal" },
            new KvMasterBirthdaySugorokuFlexibleItem { birthdaySugorokuMapId = 12, flexibleItemId = 3, itemId = 9, itemType = "Item" });
        var pattern = KvMasterManager.GetMasterDataSingle<KvMasterBirthdaySugorokuMapRewardPattern>(1)!;
        // With 250 points only 300 is still open, so it leads. The repeating reward follows with
        // 300 as the point it starts from, and the received 100 and 200 close the list.
        var rows = pattern.CreateRewardListScrollData(12, 250).ToList();
        Assert.Equal(["POINT 300 0", "ITERATINGPOINT 0 300", "POINTRECEIVED 100 0", "POINTRECEIVED 200 0"],
            rows.Select(x => $"{x.itemType} {x.requiringPoint} {x.requiringPointMax}"));
        Assert.Equal((9, "Item"), (rows[0].rewards[0].itemId, rows[0].rewards[0].itemType));
    }
}
