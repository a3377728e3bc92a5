namespace Troupe.Client;

/// <summary>The limit breaks that one card gets at one time, and how far their show has come.</summary>
public class KvLimitBreakCardData
{
    private readonly KvUserCard userCard;
    private readonly KvMasterCard masterCard;
    private int startCount, currnetCount, endCount, overLimitBreakCount;

    public KvLimitBreakCardData(KvUserCard pUserCard, int sBeforeCount, int sAfterCount)
    {
        userCard = pUserCard;
        masterCard = pUserCard.GetMasterCard();
        startCount = currnetCount = sBeforeCount;
        endCount = sAfterCount;
        KvDef.GetCardCostumeFromUserCard(pUserCard).GetSpriteFullScreen(sprite =>
        {
            mydeskIamge = sprite;
            HasPicture = true;
        });
        SetLimitBreakCount(sAfterCount);
    }

    /// <summary>The picture has come, or is known not to.</summary>
    public bool HasPicture { get; private set; }

    private Sprite? mydeskIamge { get; set; }

    /// <summary>
    /// Takes in a further break of the same card. Each one that arrives at the maximum, the first too, counts as beyond it.
    /// </summary>
    public void SetLimitBreakCount(int n)
    {
        if (n < startCount) startCount = currnetCount = n;
        else endCount = Math.Max(endCount, n);
        if (endCount >= masterCard.limitBreakingsMaxCount && n >= endCount) overLimitBreakCount++;
    }

    public KvUserCard GetUserCard() => userCard;

    public KvMasterCard GetMasterCard() => masterCard;

    public Sprite? GetMydeskSprite() => mydeskIamge;

    public int GetBeforeCount() => startCount;

    public int GetAfterCount() => endCount;

    public int GetCurrentCount() => currnetCount;

    public int GetPrevCount() => currnetCount - 1;

    public int GetMaxOverCount() => overLimitBreakCount;

    public void UpdateCount() => currnetCount++;

    public bool IsMaxLimitBreak() => currnetCount >= masterCard.limitBreakingsMaxCount;

    public bool IsLimitBreakEnd() => currnetCount >= endCount;

    public bool IsPlayAnimationRarity() => masterCard.rarity >= (int)KvDef.eRARITY.SR;
}
