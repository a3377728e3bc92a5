namespace Troupe.Client;

/// <summary>Presents a reward that an event's points have reached.</summary>
public static class KvStageReward
{
    /// <summary>Ticks that close a presentation while the older screens' auto mode is on.</summary>
    public static Observable<Unit> AutoClose => Observable.Interval(TimeSpan.FromSeconds(3)).Where(_ => KvWorkAutoMode.IsAuto);

    /// <summary>A card enters below the parent, all else has a dialog. What names no item is not shown, and calls back at once.</summary>
    public static void Present(SceneObject pParent, string pItemType, int sItemId, int sQuantity, Observable<Unit>? closeSource,
        Action cbClose)
    {
        if (pItemType.Length == 0)
        {
            cbClose();
            return;
        }
        switch (KvDef.SearchItemMajorTypeEnum(pItemType))
        {
            case KvDef.eMAJOR_ITEM.CARD:
                KvRewardIdolScout.Load(pParent, sItemId, cbClose, closeSource);
                break;
            case KvDef.eMAJOR_ITEM.SONG:
                KvDialogReleaseSong.SetInputParam(sItemId, cbClose, closeSource);
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_SONG);
                break;
            default:
                KvDialogRewardSingle.SetInputParam(new KvDialogRewardSingleParameter
                {
                    itemId = sItemId, itemType = pItemType, quantity = sQuantity, onClose = cbClose, closeSource = closeSource,
                });
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.REWARD_SINGLE);
                break;
        }
    }
}
