namespace Troupe.Client;

/// <summary>What taps on roles and idols do: an idol and a role, in either order, are paired; two roles swap their idols.</summary>
public sealed class KvDramaOnStageSelectCastState
{
    private KvIDramaOnStageSelectItem? selectItem;
    private Action? cbSelectedCallbacl;

    public static bool IsCharacterItem(KvIDramaOnStageSelectItem? item) => item is KvDramaOnStageSelectCharacterItem;

    public static bool IsCastItem(KvIDramaOnStageSelectItem? item) => item is KvDramaOnStageSelectCastItem;

    /// <summary>Takes the idol off a role, and shows it empty.</summary>
    public static void Vacate(KvIDramaOnStageSelectItem? castItem) => Assign(castItem, null);

    /// <summary>Runs after each tap. One that picks an idol may also have emptied her role.</summary>
    public void SetSelectedCallback(Action? callback) => cbSelectedCallbacl = callback;

    /// <summary>A tap. An idol who has a role taps again from inside her <c>SelectItem</c>, so the order of the steps matters.</summary>
    public void SetSelectItem(KvIDramaOnStageSelectItem tapped)
    {
        if (selectItem is not { } picked) (selectItem = tapped).SelectItem();
        else if (picked == tapped)
        {
            tapped.SelectCancel();
            selectItem = null;
        }
        else if (IsCharacterItem(picked) && IsCharacterItem(tapped)) MovePick(picked, tapped);
        else if (IsCharacterItem(picked)) SetCharacterToCast(picked, tapped);
        else if (IsCastItem(tapped)) SwapCastItem(picked, tapped);
        else SetCharacterToCast(tapped, picked);
        cbSelectedCallbacl?.Invoke();
    }

    public void SetCharacterToCast(KvIDramaOnStageSelectItem charaItem, KvIDramaOnStageSelectItem castItem)
    {
        Vacate(charaItem.GetPairItem());
        if (castItem.GetPairItem() is { } replaced)
        {
            replaced.SetPairItem(null);
            replaced.SelectCancel();
        }
        Assign(castItem, charaItem);
        charaItem.AcceptSelectItem();
        selectItem = null;
    }

    /// <summary>Between two empty roles only the pick moves.</summary>
    public void SwapCastItem(KvIDramaOnStageSelectItem selectCast, KvIDramaOnStageSelectItem applyCast)
    {
        var first = selectCast.GetPairItem();
        var second = applyCast.GetPairItem();
        if (first is null && second is null)
        {
            MovePick(selectCast, applyCast);
            return;
        }
        Assign(selectCast, second);
        Assign(applyCast, first);
        selectItem = null;
    }

    private static void Assign(KvIDramaOnStageSelectItem? castItem, KvIDramaOnStageSelectItem? charaItem)
    {
        castItem?.SetMasterCharacter(charaItem?.GetMasterCharacter());
        castItem?.SetPairItem(charaItem);
        charaItem?.SetPairItem(castItem);
        castItem?.AcceptSelectItem();
    }

    private void MovePick(KvIDramaOnStageSelectItem from, KvIDramaOnStageSelectItem to)
    {
        from.SelectCancel();
        to.SelectItem();
        selectItem = to;
    }
}
