using Troupe.Client;

namespace Troupe.Server;

/// <content>What the player owns, in the order in which it came.</content>
public sealed partial class Player
{
    public List<KvResponseCard> Cards { get; init; } = [];
    public List<KvResponseCharacter> Idols { get; init; } = [];
    public List<KvResponseCharacterFriendshipDetail> Bonds { get; init; } = [];
    public List<KvResponseItemSub> Items { get; init; } = [];
    public List<KvResponsePresent> Presents { get; init; } = [];
    public List<KvResponsePresent> ReceivedPresents { get; init; } = [];

    internal KvResponseCard FindCard(ulong id) =>
        Cards.Find(card => card.id == id) ?? throw Refusal.ReloadScreen("そのカードは持っていません。");

    internal KvResponseCharacter? FindIdol(int characterId) => Idols.Find(idol => idol.characterId == characterId);

    /// <summary>Takes items from a stack; refuses when it holds too few or is out of date.</summary>
    internal KvResponseItemSub TakeItem(ulong id, int quantity, long now)
    {
        var stack = Items.Find(item => item.id == id);
        if (quantity < 1 || stack is null || stack.quantity < quantity || stack.endAt != 0 && stack.endAt <= now)
            throw Refusal.ReloadScreen("アイテムが足りません。");
        stack.quantity -= quantity;
        return stack;
    }

    internal KvResponseItemSub AddItem(int itemId, int quantity)
    {
        var stack = Items.Find(item => item.itemId == itemId && item.endAt == 0);
        if (stack is null) Items.Add(stack = new() { id = NextId(), itemId = itemId });
        stack.quantity += quantity;
        return stack;
    }

    /// <summary>Puts something into the present box: what the client does not add up by itself is fetched from there.</summary>
    /// <param name="keeps">For how many seconds it can be received; 0 for always.</param>
    internal void Send(string itemType, int itemId, int quantity, string message, long now, int level = 1, int keeps = 0) =>
        Presents.Add(new()
        {
            id = NextId(),
            itemType = itemType,
            itemId = itemId,
            quantity = quantity,
            level = level,
            message = message,
            createdAt = now,
            limitedAt = keeps == 0 ? 0 : now + keeps,
        });
}
