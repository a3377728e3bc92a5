/*
 * Shows the message of an API error and leads the player away to screenToBack. SetApiError has to
 * run before the screen is created, because OnCreated takes the error out of the static handover
 * and OnStarted then reads it.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Tells of a maintenance of purchases.</summary>
public class KvScreenPurchaseShopMaintenance : Component
{
    private static readonly KvHandover<KvAPIError> s_error = new(new());

    public eSCREENPATHTYPE screenToBack = eSCREENPATHTYPE.MY_PAGE;

    [Set] public Text txtBody;
    [Set] public KvScreen screen;
    [Set] public KvButtonFast btnToBack;

    private KvAPIError error;

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetApiError(KvAPIError pError) => s_error.Leave(pError);

    protected override void OnCreated() => error = s_error.Take();

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, c_SHOP__TITLE, null, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.SHOP, null).SetActivePurchaseStoneButton(false);
        btnToBack.OnClickUp(GoBack);
        // The back key takes the same way out as the button.
        screen.OnBackKeyPressed(GoBack);
        // A null or empty message fails the length pattern and gives the default text.
        txtBody.Content = error.message is { Length: > 0 } message ? message : KvLocalizeManager.Format(c_MAINTENANCE__BODY_DEFAULT);
    }

    private void GoBack() => KvUIManager.ReqScreen(screenToBack);
}
