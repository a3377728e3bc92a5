/*
 * Offers closing, sharing and saving once a picture has been taken. In edit mode, closing slides
 * nothing and hands control back to the screen, which shows the editor again; in browse mode it
 * leaves for the memorial cards. The user data must have arrived before this menu starts or
 * closes.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What can be done with the picture that has been taken.</summary>
public class KvCustomMemorialResultMenu : KvCustomMemorialMenu
{
    [Set] public SceneObject topArea, bottomArea;
    [Set] public KvButtonFast closeButton, shareButton, saveButton;

    private Action? onCloseStart;

    public void OnCloseStart(Action handler) => onCloseStart = handler;

    /// <summary>Who only looks goes back to the memorial cards.</summary>
    public void Close()
    {
        if (KvCustomMemorialDomain.Editable)
        {
            // Picks the base overload, which runs the handler before the menu is switched off and
            // does nothing if it is closed already.
            Close(onCloseStart);
            return;
        }
        KvScreenMemorialCardGroup.SetInputParameter(KvCustomMemorialDomain.UserData!.GetMemorialCategoryId(), eSCREENPATHTYPE.MENU);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.MEMORIAL_CARD);
    }

    protected override void OnStarted()
    {
        // Saving writes the current layout, so a viewer gets no such button.
        saveButton.Object.Active = KvCustomMemorialDomain.Editable;
        closeButton.OnClickUp(Close);
        // The file at this path is the capture with the rights notice, not the picture on the
        // screen. A missing message row gives an empty text.
        shareButton.OnClickUp(() => DefaultSharer.Share(
            KvMasterManager.GetMasterDataSingle<KvMasterShareMessages>(KvCustomMemorialDomain.UserData!.GetShareMessageId())?.message ?? "",
            $"{KvDefinedPathSetter.PersistentDataPath}/{KvCustomMemorialDomain.ScreenShotPath}"));
        saveButton.OnClickUp(() => KvCustomMemorialDomain.RequestSaveCurrentLayout(() =>
            KvShopWindows.Tell(c_CUSTOM_MEMORIAL__SAVE_COMPLETE_DIALOG_TITLE, c_CUSTOM_MEMORIAL__SAVE_COMPLETE_DIALOG_MESSAGE)));
    }

    protected override void OnBackKey() => Close();

    protected override void Place(float away)
    {
        topArea.LocalPosition = new(0, c_BAR_OUT * away, 0);
        bottomArea.LocalPosition = new(0, -c_BAR_OUT * away, 0);
    }
}
