/*
 * Runs once a frame from OnFrame, the swipe first and then the back key. The swipe part remembers
 * the pointer's position while a press lasts and takes the difference on release. The back key
 * goes to the newest dialog, else to the current screen, in a tutorial by way of lists of screen
 * names.
 */
namespace Troupe.Client;

/// <content>The back key and the last movement of a swipe.</content>
public partial class KvUIManager
{
    private Vector3 mbrMousePosPrev, mbrMouseSwipeVec;
    private bool mbrMouseClick;

    /// <summary>The movement of the last frame before the finger was lifted; zero in all other frames.</summary>
    public static Vector3 GetMouseSwipeVector() => I?.mbrMouseSwipeVec ?? default;

    private void UpdateSwipe()
    {
        // Clears the result one frame after the release, when the press flag is already down.
        if (!mbrMouseClick) mbrMouseSwipeVec = default;
        var position = new Vector3(Input.PointerPosition, 0);
        if (Input.PointerPressed())
        {
            mbrMousePosPrev = position;
            mbrMouseClick = true;
        }
        else if (!mbrMouseClick) return;
        if (Input.PointerReleased())
        {
            // The stored position is one frame old: x 100, then 130 at release, gives 30, however
            // long the drag was.
            mbrMouseSwipeVec = position - mbrMousePosPrev;
            mbrMouseClick = false;
        }
        mbrMousePosPrev = position;
    }

    private void UpdateBackKey()
    {
        if (!mbrIsEnableBackKey || KvLoadingManager.IsAnyLoadingObject()) return;
        if (Input.PointerHeld() || Input.PointerReleased() || !Input.KeyPressed((Key)c_BACK_KEY_CODE)) return;
        if (listDialog.Count > 0)
        {
            if (!KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.DIALOG))
                listDialog[^1].InternalCbOnBackKeyPressed();
            // An open dialog keeps the key from the screen, even while a loading dialog leaves it
            // unused.
            return;
        }
        if (currentScreen == null || KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.SCREEN)) return;
        if (!KvTutorialManager.IsInTutorial()) currentScreen.InternalCbOnBackKeyPressed();
        else GoBackInTutorial(currentScreen);
    }

    private static void GoBackInTutorial(KvScreen screen)
    {
        // A screen listed here swallows the key, even if the second list names it too.
        if (KvDef.TutorialDoNotAnyBackkeyActionScreens.Contains(screen.Object.Name)) return;
        if (KvDef.TutorialDontOverwriteBackkeyScreens.Contains(screen.Object.Name))
        {
            KvTutorialManager.I!.ForceQuitTutorialExplanation();
            screen.InternalCbOnBackKeyPressed();
            return;
        }
        KvDef.ShowGameQuitDialog();
        KvTutorialManager.ActivateTopDialogButtons();
        KvTutorialManager.ShowTopDiaplogToTopLayer();
    }
}
