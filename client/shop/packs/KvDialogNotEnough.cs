/*
 * Builds the dialog for a missing currency from data left beforehand with SetInputParameter.
 * OnCreated takes the data, and OnStarted works out whether it concerns stones, a gasha ticket or
 * something else, which settles the names and buttons shown. Subclasses provide the sentence and
 * what the shop button does.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells which currency is lacking and how much. Only stones can be bought, so only they lead to the shop.</summary>
public abstract class KvDialogNotEnough : Component
{
    private static readonly KvHandover<KvDialogNotEnoughData> s_input = new(new());

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonClose, buttonShop, buttonSct;
    [Set] public Text titleText, descriptionText, currentItemText, currencyNameText;
    [Set] public Image currencyIcon;

    private KvDialogNotEnoughData data;

    public static void SetInputParameter(KvDialogNotEnoughData pNotEnoughData) => s_input.Leave(pNotEnoughData);

    /// <summary>What stones are called as a price; none for any other currency.</summary>
    internal static string? StoneName(int currencyId, string currencyType) =>
        (KvDef.SearchItemMajorTypeEnum(currencyType), (KvDef.ePOINT_TYPE)currencyId) switch
        {
            (KvDef.eMAJOR_ITEM.POINT, KvDef.ePOINT_TYPE.STONE_PAID) => KvLocalizeManager.Format(c_CONFIRMUSEORBEL__PAID_ORBEL),
            (KvDef.eMAJOR_ITEM.POINT, KvDef.ePOINT_TYPE.STONE) => KvLocalizeManager.Format(c_CONFIRMUSEORBEL__POSSESSION_ORBEL),
            _ => null,
        };

    /// <summary>
    /// Runs on the shop button, which is active only when StoneName knows the currency.
    /// </summary>
    protected abstract void cbReqShopScreen();

    /// <summary>With the currency's name as {0}, and what is lacking as {1}.</summary>
    protected abstract string GetDescFormat(KvDef.eMAJOR_ITEM eKind);

    protected override void OnCreated() => data = s_input.Take();

    protected override void OnStarted()
    {
        var kind = KvDef.SearchItemMajorTypeEnum(data.currencyType);
        string? stones = StoneName(data.currencyId, data.currencyType);
        // Looked up for items only, because the id of a point is an ePOINT_TYPE value and could
        // match an unrelated item.
        var item = kind == KvDef.eMAJOR_ITEM.ITEM ? KvMasterItems.FindMasterItem(data.currencyId) : null;
        // The comparison with true turns a missing item into false.
        bool isTicket = item?.type.StartsWith(KvMasterItems.c_TypeGashaTicket, StringComparison.Ordinal) == true;

        buttonClose.OnClickUp(thisDialog.CloseDialog);
        buttonShop.OnClickUp(cbReqShopScreen);
        buttonSct.OpensNotice(KvDef.ReqActOnSctDialog);
        buttonShop.Object.Active = stones is not null;
        buttonSct.Object.Active = stones is not null || isTicket;
        titleText.Content = data.headerTitle;
        // With a price of 500 and 120 held, {1} is 380. A currency that is neither stones nor a
        // known item leaves {0} blank.
        descriptionText.Content = string.Format(GetDescFormat(kind), stones ?? item?.name, data.price - data.possessionCurrency);
        currentItemText.ShowPlain(data.possessionCurrency);
        // Stones show their price name and tickets a common label; other currencies show no name
        // here.
        currencyNameText.Content = stones ?? (isTicket ? KvLocalizeManager.Format(c_COMMON__POSSESSION_TICKET) : "");
        currencyIcon.Object.Active = data.currencySprite != null;
        currencyIcon.Sprite = data.currencySprite;
    }
}
