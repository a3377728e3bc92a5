namespace Troupe.Client;

/// <summary>
/// A player's card in the costume that it wears. It turns over to the other one at once; the server is told when the player leaves.
/// </summary>
public class KvCardCostumeFrames : Component, INameScope
{
    [Set] public SceneObject changeBeforeChara, changeAfterChara;
    [Set] public ClipPlayer cardChangeAnim;

    private KvCardDetail? beforeCardDetail, afterCardDetail;
    private KvUserCard userCard = null!;
    private KvIdolDetalDialogState state = null!;
    private Text flavorText = null!;
    private ulong enteringCostumeId;
    private bool sendingRequest;

    /// <param name="pChangeButton">Works for a card that has a second costume and has earned it.</param>
    public void SetUp(KvUserCard pCard, KvIdolDetalDialogState pState, KvButtonFast pChangeButton, Text pFlavorText)
    {
        userCard = pCard;
        state = pState;
        flavorText = pFlavorText;
        enteringCostumeId = pCard.currentCostume.id;
        pChangeButton.SetUsable(pCard.isChanged && !pCard.GetMasterCard().IsChangeOnly());
        pChangeButton.OnClickUp(SwitchCostume);
        UpdateCostumeImage(false);
    }

    public void ReloadLimitBreakIcon(KvUserCard pCard)
    {
        beforeCardDetail?.ReloadLimitBreakIcon(pCard);
        afterCardDetail?.ReloadLimitBreakIcon(pCard);
    }

    /// <summary>Saves the costume if it is another than before, and goes on. A second call during the save is dropped.</summary>
    public void SaveCostume(Action? cbNext)
    {
        if (sendingRequest) return;
        if (userCard.currentCostume.id == enteringCostumeId)
        {
            cbNext?.Invoke();
            return;
        }
        sendingRequest = true;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        userCard.RequestChangeCurrentCostume(() => userCard.RequestChangeCurrentLiveCostume(() =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            sendingRequest = false;
            enteringCostumeId = userCard.currentCostume.id;
            cbNext?.Invoke();
        }));
    }

    /// <summary>Closing the window leaves the card, too.</summary>
    protected override void OnQuit()
    {
        if (userCard is not null) SaveCostume(null);
    }

    private void SwitchCostume()
    {
        if (userCard.GetSwitchingCostume() is not { } other) return;
        userCard.currentCostume.id = other.id;
        userCard.currentCostume.cardCostumeId = other.cardCostumeId;
        UpdateCostumeImage(true);
    }

    private void UpdateCostumeImage(bool bPlayEffect)
    {
        var costume = KvDef.GetCardCostumeFromUserCard(userCard);
        if (costume.GetCostumeTypeId() == (int)KvDef.eCHANGE_STATE.NOT_CHANGE) beforeCardDetail ??= SetCardDetailImage(changeBeforeChara);
        else afterCardDetail ??= SetCardDetailImage(changeAfterChara);
        if (bPlayEffect) cardChangeAnim.Play(KvDef.GetChangeCostumeEffectAnimName(costume.GetCostumeTypeId()));
        flavorText.Content = costume.flavorText;
    }

    private KvCardDetail SetCardDetailImage(SceneObject parent)
    {
        var frame = KvCardDetail.Load(parent);
        frame.SetData(userCard, state.userCharacter!);
        if (state.isZorviLiveConditionVisiable) frame.SetConditionIcon(userCard.GetAgencyCondition());
        if (state.isMarathonSpecialVisiable) frame.SetSpecialIcon();
        return frame;
    }
}
