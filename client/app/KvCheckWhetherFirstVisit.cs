namespace Troupe.Client;

/// <summary>Shows a screen's rules on the player's first visit.</summary>
public static class KvCheckWhetherFirstVisit
{
    private static KvLocalDataService Store => KvServiceLocator.GetOrCreateInstance().pLocalDataService;

    public static bool CheckIsFirstVisit(string pScreenName)
    {
        Store.Load(true, KvDef.KeyRuleReadFlag);
        return Store.Get(pScreenName, true, KvDef.KeyRuleReadFlag);
    }

    /// <summary>Remembers the visit, also after a restart.</summary>
    public static void Visit(string pScreenName)
    {
        Store.Load(true, KvDef.KeyRuleReadFlag);
        Store.Set(pScreenName, false, KvDef.KeyRuleReadFlag);
        Store.Save(KvDef.KeyRuleReadFlag);
        Store.Unload(KvDef.KeyRuleReadFlag);
    }

    public static void ShowRuleIfFirstVisit(string pScreenName, string pEventName, Action? pOnEndRuleDialog = null) =>
        ShowRuleIfFirstVisit(pScreenName, pEventName, 0, pOnEndRuleDialog);

    /// <summary>Nothing happens, and no visit counts, while there are no rules for the event.</summary>
    public static void ShowRuleIfFirstVisit(string pScreenName, string pEventName, int sEventId, Action? pOnEndRuleDialog = null)
    {
        if (!CheckIsFirstVisit(pScreenName) || !KvDialogImageDescription.IsExsitDescription(pEventName, sEventId)) return;
        KvDialogImageDescription.Open(pEventName, sEventId, true, pOnEndRuleDialog);
        Visit(pScreenName);
    }

    /// <summary>As above, with prepared pages. In the tutorial the guide leads, and the rules wait for the first visit after it.</summary>
    public static void ShowRuleIfFirstVisit(string pScreenName, List<KvDescriptionSet> pDescSetList)
    {
        if (pDescSetList.Count == 0 || KvTutorialManager.IsInTutorial() || !CheckIsFirstVisit(pScreenName)) return;
        KvDialogImageDescription.Open(pDescSetList);
        Visit(pScreenName);
    }
}
