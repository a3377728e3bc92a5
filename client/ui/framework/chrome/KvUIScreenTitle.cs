/*
 * Builds a screen's title bar and keeps its parts in line with the title type. Load sets the text,
 * connects the way back if there is one, then lets SetTitleType choose what is visible and
 * SetLayoutGroupPos shift the layout. Both ask HasBackButton, so the button and the position
 * agree.
 */
namespace Troupe.Client;

/// <summary>The bar with a screen's title and its way back.</summary>
public class KvUIScreenTitle : Component
{
    private const string c_TEMPLATE_PATH = "Template/KvUIScreenTitle";
    private const float c_DEFAULT_LAYOUTGROUP_POS_X = 0, c_NON_BACKBUTTON_LAYOUTGROUP_POS_X = -65;
    private const float c_WAIT_TIME_FOR_SWITCH_SCREEN = 0.2f;

    [Set] public Text textTitle;
    [Set] public KvButtonFast buttonBack;
    [Set] public SceneObject layoutGroupParent;
    public Vector3 posWhenButtonIsNot;

    /// <summary>Builds it below a parent; the back key does the same as its button.</summary>
    public static KvUIScreenTitle Load(SceneObject parent, string pTitleLocalizeCode, Action? cbBack, KvDef.eSCREEN_TITLE_TYPE eType)
    {
        var title = KvDef.LoadObjectTemplate<KvUIScreenTitle>(c_TEMPLATE_PATH, parent)!;
        title.SetTitle(pTitleLocalizeCode);
        // Without an action neither the button nor the back key is connected here; whether the
        // button is visible still depends on the type.
        if (cbBack is not null)
        {
            title.SetBackButtonCallback(cbBack);
            KvUIManager.GetCurrentScreen()?.OnBackKeyPressed(cbBack);
        }
        title.SetTitleType(eType);
        title.SetLayoutGroupPos(eType);
        return title;
    }

    /// <summary>A code without a text is shown itself.</summary>
    public void SetTitle(string code) => textTitle.Content = KvLocalizeManager.Format(code);

    public void SetTitleType(KvDef.eSCREEN_TITLE_TYPE eType)
    {
        // A value outside the enum leaves the bar as it stands.
        if (!Enum.IsDefined(eType)) return;
        // The title's parent is switched, so whatever else lies below that parent goes with the
        // text.
        textTitle.Object.Parent!.Active = eType != KvDef.eSCREEN_TITLE_TYPE.BACK_BUTTON_ONLY;
        buttonBack.Object.Active = HasBackButton(eType);
    }

    public void SetLayoutGroupPos(KvDef.eSCREEN_TITLE_TYPE eType)
    {
        if (!Enum.IsDefined(eType)) return;
        // Only X changes: TITLE_ONLY moves the group to -65, BACK_BUTTON_ONLY to 0, and Y and Z
        // stay.
        layoutGroupParent.LocalPosition = layoutGroupParent.LocalPosition with
        {
            X = HasBackButton(eType) ? c_DEFAULT_LAYOUTGROUP_POS_X : c_NON_BACKBUTTON_LAYOUTGROUP_POS_X,
        };
    }

    private static bool HasBackButton(KvDef.eSCREEN_TITLE_TYPE eType) =>
        eType is not (KvDef.eSCREEN_TITLE_TYPE.TITLE_AND_HELP or KvDef.eSCREEN_TITLE_TYPE.TITLE_ONLY);

    /// <summary>Nothing else can be touched while the screen begins to change.</summary>
    public void SetBackButtonCallback(Action cbBack) => buttonBack.OnClickUp(() =>
    {
        // The barrier rises before the action, so a second tap cannot start another change. It
        // falls 0.2 seconds after the action has returned.
        KvUIManager.EnableTopBarrier(true);
        cbBack();
        KvWait.Release(c_WAIT_TIME_FOR_SWITCH_SCREEN, () => KvUIManager.EnableTopBarrier(false));
    });

    public void SetBackButtonActive(bool isActive)
    {
        buttonBack.Object.Active = isActive;
        // Replaces the whole position, Y and Z included, and so overrides what SetLayoutGroupPos
        // has set.
        layoutGroupParent.LocalPosition = isActive ? default : posWhenButtonIsNot;
    }

    public void SetBackButtonEnabled(bool isEnabled) => buttonBack.SetEnabled(isEnabled);
}
