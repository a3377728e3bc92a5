using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>For machines without a share sheet: the text goes to the clipboard, and a window says where the picture lies.</summary>
public class EditorSharer : IShare
{
    public void Share(string text, string imagePath)
    {
        Desktop.Clipboard = text;
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(c_SHARE__TITLE), imagePath.Length == 0
            ? KvLocalizeManager.Format(c_SHARE__TEXT_COPIED) : KvLocalizeManager.Format(c_SHARE__PICTURE_SAVED, Text.Plain(imagePath)));
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
    }
}
