/*
 * Shows the recovery dialog as an ICutinEffect, so that it can be queued with animated cut-ins.
 * Both values are shown as the caller worked them out.
 */
namespace Kv.CutinEffect;

/// <summary>The window that tells of a recovery, among other cut-ins.</summary>
public sealed class StaminaOrLpRecoveryDialogCutin(KvDef.eRECOVERY_TYPE recoveryType, int valueBefore, int valueAfter,
    Observable<Unit> closeSource) : ICutinEffect
{
    /// <summary>
    /// A recovery type without a name becomes an empty string, so the dialog gets no null.
    /// </summary>
    public Task PlayAsync(CancellationToken cancellationToken) => CutinSteps.ShowDialog(
        KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_COMPLETE, done => KvDialogStaminaLpRecoveryComplete.SetParams(new()
        {
            parameterName = KvDef.GetRecoveryTargetString(recoveryType) ?? "", valueBefore = valueBefore, valueAfter = valueAfter,
            closeSource = closeSource, onClosed = done,
        }), cancellationToken);

    public void Dispose() { }
}
