using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>
/// A whole run of the main quest, as one record of the local store. Models refer to each other by their places there, and are linked
/// again when it is loaded. All but <see cref="Validate"/> is for valid stores only.
/// </summary>
public class KvWorkPartDataStore
{
    public const string c_NAMESPACE = "TMP_MAIN_WORK_PART";

    [Set] private KvWorkPartInputParam mbrWorkParam = new();
    [Set] private KvScreenWorkGroup.eSCREEN mbrScreen;
    [Set] private KvWorkPartLog mbrLog = new();
    [Set] private KvWorkPartLogic mbrLogic = new();
    [Set] private KvWorkPartIdolModel[] mbrIdolModels = [];
    [Set] private KvWorkPartWorkModel[] mbrWorkModels = [];
    [Set] private KvWorkPartQuestModel mbrQuestModel = new();
    [Set] private KvWorkPartKizunaModels mbrKizunaModels = new();

    /// <summary>A run before its first week; it is not saved yet.</summary>
    /// <param name="pColors">Of each work, its main colour and its outline's.</param>
    public static KvWorkPartDataStore Create(KvWorkPartInputParam pParam, KvResponseWorkStart pPlan, (Color Main, Color Outline)[] pColors)
    {
        var store = new KvWorkPartDataStore { mbrWorkParam = pParam };
        var deck = pParam.FindUserDeck()!;
        var works = pParam.MakeWorks();
        store.mbrQuestModel.Initialize(pPlan, pParam);
        store.mbrLog.Initialize(store.mbrQuestModel);
        store.mbrIdolModels = new KvWorkPartIdolModel[KvScreenWorkGroup.c_IDOL_NUM];
        for (int i = 0; i < store.mbrIdolModels.Length; i++) (store.mbrIdolModels[i] = new()).Initialize(deck, i);
        store.mbrWorkModels = new KvWorkPartWorkModel[KvScreenWorkGroup.c_WORK_NUM];
        for (int i = 0; i < store.mbrWorkModels.Length; i++)
            (store.mbrWorkModels[i] = new()).Initialize(i, pColors[i].Main, pColors[i].Outline, works[i]);
        store.mbrKizunaModels.Initialize(new KvKizunaSets(deck), store.mbrIdolModels);
        store.mbrLogic.Reload(store);
        return store;
    }

    /// <summary>An empty store where no run is saved. One that is damaged, or not this player's, is deleted, and she is told.</summary>
    public static KvWorkPartDataStore Load()
    {
        if (!KvLocalDataManager.ExistsUserClassData(c_NAMESPACE)) return new();
        try
        {
            var store = KvLocalDataManager.LoadUserClass<KvWorkPartDataStore>(c_NAMESPACE)!;
            if (store.Validate()) return store.Link();
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException) { Log.Plain(e.Message); }
        KvLocalDataManager.DeleteUserClass(c_NAMESPACE);
        KvWorkPartDaemonContainer.Farewell = KvLocalizeCode.c_WORK__SAVE_LOST;
        return new();
    }

    /// <summary>Takes the cards, idols and bonds from the player's tables as they are now, and adds what the run has gained.</summary>
    public KvWorkPartDataStore Link()
    {
        var deck = mbrWorkParam.FindUserDeck()!;
        foreach (var (work, master) in mbrWorkModels.Zip(mbrWorkParam.MakeWorks())) work.Reload(master);
        foreach (var idol in mbrIdolModels) idol.Reload(deck, mbrWorkModels);
        mbrKizunaModels.Reload(new KvKizunaSets(deck), mbrIdolModels);
        mbrQuestModel.Reload(mbrWorkParam);
        mbrLog.Reload(mbrQuestModel);
        mbrLogic.Reload(this);
        return this;
    }

    public void Save() => KvLocalDataManager.SaveUserClass(this, c_NAMESPACE);

    public void Delete()
    {
        KvLocalDataManager.DeleteUserClass(c_NAMESPACE);
        Reset();
    }

    /// <summary>Makes it an empty store.</summary>
    public void Reset()
    {
        mbrWorkParam = new();
        mbrScreen = KvScreenWorkGroup.eSCREEN.REMAINING_WEEKS;
        mbrLog = new();
        mbrLogic = new();
        mbrIdolModels = [];
        mbrWorkModels = [];
        mbrQuestModel = new();
        mbrKizunaModels = new();
    }

    /// <summary>It holds a run that can be played with the player's decks and the present tables.</summary>
    public bool Validate() => ValidateWorkParam() && ValidateLog() && ValidateLogic() && ValidateIdolModels() && ValidateWorkModels()
        && ValidateKizunaModels() && mbrScreen is >= 0 and < KvScreenWorkGroup.eSCREEN.END
        && mbrQuestModel.Covers(mbrWorkParam.FindMastereQuest()!.weeksCount);

    public bool ValidateWorkParam() => mbrWorkParam.Validate() && !mbrWorkParam.FindUserDeck()!.IsNotSetEssentialCards()
        && mbrWorkParam.FindMasterQuestMotivation() is not null;

    public bool ValidateLog() => mbrLog.Validate();

    public bool ValidateLogic() => mbrLogic.Validate();

    public bool ValidateIdolModels() => mbrIdolModels.Length == KvScreenWorkGroup.c_IDOL_NUM && mbrIdolModels.All(idol => idol.Validate());

    public bool ValidateWorkModels() => mbrWorkModels.Length == KvScreenWorkGroup.c_WORK_NUM && mbrWorkModels.All(work => work.Validate());

    public bool ValidateKizunaModels() => mbrKizunaModels.Validate();

    public KvWorkPartInputParam GetWorkParam() => mbrWorkParam;

    /// <summary>Where a resumed run opens.</summary>
    public KvScreenWorkGroup.eSCREEN GetScreen() => mbrScreen;

    public void SetScreen(KvScreenWorkGroup.eSCREEN eScreen) => mbrScreen = eScreen;

    public KvWorkPartLog GetLog() => mbrLog;

    public KvWorkPartLogic GetLogic() => mbrLogic;

    public KvWorkPartQuestModel GetQuestModel() => mbrQuestModel;

    public KvWorkPartIdolModel[] GetIdolModels() => mbrIdolModels;

    public KvWorkPartWorkModel[] GetWorkModels() => mbrWorkModels;

    public KvWorkPartKizunaModels GetKizunaModels() => mbrKizunaModels;
}
