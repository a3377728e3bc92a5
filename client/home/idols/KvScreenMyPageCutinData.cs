namespace Troupe.Client;

/// <summary>Who says what, and in which turn.</summary>
public class KvScreenMyPageCutinData(KvUserCard cardData, KvMasterWords? characterWord, int talkOrder)
{
    public readonly KvUserCard cardData = cardData;

    /// <summary>Null for an idol who has nothing to say: she gets no bubble.</summary>
    public readonly KvMasterWords? characterWord = characterWord;

    /// <summary>Counted from 0.</summary>
    public readonly int talkOrder = talkOrder;
}
