using Kv.Work;

namespace Troupe.Client;

/// <summary>
/// The rules of a week of the main quest. Motivation is counted as the <see cref="IdolMotivationGainer"/> does, but has no upper
/// bound here, so that a week's grade can be read from the difference.
/// </summary>
public class KvWorkPartLogic
{
    public enum eSELECTED_IDOL_RESULT
    {
        MATCHED_AND_FEELING_SPECAIL, MATHCED_AND_FEELING_GOOD, MATCHED_AND_FEELING_NORMAL,
        UNMATHCED_AND_FEELING_SPECIAL, UNMATHCED_AND_FEELING_GOOD, UNMATCHED_AND_FEELING_NORMAL,
    }

    [Set] private List<int> mbrSortedWorkIndexList = [];
    [Set] private int[] mbrCharacterOrders = [.. Enumerable.Range(0, KvScreenWorkGroup.c_IDOL_NUM)];

    private KvWorkPartInputParam mbrInputParam;
    private KvMasterQuestMotivaion mbrMstMotivation;
    private KvWorkPartQuestModel mbrQuestModel;
    private KvWorkPartIdolModel[] mbrIdolModels;
    private KvWorkPartWorkModel[] mbrWorkModels;
    private KvWorkPartKizunaModels mbrKizunaModels;
    private List<KvWorkPartIdolModel>[] mbrAssignInfo;

    private KvResponseWorkStartReservedWeek Week => mbrQuestModel.GetCurrentReservedWeekParam()!;

    /// <summary>Takes the models of a store, new or loaded. Who stands where follows from the idols.</summary>
    public void Reload(KvWorkPartDataStore pStore)
    {
        mbrInputParam = pStore.GetWorkParam();
        mbrQuestModel = pStore.GetQuestModel();
        mbrKizunaModels = pStore.GetKizunaModels();
        mbrIdolModels = pStore.GetIdolModels();
        mbrWorkModels = pStore.GetWorkModels();
        mbrMstMotivation = mbrInputParam.FindMasterQuestMotivation()!;
        mbrAssignInfo = Array.ConvertAll(mbrWorkModels, _ => new List<KvWorkPartIdolModel>());
        UpdateAssignInfo();
    }

    public bool Validate() => mbrCharacterOrders.Order().SequenceEqual(Enumerable.Range(0, KvScreenWorkGroup.c_IDOL_NUM));

    // ---- the week begins ---------------------------------------------------------------------------------

    /// <summary>Forgets the week.</summary>
    public void Reset()
    {
        foreach (var idol in mbrIdolModels) idol.Reset();
        foreach (var bond in mbrKizunaModels.GetKizunas()) bond.Reset();
    }

    public void ResetTrust()
    {
        foreach (var idol in mbrIdolModels) idol.SetAcruieTrustExpNext(0);
    }

    /// <summary>Gives the idols the feelings and wishes that the server has planned.</summary>
    public void DecideIdolsFeeling()
    {
        foreach (var (idol, feeling, wish) in mbrIdolModels.Zip(Week.feelings, Week.desiredWorkTypes))
        {
            idol.SetFeeling((KvDef.eIDOL_FEELING)feeling);
            idol.SetDesiredWork(mbrWorkModels.ElementAtOrDefault(wish));
        }
    }

    public void SortCharaOrdersAtRandom()
    {
        for (int i = 0; i < mbrCharacterOrders.Length; i++)
        {
            int j = Loop.Random.Next(mbrCharacterOrders.Length);
            (mbrCharacterOrders[i], mbrCharacterOrders[j]) = (mbrCharacterOrders[j], mbrCharacterOrders[i]);
        }
    }

    /// <summary>The plan says how many go to each work; chance says who.</summary>
    public void AssignIdolsToWorksWithoutSelected()
    {
        SortCharaOrdersAtRandom();
        var others = mbrCharacterOrders.Select(index => mbrIdolModels[index]).Where(idol => !idol.GetIsSelected());
        var places = mbrWorkModels.Zip(Week.assignments, (work, count) => Enumerable.Repeat(work, Math.Max(count, 0))).SelectMany(x => x);
        foreach (var (idol, work) in others.Zip(places)) idol.SetAssignedWork(work);
    }

    public void UpdateAssignInfo()
    {
        foreach (var idols in mbrAssignInfo) idols.Clear();
        foreach (var idol in mbrIdolModels)
            if (idol.GetAssignedWorkModel() is { } work) mbrAssignInfo[work.GetIndex()].Add(idol);
    }

    /// <summary>For each work its idols, as of the last <see cref="UpdateAssignInfo"/>.</summary>
    public List<KvWorkPartIdolModel>[] GetAssignInfo() => mbrAssignInfo;

    // ---- what comes of it --------------------------------------------------------------------------------

    /// <param name="bSimulate">A preview, which does not give an upgrade away.</param>
    public eSELECTED_IDOL_RESULT JudgeResultType(KvWorkPartIdolModel pIdolModel, bool bSimulate)
    {
        var (isMatched, feeling) = Judge(pIdolModel, bSimulate);
        return (isMatched ? eSELECTED_IDOL_RESULT.MATCHED_AND_FEELING_NORMAL : eSELECTED_IDOL_RESULT.UNMATCHED_AND_FEELING_NORMAL)
            - (int)feeling;
    }

    private (bool, IdolRequest.IdolFeeling) Judge(KvWorkPartIdolModel idol, bool isPreview)
    {
        var feeling = (IdolRequest.IdolFeeling)idol.GetFeeling();
        bool isMatched = IdolMotivationGainer.IsMatchable(idol.GetIsSelected(), feeling)
            && idol.GetDesiredWorkModel() == idol.GetAssignedWorkModel();
        return IdolMotivationGainer.Judge(isMatched, feeling, Week.isUpgrade && idol.GetIsSelected() && !isPreview);
    }

    /// <summary>Everybody's next motivation; trust for the selected idol if she works alone, a bond if she works in a pair.</summary>
    public void CalcAndSetNextParameters(bool bSimulate)
    {
        ResetTrust();
        foreach (var bond in mbrKizunaModels.GetKizunas()) bond.Reset();
        var quest = mbrQuestModel.GetMstQuest();
        foreach (var idols in mbrAssignInfo)
        {
            foreach (var idol in idols)
            {
                int gain = IdolMotivationGainer.Sum(mbrMstMotivation, Judge(idol, bSimulate), idols.Count);
                idol.GetMotivationNext().Set(idol.GetMotivation().Get(false) + gain);
            }
            if (!idols.Exists(idol => idol.GetIsSelected())) continue;
            if (idols is [var alone]) alone.SetAcruieTrustExpNext(quest.acquireTrustExp);
            if (idols is [var one, var other]) mbrKizunaModels.Get(one, other).SetAcquireKizunaExpNext(quest.acquireFriendshipExp);
        }
    }

    /// <summary>Before the week's motivation is acquired.</summary>
    public KvDef.eWORK_RESULT_RANK DecideRank(KvWorkPartIdolModel pIdolModel) => (KvDef.eWORK_RESULT_RANK)IdolWorkResultDecider.Grade(
        mbrMstMotivation, pIdolModel.GetMotivationNext().Get(false) - pIdolModel.GetMotivation().Get(false));

    /// <summary>The works that have idols, in the order of their frames. Of three the last has the large one, never a lone idol.</summary>
    public List<int> SortWorkIndex()
    {
        var works = mbrSortedWorkIndexList = [.. Enumerable.Range(0, mbrAssignInfo.Length).Where(work => mbrAssignInfo[work].Count > 0)];
        if (works.Count != 3) return works;
        int last = works.FindLastIndex(work => mbrAssignInfo[work].Count == 3);
        if (last < 0) last = works.FindIndex(work => mbrAssignInfo[work] is { Count: 2 } pair && pair.Exists(idol => idol.GetIsSelected()));
        if (last < 0) last = works.FindLastIndex(work => mbrAssignInfo[work].Count == 2);
        works.Add(works[last]);
        works.RemoveAt(last);
        return works;
    }

    /// <summary>The pair that has just gained takes the live's bond performance, unless another has gained more in this run.</summary>
    public void UpdateKizunaPerformance(KvWorkPartKizunaModel? pUppedKizunaModel)
    {
        if (!mbrInputParam.questType.IsKizunaPerformanceEnabled() || pUppedKizunaModel?.IsPerformancePossible() != true) return;
        if (!mbrKizunaModels.GetKizunas().Any(bond =>
                bond.IsPerformancePossible() && bond.GetAcquireKizunaExpTotal() > pUppedKizunaModel.GetAcquireKizunaExpTotal()))
            mbrKizunaModels.UpdateKizunaPerformance(pUppedKizunaModel);
    }

    // ---- auto mode ---------------------------------------------------------------------------------------

    /// <summary>The least motivated idol; of equals the first.</summary>
    public int CalcSelectIdolIndex(KvWorkPartIdolModel[] idolModels) =>
        idolModels.MinBy(idol => idol.GetMotivation().Get(true))!.GetIndex();

    /// <summary>The work that promises her most; of equals the first. She is left on the last one that was tried.</summary>
    public int CalcSelectWorkIndex(IEnumerable<KvWorkPartWorkModel> workModels, KvWorkPartIdolModel selectedIdol) =>
        workModels.MaxBy(work =>
        {
            selectedIdol.SetAssignedWork(work);
            UpdateAssignInfo();
            CalcAndSetNextParameters(bSimulate: true);
            return selectedIdol.GetMotivationNext().Get(true);
        })!.GetIndex();

    // ---- chance ------------------------------------------------------------------------------------------

    /// <summary>A place in the list, each as likely as its weight.</summary>
    public static int DrawLots(int[] pLots)
    {
        int lot = Loop.Random.Next(1, pLots.Sum() + 1);
        for (int i = 0; i < pLots.Length; i++)
            if ((lot -= pLots[i]) < 1) return i;
        return pLots.Length - 1;
    }

    public KvWorkPartIdolModel DrawRandomIdol() => mbrIdolModels[Loop.Random.Next(mbrIdolModels.Length)];

    public KvWorkPartWorkModel DrawRandomWork() => mbrWorkModels[Loop.Random.Next(mbrWorkModels.Length)];

    public static bool IsHappen(float fProb) => fProb >= Loop.Random.NextSingle();
}
