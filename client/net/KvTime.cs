using System.Net;
using System.Net.Sockets;
using Velto.SimpleNTP;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The client's clock: the server's time in its last successful answer plus the real time since.</summary>
public sealed class KvTime : Component
{
    private static long s_CLIENT_TIME;

    private long mbrCacheServerTime;
    private double mbrLastServerTimeUpdatedAt;

    /// <summary>Host name of the time server.</summary>
    public static string NtpServer => KvBuildSettings.I.NtpHost;

    /// <summary>From this instant (UTC) on the service counts as closed.</summary>
    public static DateTime ServerCloseTime => KvBuildSettings.I.ServiceCloseAt;

    /// <summary>Unix seconds; before the first answer the seconds since the start.</summary>
    public static long GetClientTime() => s_CLIENT_TIME;

    /// <summary>The time of the time server. Blocks the calling thread for a second at most when there is no reply.</summary>
    /// <exception cref="SocketException">The time server is not there or does not reply.</exception>
    /// <exception cref="NtpException">Its reply cannot be trusted.</exception>
    public static DateTime GetNtpUtcTime()
    {
        var address = Dns.GetHostAddresses(NtpServer)[0];
        using var client = new NtpClient(address, KvBuildSettings.I.NtpPort);
        return DateTime.UtcNow + client.GetCorrectionOffset();
    }

    /// <summary>
    /// The same beside the game, behind the loading overlay. Without a reply a window offers to try again; its way to
    /// the title cancels the task.
    /// </summary>
    public static async Task<DateTime> GetNtpUtcTimeAsync(CancellationToken cancel = default)
    {
        while (true)
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            try { return await Query(); }
            catch (SocketException) { /* The player decides. */ }
            finally { KvLoadingManager.HideAllLoading(); }
            if (!await AskForRetry(cancel)) throw new OperationCanceledException();
        }
    }

    protected override void OnStarted() => Init();

    protected override void OnFrame()
    {
        s_CLIENT_TIME = mbrCacheServerTime + (long)(Time.Real - mbrLastServerTimeUpdatedAt);
        if (KvAPIManager.GetServerTime() != mbrCacheServerTime) Init();
    }

    private void Init()
    {
        s_CLIENT_TIME = mbrCacheServerTime = KvAPIManager.GetServerTime();
        mbrLastServerTimeUpdatedAt = Time.Real;
    }

    private static Task<DateTime> Query()
    {
        var done = new TaskCompletionSource<DateTime>();
        Background.Run(GetNtpUtcTime, done.SetResult, done.SetException, waits: true);
        return done.Task;
    }

    private static async Task<bool> AskForRetry(CancellationToken cancel)
    {
        bool? answer = null;
        KvDialogErrorMessageWindow.SetCodes(c_COMMON__ERROR_DIALOG);
        KvDialogCommonWindowBase.AddButton(false, c_COMMON__GO_TO_TITLE, () =>
        {
            answer = false;
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE);
        });
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__RETRY, () =>
        {
            answer = true;
            KvDialogCommonWindowBase.Close();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
        await Frames.Until(() => answer is not null, cancel);
        return answer!.Value;
    }
}
