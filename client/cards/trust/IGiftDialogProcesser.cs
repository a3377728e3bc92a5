namespace Troupe.Client;

/// <summary>Hears what the player has decided in the confirmation of a gift.</summary>
public interface IGiftDialogProcesser
{
    void OnCancelConfirmDialog();

    void RequestGift(KvRequestUseGiftItem request, KvUserItem useItem);
}
