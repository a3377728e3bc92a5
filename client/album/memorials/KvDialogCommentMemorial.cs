/*
 * Lets the player type the lines for one memorial card, as many and as long as its master row
 * allows. The id has to be left with SetInputParameter before the dialog is created, for OnCreated
 * takes it and OnStarted looks up the card. Nothing is sent from here: the confirm button hands
 * the card and the lines to KvDialogCommentMemorialConfirm and closes this dialog.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Takes the lines that the player wants to write on a memorial card.</summary>
public class KvDialogCommentMemorial : Component
{
    private static readonly KvHandover<int> s_memorialCardId = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text detail, note;

    /// <summary>The hints on the lines that are still empty.</summary>
    [Set] public Text[] lineText = [];
    [Set] public KvInputSingleLineText[] inputFields = [];
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    private int memorialCardId;

    /// <param name="pMemorialId">A memorial card's id, as a link writes it.</param>
    public static void SetInputParameter(string pMemorialId) =>
        s_memorialCardId.Leave(int.TryParse(pMemorialId, out int id) ? id : 0);

    protected override void OnCreated() => memorialCardId = s_memorialCardId.Take();

    protected override void OnStarted()
    {
        // Text that was no number arrives as 0. Where no card has the id, the dialog closes before
        // any field or button is set up.
        if (KvMasterManager.GetMasterDataSingle<KvMasterMemorialCard>(memorialCardId) is not { } card)
        {
            thisDialog.CloseDialog();
            return;
        }
        detail.Content = KvLocalizeManager.Format(c_MEMORIAL_COMMENT__INPUT_TITLE, card.commentTitle);
        note.Content = KvLocalizeManager.Format(card.commentCount < 2
            ? c_MEMORIAL_COMMENT__DISPLAY_LIMIT_INPUT1 : c_MEMORIAL_COMMENT__DISPLAY_LIMIT_INPUT2, card.commentLength);
        foreach (var (i, field) in inputFields.Index())
        {
            field.textMaxLength = card.commentLength;
            // With a commentCount of 2 and three fields, fields 0 and 1 stay and field 2 is
            // hidden.
            field.Object.Active = i < card.commentCount;
            field.SetOnFinishedSetText(CheckLines);
        }
        // The fields call this only when an entry is finished, so it runs once here to set the
        // button for the opening state.
        CheckLines();
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        confirmButton.OnClickUp(() =>
        {
            // Hidden and empty fields are handed over too, so each line keeps the index of its
            // field.
            KvDialogCommentMemorialConfirm.SetInputParam(card, Array.ConvertAll(inputFields, field => field.GetText()));
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.COMMENT_MEMORIAL_CONFIRM);
            thisDialog.CloseDialog();
        });
    }

    /// <summary>
    /// A hint shows only while its field is idle and empty. The two arrays are matched by index, so
    /// lineText needs at least as many entries as inputFields.
    /// </summary>
    protected override void OnFrame()
    {
        for (int i = 0; i < inputFields.Length; i++)
            lineText[i].Enabled = inputFields[i].GetMode() == KvInputText.eMODE.IDLE && inputFields[i].GetText().Length == 0;
    }

    /// <summary>
    /// One line with any character in it, even a space, is enough.
    /// </summary>
    private void CheckLines() => confirmButton.SetUsable(inputFields.Any(field => field.GetText().Length > 0));

    /// <summary>Shows written lines as they are, and leaves out the empty ones.</summary>
    internal static void ShowLines(Text[] pTexts, string[] pLines)
    {
        // Texts beyond the last line get "" and are hidden: with two lines and three texts, the
        // third goes. Lines beyond the last text are not shown.
        foreach (var (i, text) in pTexts.Index())
        {
            text.Content = Text.Plain(pLines.ElementAtOrDefault(i) ?? "");
            text.Object.Active = text.Content.Length > 0;
        }
    }
}
