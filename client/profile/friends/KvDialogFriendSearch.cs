/*
 * Shows the player's own id with a button that copies it, and looks up another producer by a typed
 * id. A search puts up the loading sign and sends USER_SEARCH. The answer then either goes whole
 * to the producer screen, together with FRIEND_LIST, or closes this dialog and opens a message
 * that nobody was found.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Tells the player her id, and finds another producer by hers.</summary>
public class KvDialogFriendSearch : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public Text textPlayerID;
    [Set] public KvInputText inputText;
    [Set] public KvButtonFast buttonCopyID, buttonSearch, buttonClose;

    protected override void OnStarted()
    {
        textPlayerID.Content = $"{KvDef.GetUserID()}";
        buttonClose.OnClickUp(thisDialog.CloseDialog);
        buttonSearch.OnClickUp(Search);
        buttonCopyID.OnClickUp(() =>
        {
            KvClipboard.SetClipboard(textPlayerID.Content);
            Tell(c_FRIENDLIST__COPY_ID, c_FRIENDLIST__COPIED_USER_ID);
        });
    }

    /// <summary>
    /// Read again in each frame, so the button follows the typing. Empty text, -5 or anything above
    /// 4294967295 does not parse as uint and keeps it unusable.
    /// </summary>
    protected override void OnFrame() => buttonSearch.SetUsable(uint.TryParse(inputText.GetText(), out _));

    private static void Tell(string title, string body)
    {
        // The texts are set before the window is requested, so that they are there when it opens.
        KvDialogMessageWindow.SetCodes(title, body);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private void Search()
    {
        if (!uint.TryParse(inputText.GetText(), out uint id)) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseFriendDetail>(eAPITYPE.USER_SEARCH, found =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // No match comes back as an answer with id 0, not as an error.
            if (found.id == 0)
            {
                thisDialog.CloseDialog();
                Tell(c_FRIENDLIST__SEARCH_FRIEND, c_FRIENDLIST__NOT_FOUND);
                return;
            }
            KvScreenProducer.SetInputParam(found, eSCREENPATHTYPE.FRIEND_LIST);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.PRODUCER);
        }, new KvRequestFriendSearch { id = id });
    }
}
