using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Where decks are put together: the choice of a kind, the editor, and the idol list. Every way out of the editor saves.</summary>
public class KvScreenDeckEditGroup : Component
{
    /// <summary>After the first, in the order of the kinds of decks.</summary>
    public enum eSCREEN_MODE { NONE, NORMAL, ZORVI_LIVE, EVENT, MY_DESK }

    internal const int c_TYPE_SELECT = 0, c_EDITOR = 1, c_IDOL_LIST = 2;

    private static readonly string[] c_EDITOR_TITLES =
    [
        KvLocalizeCode.c_DECKEDIT__TITLE_STANDARD_LIVE, KvLocalizeCode.c_DECKEDIT__TITLE_ZORVI_LIVE,
        KvLocalizeCode.c_DECKEDIT__TITLE_EVENT_LIVE, KvLocalizeCode.c_DECKEDIT__TITLE_MYDESK,
    ];

    private static readonly KvHandover<eSCREEN_MODE> s_screenMode = new();

    [Set] public KvSwitchList switchList;
    [Set] public SceneObject headerParent;

    private eSCREEN_MODE screenMode;
    private KvUIScreenTitle screenTitle = null!;

    private static KvScreenDeckEdit Editor => KvScreenDeckEdit.I!;

    private string Title => switchList.GetIndex() switch
    {
        c_TYPE_SELECT => KvLocalizeCode.c_DECKTYPESELECT__TITLE,
        c_EDITOR => c_EDITOR_TITLES[(int)Editor.GetDeckCategory()],
        _ => KvLocalizeCode.c_IDOLLIST__TITLE_SELECT,
    };

    /// <summary>The decks on which the next visit begins.</summary>
    public static void SetInputParam(eSCREEN_MODE eScreenMode) => s_screenMode.Leave(eScreenMode);

    internal KvButtonFast BackButton => screenTitle.buttonBack;

    protected override void OnCreated()
    {
        screenMode = s_screenMode.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.DECK_EDIT,
                loads.Add<List<KvDescriptionSet>>(KvScreenDeckTypeSelect.SetDescriptionList));
            KvAwait.Start(FindInterruptedWork(loads.Add(), Lifetime));
        });
    }

    protected override void OnStarted()
    {
        if (screenMode != eSCREEN_MODE.NONE) Editor.SetDeckCategory((KvUserDecks.Category)(screenMode - 1));
        switchList.SetIndex(screenMode == eSCREEN_MODE.NONE ? c_TYPE_SELECT : c_EDITOR);

        this.PlayMenuBgm();
        KvGlobalMenu.Load(headerParent, CbLeaveByMenu, null);
        screenTitle = KvUIScreenTitle.Load(headerParent, Title, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.STANDARD, _ =>
        {
            if (!switchList.IsSwitching()) Save(GoToShop);
        });
        switchList.OnSwitchInStart = () => screenTitle.SetTitle(Title);
    }

    /// <summary>Closing the window is a way out, too.</summary>
    protected override void OnQuit()
    {
        if (!KvTutorialManager.IsInTutorial() && switchList.GetIndex() != c_TYPE_SELECT)
            KvUserData.GetUserDecks().SaveWithoutAsking(Editor.GetEditingDecks(), Editor.GetDeckCategory());
    }

    /// <summary>A run that cannot be resumed is given up, so that it holds no deck.</summary>
    private static async Task FindInterruptedWork(Action cbDone, CancellationToken ct)
    {
        var run = await KvDeckEditing.FindInterruptedWork(ct);
        if (run.IsRecoverable) KvScreenDeckEdit.SetWorkContinuationData(run);
        else await run.DiscardAsync(ct);
        cbDone();
    }

    private void Save(Action next)
    {
        if (switchList.GetIndex() == c_TYPE_SELECT) next();
        else KvUserData.GetUserDecks().StartDeckSaveProcess(Editor.GetEditingDecks(), Editor.GetDeckCategory(), () =>
        {
            // What is not saved now has been given up, also if the window is closed on the way out.
            Editor.SetDeckCategory(Editor.GetDeckCategory());
            next();
        });
    }

    /// <summary>The way back from there leads to the same kind of decks.</summary>
    private void GoToShop()
    {
        var mode = switchList.GetIndex() == c_TYPE_SELECT ? eSCREEN_MODE.NONE : (eSCREEN_MODE)(Editor.GetDeckCategory() + 1);
        KvScreenPurchaseShop.OpenFromHere(() => SetInputParam(mode));
    }

    private bool CbLeaveByMenu(eSCREENPATHTYPE target, Action? menuAction)
    {
        if (switchList.GetIndex() == c_TYPE_SELECT) return true;
        Save(menuAction ?? (() => KvUIManager.ReqScreen(target)));
        return false;
    }

    private void CbBack()
    {
        if (KvTutorialManager.IsInTutorial() || switchList.IsSwitching()) return;
        switch (switchList.GetIndex())
        {
            case c_TYPE_SELECT: KvUIManager.ReqScreen(eSCREENPATHTYPE.MY_PAGE); break;
            case c_EDITOR when !Editor.TryExitViewMode(): Save(() => switchList.SwitchScreen(c_TYPE_SELECT)); break;
            case c_IDOL_LIST when !KvScreenIdolList.I!.TryExitViewMode(): Editor.ComeBack(); break;
        }
    }
}
