namespace Troupe.Client;

/// <summary>The 3D view of a card's idol that a screen may have lying over it.</summary>
internal sealed class KvViewMode
{
    private KvModelViewerAttachment? modelViewerAttachment;

    private bool IsActive => modelViewerAttachment != null && modelViewerAttachment.IsViewModeActive;

    /// <summary>She wears the card's live costume. Nothing happens while a view is open.</summary>
    public void Start(KvUserCard pCard, Action cbOnExit)
    {
        if (IsActive) return;
        var costume = pCard.GetDefaultLiveCostume();
        modelViewerAttachment = KvModelViewerAttachment.StartViewModeOnCurrentScreen(
            pCard.GetMasterCard().GetMasterCharacter(),
            costume?.GetMasterCharacterLiveCostume()?.IsNormalCostume() == false ? costume : null, cbOnExit);
    }

    /// <summary>False if none was open.</summary>
    public bool TryExit()
    {
        if (!IsActive) return false;
        Component.Destroy(modelViewerAttachment);
        modelViewerAttachment = null;
        return true;
    }
}
