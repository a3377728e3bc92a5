namespace Kv.Work;

/// <summary>Asks the server about a run that was read back; one that was never interrupted sends nothing.</summary>
public sealed class CheckWorkConfirmActionHandler(KvCallbackStack backKeyCallbackStack) : ActionHandler<CheckWorkConfirmAction>
{
    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, CheckWorkConfirmAction action, CancellationToken ct)
    {
        using var blocked = BlockBackKey(backKeyCallbackStack);
        var confirm = context.SubContextRegistry.Find<WorkConfirmContext>()!;
        confirm.WorkConfirm ??= await WorkCalls.SendAsync<KvResponseWorkConfirmMarathon>(
            KvAPIDef.eAPITYPE.MARATHON_WORK_CONFIRM, confirm.RequestWorkConfirm, null, ct);
        return null;
    }
}
