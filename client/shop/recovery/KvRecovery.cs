using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Stamina or LP, as the recovery dialogs see them.</summary>
/// <param name="OnRecovered">Runs when the points have come, while the dialog that tells of them opens.</param>
internal readonly record struct KvRecovery(KvDef.eRECOVERY_TYPE Type, Action? OnRecovered = null)
{
    public bool IsLp => Type == KvDef.eRECOVERY_TYPE.LP;

    public string Name => KvDef.GetRecoveryTargetString(Type) ?? "";

    public string Title => KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY, Name);

    public int Current => IsLp ? KvUserData.GetUserDataCommon().Lp.Value : KvUserData.GetUserDataCommon().Ap.Value;

    public int Max => IsLp ? KvUserData.GetUserDataCommon().LpMax.Value : KvUserData.GetUserDataCommon().ApMax.Value;

    /// <summary>How far items may fill it.</summary>
    public int Ceiling => IsLp ? Max : KvDef.FetchMaxApValueByUsingItem();

    /// <summary>An item without a value fills up to the maximum.</summary>
    public int After(KvMasterItems item, int quantity) => item.value == 0 ? Math.Max(Current, Max) : Current + item.value * quantity;

    /// <summary>How many of an item the player has and may use.</summary>
    public int MostOf(KvUserItem item) => item.GetMasterItems() is { value: > 0 and var value }
        ? Math.Min((Ceiling - Current) / value, item.GetQuantity()) : 1;

    /// <summary>The last question before items are used.</summary>
    public void Confirm(KvUserItem item, int quantity)
    {
        KvDialogConfirmStaminaLpItemRecovery.SetInputParam(Type, item, quantity, Ceiling, OnRecovered);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.CONFIRM_STAMINA_LP_ITEM_RECOVERY);
    }

    /// <summary>Closes all dialogs, and tells of the recovery when the server has answered.</summary>
    public void Use(KvUserItem item, int quantity)
    {
        var self = this;
        var request = new KvRequestUseItem { userId = KvUserData.GetUserId(), userItemId = item.id, quantity = quantity };
        Send<KvResponseUseItem>(eAPITYPE.USE_ITEM, request, response =>
        {
            KvUserData.GetUserItems().Find(item.itemId)?.SetQuantity(response.item.quantity);
            self.Complete(response.user);
        });
    }

    /// <summary>The same for stones.</summary>
    public void Buy()
    {
        var self = this;
        Send<KvResponseRecovery>(IsLp
            ? eAPITYPE.RECOVERY_LP : eAPITYPE.RECOVERY_AP, new KvRequestGeneric { user_id = KvUserData.GetUserId() }, response =>
        {
            var common = KvUserData.GetUserDataCommon();
            common.FreeStone.Value = response.user.stoneFree;
            common.PaidStone.Value = response.user.stonePaid;
            self.Complete(response.user);
        });
    }

    private static void Send<TResponse>(eAPITYPE kind, object request, Action<TResponse> onAnswer) where TResponse : new()
    {
        KvUIManager.I!.CloseAllDialogs(true);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI(kind, onAnswer, request);
    }

    private void Complete(KvResponseStatusPoints points)
    {
        KvDialogStaminaLpRecoveryComplete.SetParams(Type, Current, IsLp ? points.lp : points.ap);
        KvUserData.GetUserDataCommon().SetStatusPoints(points);
        KvDialog.LetNextClose();
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_COMPLETE);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        OnRecovered?.Invoke();
    }
}
