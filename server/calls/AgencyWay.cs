/*
 * Shows each idol's released missions and pays out the reward of the one that is due. Receive
 * checks the request against what Roads.Released gives for the player, counts the reward on the
 * idol's road, then lets Give hand over each row of the reward set. Give collects what the player
 * got at once in one shared record, which becomes the answer together with the next mission.
 */
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.Server;

/// <summary>The agency way's rewards. All but items and points is handed over at once; those go to the present box.</summary>
internal sealed class AgencyWay(GameData data, Roads roads, Collection collection, Decks decks, Songs songs)
{
    [Serves(ZORVIWAY_MISSIONS)]
    public KvResponseZorviWayUserMissions List(Visit visit) => new()
    {
        characters = [.. roads.Missions.OrderBy(road => road.Key).Select(road =>
            new KvResponseZorviWayCharacterMissions { characterId = road.Key, missions = [.. Roads.Released(visit.Player, road)] })],
    };

    [Serves(ZORVIWAY_REWARDS)]
    public KvResponseZorviWayReciveReward Receive(Visit visit, KvRequestZorviWayReciveReward request)
    {
        var player = visit.Player;
        var mission = data.Find<KvMasterMission>(request.missionId);
        // An unknown mission looks under 0 here and is refused by the null check below, before
        // this list is used.
        var missions = roads.Missions[mission?.conditionCharacterId ?? 0];
        // Only the last released mission can be paid, and only while it is cleared and unpaid, so
        // asking twice for the same one is refused.
        if (mission is null || mission.IsLocked()
            || Roads.Released(player, missions) is not [.., { isCleared: true, hasGivenRewards: false } current] || current.id != mission.keyId)
            throw Refusal.ReloadScreen("この報酬は受け取れません。");

        int idol = mission.conditionCharacterId;
        var road = Roads.Of(player, idol);
        // The record is copied, not changed, so it must be stored back: 2 rewarded becomes 3.
        player.Roads[idol] = road with { Rewarded = road.Rewarded + 1 };
        var gains = new KvResponseZorviWayRewardData();
        foreach (var reward in data.Rows<KvMasterMissionRewardItem>().Where(row => row.rewardSetId == mission.rewardSetId))
            Give(visit, mission, reward, gains);
        // Released is asked again because the count has changed since the check; an empty record
        // stands for no unpaid mission.
        return new() { user = gains, nextMission = Roads.Released(player, missions).Find(x => !x.hasGivenRewards) ?? new() };
    }

    private void Give(Visit visit, KvMasterMission mission, KvMasterMissionRewardItem reward, KvResponseZorviWayRewardData gains)
    {
        var player = visit.Player;
        var idol = player.FindIdol(mission.conditionCharacterId)!;
        switch (KvDef.SearchItemMajorTypeEnum(reward.itemType))
        {
            case KvDef.eMAJOR_ITEM.CARD:
                gains.cards = [.. gains.cards, collection.Receive(player, reward.itemId, visit.Now)];
                gains.characters = [idol];
                break;
            case KvDef.eMAJOR_ITEM.SONG:
                // A song already released is not added twice, but the answer still shows it.
                if (!player.ReleasedSongs.Contains(reward.itemId)) player.ReleasedSongs.Add(reward.itemId);
                gains.songs = [.. gains.songs, songs.Show(player, reward.itemId)];
                break;
            case KvDef.eMAJOR_ITEM.LIVE_COSTUME:
                Collection.Dress(player, idol, reward.itemId);
                gains.characters = [idol];
                break;
            // This one kind of item is used up on the spot; every other item falls through to the
            // present box.
            case KvDef.eMAJOR_ITEM.ITEM when data.Find<KvMasterItems>(reward.itemId)?.type == "Item::RarityUp":
                // Single throws unless the player has exactly one way card of this idol. Its
                // successor is the idol's way card one rarity higher, so 3 leads to 4.
                var card = player.Cards.Single(x => WayCards.Holds(x.cardId) && data.IdolOf(x) == idol.characterId);
                collection.Raise(player, card, WayCards.IdOf(idol.characterId, (Rarity)data.Find<KvMasterCard>(card.cardId)!.rarity + 1));
                gains.cards = [.. gains.cards, card];
                // Decks are shown after the raise, and only those with the card in a slot.
                gains.decks = [.. player.Decks.Where(deck => deck.Slots.Exists(x => x.CardId == card.id)).Select(deck => decks.Show(player, deck))];
                break;
            default:
                player.Send(reward.itemType, reward.itemId, reward.quantity, $"ミッション「{mission.title}」の報酬です。", visit.Now);
                break;
        }
    }
}
