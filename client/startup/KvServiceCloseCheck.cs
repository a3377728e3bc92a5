namespace Troupe.Client;

/// <summary>What begins or moves an account asks the time server first, whether the service still runs.</summary>
internal static class KvServiceCloseCheck
{
    /// <summary>Goes on while the service is open; otherwise a window says that it has closed.</summary>
    /// <param name="owner">Nothing happens once it is gone.</param>
    public static async void Run(Component owner, Action whenOpen)
    {
        try
        {
            var now = await KvTime.GetNtpUtcTimeAsync(owner.Lifetime);
            if (owner.IsDestroyed) return;
            if (KvTime.ServerCloseTime > now) whenOpen();
            else KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CLOSE_ANNONUNCEMENT);
        }
        catch (OperationCanceledException) { /* The player went back to the title instead of trying again. */ }
    }
}
