namespace Troupe.Client;

/// <summary>What a run of work was started with.</summary>
public class KvWorkPartInputParam
{
    public KvUserDeck FindUserDeck() => KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest)[0];

    public int FindUserDeckIndex() => 0;

    public KvWorkPartQuestInfo MakeQuestInfo() => new();
}
