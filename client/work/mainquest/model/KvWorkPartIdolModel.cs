namespace Troupe.Client;

/// <summary>
/// An idol in a run. Her card and her character are copies: the player's tables learn of the run's gains only from the server. What
/// is called next is this week's outcome, until it is acquired.
/// </summary>
public class KvWorkPartIdolModel
{
    [Set] private KvDef.eIDOL_FEELING mbrFeeling = KvDef.eIDOL_FEELING.GOOD;
    [Set] private KvMotivation mbrMotivation = new(0), mbrMotivationNext = new(0);
    [Set] private int mbrInitialTrustExp = -1, mbrAcquireTrustExpTotal, mbrAcquireTrustExpNext;
    [Set] private int mbrIndex, mbrIndexDesiredWork = -1, mbrIndexAssignedWork = -1;
    [Set] private bool mbrIsSelected, mbrIsTrustLevelUpped;

    private KvUserCard mbrUserCard;
    private KvUserCharacter mbrUserChara;
    private KvWorkPartWorkModel? mbrDesiredWorkModel, mbrAssignedWorkModel;

    public void Initialize(KvUserDeck pUserDeck, int sIndex)
    {
        mbrIndex = sIndex;
        CopyFrom(pUserDeck);
        mbrInitialTrustExp = mbrUserChara.GetTrustExp();
    }

    public void Reload(KvUserDeck pUserDeck, KvWorkPartWorkModel[] pWorkModels)
    {
        CopyFrom(pUserDeck);
        mbrDesiredWorkModel = pWorkModels.ElementAtOrDefault(mbrIndexDesiredWork);
        mbrAssignedWorkModel = pWorkModels.ElementAtOrDefault(mbrIndexAssignedWork);
        CatchUpOnTrust();
    }

    private void CopyFrom(KvUserDeck pUserDeck)
    {
        mbrUserCard = pUserDeck.GetCard(mbrIndex).Clone();
        mbrUserChara = mbrUserCard.GetUserCharacter()!.Clone();
    }

    /// <summary>Adds only what the copy lacks: after the run's end the player's tables hold its gains already.</summary>
    private void CatchUpOnTrust() =>
        mbrUserChara.AcquireTrustExp(Math.Max(0, mbrInitialTrustExp + mbrAcquireTrustExpTotal - mbrUserChara.GetTrustExp()));

    /// <summary>Takes in the trust that the player's idol has gained elsewhere since the run began.</summary>
    public void SyncTrustExp(int exp)
    {
        if (mbrInitialTrustExp == -1 || exp <= mbrInitialTrustExp) return;
        mbrInitialTrustExp = exp;
        CatchUpOnTrust();
    }

    /// <summary>Forgets the week.</summary>
    public void Reset()
    {
        mbrMotivationNext.Set(mbrMotivation.Get(false));
        mbrFeeling = KvDef.eIDOL_FEELING.NORMAL;
        mbrAcquireTrustExpNext = 0;
        mbrIsSelected = false;
        SetDesiredWork(null);
        SetAssignedWork(null);
    }

    public void AcquireMotivation() => mbrMotivation.Set(mbrMotivationNext.Get(false));

    /// <returns>The level rose.</returns>
    public bool AcquireTrustExp()
    {
        bool rose = mbrUserChara.AcquireTrustExp(mbrAcquireTrustExpNext);
        mbrIsTrustLevelUpped |= rose;
        (mbrAcquireTrustExpTotal, mbrAcquireTrustExpNext) = (mbrAcquireTrustExpTotal + mbrAcquireTrustExpNext, 0);
        return rose;
    }

    public bool Validate() =>
        mbrAcquireTrustExpTotal >= 0 && mbrAcquireTrustExpNext >= 0 && mbrIndex is >= 0 and < KvScreenWorkGroup.c_IDOL_NUM;

    public void SetDesiredWork(KvWorkPartWorkModel? pWork)
    {
        mbrDesiredWorkModel = pWork;
        mbrIndexDesiredWork = pWork?.GetIndex() ?? -1;
    }

    public void SetAssignedWork(KvWorkPartWorkModel? pWork)
    {
        mbrAssignedWorkModel = pWork;
        mbrIndexAssignedWork = pWork?.GetIndex() ?? -1;
    }

    public void SetFeeling(KvDef.eIDOL_FEELING eFeeling) => mbrFeeling = eFeeling;

    public void SetIsSelected(bool bIsSelected) => mbrIsSelected = bIsSelected;

    public void SetAcruieTrustExpNext(int sExp) => mbrAcquireTrustExpNext = sExp;

    public KvMasterCharacter GetMstChara() => mbrUserChara.GetMasterCharacter();

    public KvMasterCard GetMstCard() => mbrUserCard.GetMasterCard();

    public KvUserCharacter GetUserCharacter() => mbrUserChara;

    public KvUserCard GetUserCard() => mbrUserCard;

    public KvWorkPartWorkModel? GetDesiredWorkModel() => mbrDesiredWorkModel;

    public KvWorkPartWorkModel? GetAssignedWorkModel() => mbrAssignedWorkModel;

    public KvDef.eIDOL_FEELING GetFeeling() => mbrFeeling;

    /// <summary>May be more than a full gauge shows.</summary>
    public KvMotivation GetMotivation() => mbrMotivation;

    public KvMotivation GetMotivationNext() => mbrMotivationNext;

    /// <summary>Her slot in the deck.</summary>
    public int GetIndex() => mbrIndex;

    public int GetInitialTrustExp() => mbrInitialTrustExp;

    public int GetAcquireTrustExpTotal() => mbrAcquireTrustExpTotal;

    public int GetAcquireTrustExpNext() => mbrAcquireTrustExpNext;

    /// <summary>The player has chosen her this week.</summary>
    public bool GetIsSelected() => mbrIsSelected;

    /// <summary>In any week of the run.</summary>
    public bool GetIsTrustLevelUpped() => mbrIsTrustLevelUpped;
}
