using Troupe.Client;

namespace Troupe.Server;

/// <summary>Gives players cards, and with them idols, costumes and bonds.</summary>
internal sealed class Collection(GameData data)
{
    /// <summary>A card that the player has already is broken through once more instead.</summary>
    public KvResponseCard Receive(Player player, int cardId, long now)
    {
        var master = data.Find<KvMasterCard>(cardId) ?? throw new InvalidOperationException($"There is no card {cardId}.");
        if (player.Cards.Find(card => card.cardId == cardId) is { } held)
        {
            int before = held.limitBreakingsCount;
            BreakThrough(player, held, 1, now);
            SendBreakRewards(player, held, before, now);
            return held;
        }
        var idol = Meet(player, master.characterId);
        var costume = AddCostume(player, Costumes(cardId)[0]);
        var card = new KvResponseCard
        {
            id = player.NextId(),
            userId = player.Id,
            cardId = cardId,
            level = KvDef.CardMinLevel,
            currentCostume = costume,
            defaultCharacterLiveCostume = AddLiveCostume(player, idol, cardId),
            costumes = [costume],
            isChanged = ComesChanged(cardId),
            createdAt = now,
        };
        player.Cards.Add(card);
        return card;
    }

    /// <summary>Raises the limit of a card's level. Of the copies that come after its last break, the log keeps the latest.</summary>
    public void BreakThrough(Player player, KvResponseCard card, int times, long now)
    {
        int before = card.limitBreakingsCount;
        int after = Math.Min(before + times, data.Find<KvMasterCard>(card.cardId)?.limitBreakingsMaxCount ?? 0);
        if (times < 1) return;
        if (after == before) card.limitBreakingLogs.RemoveAll(log => log.beforeCount == before);
        card.limitBreakingsCount = after;
        card.limitBreakingLogs.Add(new() { id = player.NextId(), beforeCount = before, afterCount = after, updatedAt = now });
    }

    /// <summary>Sends the rewards for the limits broken since a count or, if none was left to break, the one for a further copy.</summary>
    public void SendBreakRewards(Player player, KvResponseCard card, int before, long now)
    {
        int after = card.limitBreakingsCount;
        var sets = data.Rows<KvMasterCardLimitBreakingCounts>().Where(row => row.cardId == card.cardId).Where(row =>
            row.CheckIsOverMaxLimitBreakCount() ? before == after : before < row.limitBreakingsCount && row.limitBreakingsCount <= after);
        foreach (var set in sets)
            foreach (var reward in data.Rows<KvMasterCardLimitBreakingCountRewards>().Where(row => row.rewardSetId == set.rewardSetId))
                player.Send(reward.itemType, reward.itemId, reward.quantity, "上限解放の報酬です。", now, reward.level);
    }

    /// <summary>Makes a card one of a higher rarity; its level, its lessons, its job and which costumes it has stay.</summary>
    public void Raise(Player player, KvResponseCard card, int cardId)
    {
        var risen = data.Find<KvMasterCard>(cardId)!;
        var costumes = Costumes(card.cardId).Zip(Costumes(cardId)).ToDictionary(x => (int)x.First.keyId, x => (int)x.Second.keyId);
        foreach (var costume in card.costumes.Append(card.currentCostume).Distinct()) costume.cardCostumeId = costumes[costume.cardCostumeId];
        foreach (var job in player.Outworks) job.cardIds.AsSpan().Replace(card.cardId, cardId);
        card.cardId = cardId;
        card.exp = data.Rows<KvMasterCardLevel>()
            .First(x => x.rarity == risen.rarity && x.categoryId == risen.categoryId && x.level == card.level).exp;
    }

    /// <summary>Gives an idol a live costume, unless she has it.</summary>
    public static KvResponseCharacterLiveCostume Dress(Player player, KvResponseCharacter idol, int costumeId)
    {
        if (idol.liveCostumes.FirstOrDefault(held => held.characterLiveCostumeId == costumeId) is { } known) return known;
        idol.liveCostumes = [.. idol.liveCostumes, new() { id = player.NextId(), characterLiveCostumeId = costumeId }];
        return idol.liveCostumes[^1];
    }

    /// <summary>Gives a card its second costume, which it then wears.</summary>
    public void Change(Player player, KvResponseCard card)
    {
        if (!card.isChanged && Costumes(card.cardId) is [_, var changed, ..])
            card.costumes.Add(card.currentCostume = AddCostume(player, changed));
        card.isChanged = true;
    }

    /// <summary>Hands a card's idol the live costumes that an item unlocks; false when it unlocks none.</summary>
    public bool Unlock(Player player, KvResponseCard card, int itemId)
    {
        var rows = data.Rows<KvMasterCardCharacterLiveCostume>().Where(x => x.cardId == card.cardId && x.unlockItemId == itemId).ToList();
        foreach (var row in rows) Dress(player, player.FindIdol(data.IdolOf(card))!, row.characterLiveCostumeId);
        return rows.Count > 0;
    }

    /// <summary>All costumes of a card, the unchanged one first.</summary>
    public List<KvMasterCardCostume> Costumes(int cardId) =>
        [.. data.Rows<KvMasterCardCostume>().Where(row => row.cardId == cardId).OrderBy(row => data.Constant(row.type, 0))];

    /// <summary>It has no other costume than its changed one.</summary>
    public bool ComesChanged(int cardId) => Costumes(cardId).Count == 1;

    private static KvResponseCardCostume AddCostume(Player player, KvMasterCardCostume costume) =>
        new() { id = player.NextId(), cardCostumeId = (int)costume.keyId };

    /// <summary>The player's idol; a new one brings her bonds to all the others.</summary>
    private KvResponseCharacter Meet(Player player, int characterId)
    {
        if (player.FindIdol(characterId) is { } known) return known;
        var idol = new KvResponseCharacter
        {
            id = player.NextId(),
            userId = player.Id,
            characterId = characterId,
            level = KvDef.MinTrustLevel,
        };
        player.Idols.Add(idol);
        foreach (var pair in data.Rows<KvMasterCharacterFriendships>())
        {
            if (pair.character1Id != characterId && pair.character2Id != characterId) continue;
            if (player.FindIdol(pair.character1Id) is null || player.FindIdol(pair.character2Id) is null) continue;
            player.Bonds.Add(new()
            {
                id = player.NextId(),
                userId = player.Id,
                characterFriendshipId = (int)pair.keyId,
                level = KvDef.MinKizunaLevel,
            });
        }
        return idol;
    }

    /// <summary>Hands over what her cards bring along today, and did not yet when she got them.</summary>
    public void CatchUp(Player player)
    {
        foreach (var card in player.Cards) AddLiveCostume(player, player.FindIdol(data.IdolOf(card))!, card.cardId);
    }

    /// <summary>Hands the idol the live costumes that come with a card; returns the card's own.</summary>
    private KvResponseCardLiveCostume AddLiveCostume(Player player, KvResponseCharacter idol, int cardId)
    {
        var own = new KvResponseCardLiveCostume { characterId = (ulong)idol.characterId };
        foreach (var row in data.Rows<KvMasterCardCharacterLiveCostume>().Where(row => row.cardId == cardId))
        {
            bool isNormal = row.type == KvMasterCardCharacterLiveCostume.c_TYPE_NORMAL;
            if (!isNormal && !row.DoUnlockUponAcquisition()) continue;
            var costume = Dress(player, idol, row.characterLiveCostumeId);
            if (isNormal)
            {
                own.id = costume.id;
                own.characterLiveCostumeId = costume.characterLiveCostumeId;
            }
        }
        return own;
    }
}
