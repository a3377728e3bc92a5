namespace Troupe.Client;

/// <summary>The row that opens one of the legal pages.</summary>
public class KvScreenSupportTermsOfServiceItem : Component
{
    [Set] public KvScrollItem item;
    [Set] public KvButtonFast button;
    [Set] public Text label;

    protected override void OnStarted()
    {
        bool isTerms = item.itemIndex == (int)KvScreenSupportTermsOfService.eITEM_TYPE.TERMS_OF_SERVICE;
        label.Content =
            KvLocalizeManager.Format(isTerms ? KvLocalizeCode.c_SUPPORT__TERMS_OF_SERVICE : KvLocalizeCode.c_SUPPORT__COPYRIGHT);
        button.OnClickUp(() =>
        {
            // A press that moved the row belongs to scrolling and must not open a page.
            if (item.IsMoved()) return;
            if (isTerms) KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TERMS_OF_SERVICE);
            else KvDef.ReqCopyRight();
        });
    }
}
