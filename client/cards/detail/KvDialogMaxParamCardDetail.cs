/*
 * Shows one master card in its default and its changed costume, with its parameters and the flavor
 * text of the costume in view. A caller leaves the card's id through SetInputParameter before the
 * dialog is created; OnCreated takes it and looks up the row, and OnStarted loads the pictures and
 * wires the buttons. ShowCostume does each switch, and the Active flags of the two picture parents
 * are the record of which costume is in view.
 */
namespace Troupe.Client;

/// <summary>A card that the player need not own, as it will be when it is fully raised.</summary>
public class KvDialogMaxParamCardDetail : Component
{
    private const float c_FACE_ICON_SIZE = 0.85f;

    private static readonly KvHandover<int> s_masterCardId = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, changeCostumeButton;
    [Set] public SceneObject defaultCostumeCharacterImage, changedCostumeCharacterImage;
    [Set] public KvDialogCardDetailParams cardParameter;

    private KvMasterCard masterCard;

    public static void SetInputParameter(int sMasterCardId) => s_masterCardId.Leave(sMasterCardId);

    protected override void OnCreated() => masterCard = KvMasterManager.GetMasterData<KvMasterCard>()[s_masterCardId.Take()];

    protected override void OnStarted()
    {
        // For a change-only card the default picture is not loaded, so the dialog starts on the
        // changed one and the button that would switch to the empty parent is unusable.
        bool isChangeOnly = masterCard.IsChangeOnly();
        if (!isChangeOnly) SetCardDetailImage(defaultCostumeCharacterImage, KvDef.eCHANGE_STATE.NOT_CHANGE);
        SetCardDetailImage(changedCostumeCharacterImage, KvDef.eCHANGE_STATE.CHANGE);
        cardParameter.SetData(masterCard);
        ShowCostume(isChangeOnly);
        changeCostumeButton.SetUsable(!isChangeOnly);
        // If the default picture is active, its flag passes true and the changed costume comes up;
        // otherwise it passes false and the default returns.
        changeCostumeButton.OnClickUp(() => ShowCostume(defaultCostumeCharacterImage.Active));
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }

    private void SetCardDetailImage(SceneObject parent, KvDef.eCHANGE_STATE costumeType)
    {
        var frame = KvCardDetail.Load(parent);
        frame.SetDataFromMasterCard(masterCard, costumeType, true);
        frame.SetScale(c_FACE_ICON_SIZE);
    }

    private void ShowCostume(bool isCostumeChanged)
    {
        defaultCostumeCharacterImage.Active = !isCostumeChanged;
        changedCostumeCharacterImage.Active = isCostumeChanged;
        int type = (int)(isCostumeChanged ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE);
        var costume = KvMasterManager.GetMasterData<KvMasterCardCostume>().Values
            .FirstOrDefault(row => row.cardId == masterCard.keyId && row.GetCostumeTypeId() == type);
        // Without a costume row of this type the earlier text stays.
        if (costume is not null) cardParameter.sheet.charaFlavorText.Content = costume.flavorText;
    }
}
