/*
 * Puts the single-reward dialog behind ICutinEffect, so that it can stand in one list with the
 * animated cut-ins. The dialog's onClose is the callback that ShowDialog supplies.
 */
namespace Kv.CutinEffect;

/// <summary>The window that tells of one reward, among other cut-ins.</summary>
public sealed class SingleItemGetCutin(int itemId, string itemType, int quantity, Observable<Unit> clickSource) : ICutinEffect
{
    public SingleItemGetCutin(KvMasterItems masterItem, int quantity, Observable<Unit> clickSource)
        : this((int)masterItem.keyId, masterItem.type, quantity, clickSource) { }

    public Task PlayAsync(CancellationToken cancellationToken) => CutinSteps.ShowDialog(KvDialogDef.eDIALOGPATHTYPE.REWARD_SINGLE,
        done => KvDialogRewardSingle.SetInputParam(new()
        {
            itemId = itemId, itemType = itemType, quantity = quantity, closeSource = clickSource, onClose = done,
        }), cancellationToken);

    /// <summary>
    /// The dialog is only asked for in PlayAsync and no field keeps it, so nothing is held here.
    /// </summary>
    public void Dispose() { }
}
