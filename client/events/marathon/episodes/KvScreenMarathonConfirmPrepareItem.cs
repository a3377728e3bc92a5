namespace Troupe.Client;

/// <summary>A row with the cards of the event deck at its place in a list. Holding one opens its details.</summary>
public class KvScreenMarathonConfirmPrepareItem : Component
{
    private const float c_FACEICON_SCALE = 0.48f;

    [Set] public KvScrollItem scrollItem;
    [Set] public SceneObject faceIconParent;

    protected override void OnStarted()
    {
        foreach (var card in KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon)[scrollItem.itemIndex].GetCards())
        {
            var icon = KvFaceIcon.LoadFaceIconM(faceIconParent);
            icon.SetHold(() => OpenDetail(icon, card));
            icon.SetClickUpSe(SeCueType.UI_PUSH_001);
            icon.SetClickUpSoundON(true);
            icon.SetCardData(card);
            icon.SetKizunaButtonActive(false);
            icon.SetScale(c_FACEICON_SCALE);
            icon.SetSpecialIcon(true);
        }
    }

    /// <summary>The pictures of the idol who stands beside the list stay loaded.</summary>
    private static void OpenDetail(KvFaceIcon pIcon, KvUserCard pCard)
    {
        if (pCard.id == 0) return;
        KvDialogIdolDetail.SetInputParam(pIcon, new() { isMarathonSpecialVisiable = true },
            pCard.cardId != KvScreenMarathonEpisodeSelectGroup.I?.GetFocusCardId());
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
    }
}
