/*
 * Decides who sends treats today, adds up their points and puts them into the present box. The
 * senders follow from the day, her friends and the producers' luck and zeal. Receive marks the day
 * on the player, and Show turns each sender into the entry that the client lists.
 */
using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>What invented producers have sent the player today.</summary>
internal sealed class Gratuities(Producers producers)
{
    private const int PointsOfOne = 10, MostOfASender = 3, Friend = 0, Stranger = 1;
    private const double ChanceOfAStranger = 0.12;

    /// <summary>
    /// Once a day, from her second day on: the points go to the present box, and a second call finds no senders.
    /// </summary>
    [Serves(CYCLE_RECEIVE_GRATUITIES)]
    public KvResponseReceiveGratuities Receive(Visit visit)
    {
        var player = visit.Player;
        int day = Calendar.Days.At(visit.Now).Number;
        if (player.GratuitiesReceivedOn == day || player.IsOnHerFirstDay(visit.Now)) return new();
        // Marked even when nobody sends anything, so a friend made later today brings no treats
        // before tomorrow.
        player.GratuitiesReceivedOn = day;
        // Friends always send and come first; a stranger with a zeal of 0.5 needs a luck below
        // 0.06. The count asks for the luck of the negative day, apart from the one that chose the
        // sender: 0.5 gives 1 + (int)1.5 = 2 treats, worth 20 points.
        KvResponseReceiveGratuitiesSender[] senders =
        [
            .. from producer in Producers.All
               let isFriend = player.Friends.Contains(producer.Id)
               where isFriend || producer.Luck(day) < ChanceOfAStranger * producer.Zeal
               orderby isFriend descending
               select Show(producers.Detail(visit, producer), 1 + (int)(MostOfASender * producer.Luck(-day))),
        ];
        int points = PointsOfOne * senders.Sum(sender => sender.count);
        if (points > 0) player.Send("Point", (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, points, "差し入れです。", visit.Now, keeps: Greetings.TreatsKeep);
        return new() { pointQuantity = points, senders = senders };
    }

    private static KvResponseReceiveGratuitiesSender Show(KvResponseFriendDetail sender, int count)
    {
        var card = sender.deckFriend.GetCenterCard()!;
        return new()
        {
            userId = (int)sender.id, type = sender.isFriend ? Friend : Stranger, name = sender.name, level = sender.level, count = count,
            card = new()
            {
                cardId = card.cardId, costumeId = card.currentCostume.cardCostumeId, limitBreakingsCount = card.limitBreakingsCount,
                isChanged = card.isChanged,
            },
        };
    }
}
