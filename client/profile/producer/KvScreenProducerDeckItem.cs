namespace Troupe.Client;

/// <summary>A place in a producer's deck. A card that the database lacks leaves it empty.</summary>
public class KvScreenProducerDeckItem : Component
{
    [Set] public SceneObject emptyImage, faceIconParent;

    private KvFaceIcon? faceIcon;

    /// <summary>The press of a card's bond button; without this there is none.</summary>
    public Action<KvUserCard>? OnView;

    /// <summary>Null for an empty place.</summary>
    public KvUserCard? Card => emptyImage.Active ? null : faceIcon?.GetUserCard();

    public void Show(KvResponseCard? pCard, KvResponseCharacter? pIdol, bool bIsCenter)
    {
        faceIconParent.Active = pCard is { id: not 0 } && KvMasterManager.GetMasterData<KvMasterCard>().ContainsKey(pCard.cardId);
        emptyImage.Active = !faceIconParent.Active;
        if (emptyImage.Active) return;
        if (faceIcon is null)
        {
            faceIcon = KvFaceIcon.LoadFaceIconM(faceIconParent);
            faceIcon.SetClickUpSoundON(false);
            faceIcon.SetKizunaClickUp(() => OnView?.Invoke(faceIcon.GetUserCard()!));
        }
        faceIcon.SetCardData(new(pCard!, pIdol), bIsCenter);
        faceIcon.ShowText(KvFaceIconText.ePATTERN.FAN);
        if (OnView is null) faceIcon.SetKizunaButtonActive(false);
    }
}
