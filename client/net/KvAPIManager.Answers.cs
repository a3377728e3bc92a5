namespace Troupe.Client;

/// <content>What follows an answer: the callback, another attempt, a login, a new key, or newer data first.</content>
public sealed partial class KvAPIManager
{
    private const string c_DAY_STRADDLE_TIME_KEY = "day_straddle_seconds";

    /// <summary>True when the table of tunables is there and can be read.</summary>
    internal static bool CanReadConsts() =>
        KvMasterManager.IsMasterDataExists(KvDef.eMASTERTABLE.CONST) && KvMasterManager.CanDecryption();

    /// <summary>A tunable as a whole number, -1 when it is none; null when the table lacks it.</summary>
    internal static int? FindConst(string key) => KvMasterManager.GetMasterDataConst().GetValueOrDefault(key)?.GetValueToInt();

    /// <summary>
    /// Whether the game's day turned between two server times. It does so many seconds after midnight, game time.
    /// </summary>
    internal static bool IsDayStraddle(long previous, long current)
    {
        if (!CanReadConsts() || FindConst(c_DAY_STRADDLE_TIME_KEY) is not (>= 0 and var boundary)) return false;
        DateTime before = KvDef.ConvertUnixTimeToLocalTime(previous), now = KvDef.ConvertUnixTimeToLocalTime(current);
        return now.TimeOfDay.TotalSeconds >= boundary
            && (before.TimeOfDay.TotalSeconds < boundary || before.Date != now.Date);
    }

    private void ProcessReceivedResponse(KvAPICache cache)
    {
        switch (cache.DetermineProcessType())
        {
            // Nobody is shown a window any more, and neither a turn of the day nor newer data matter.
            case ePROCESS_TYPE.SUCCESS_CALLBACK when mbrIsFinishing: cache.FireSuccessCallback(); break;
            case ePROCESS_TYPE.HANDLE_ERROR when mbrIsFinishing: cache.Cancel(); break;
            case ePROCESS_TYPE.SUCCESS_CALLBACK: ProcessSucceedCallback(cache); break;
            case ePROCESS_TYPE.RETRY: RetryReqAPI(cache); break;
            case ePROCESS_TYPE.LOGIN: LogInAgain(cache); break;
            case ePROCESS_TYPE.SECRET: InsertSecretAPICache(() => cache.Retry(true)); break;
            case ePROCESS_TYPE.HANDLE_ERROR: HandleError(cache); break;
        }
    }

    private void ProcessSucceedCallback(KvAPICache cache)
    {
        long previous = s_SERVERTIME, now = cache.GetServerTime();
        s_SERVERTIME = now;
        // The title has loaded nothing yet that could be out of date.
        bool isAtTitle = KvUIManager.GetCurrentScreenPathType() == KvScreenDef.eSCREENPATHTYPE.TITLE;
        if (previous != 0 && !isAtTitle && IsDayStraddle(previous, now))
        {
            ShowDayChange();
            return;
        }
        cache.RemoveCachedRequestToken();
        if (IsUpdateMastersOrAssets(cache))
        {
            // The asset download calls back for the entry when the newer data are there.
            mbrCaches.Remove(cache);
            mbrCaches.Insert(0, KvAssetDownloadManager.InternalCreateAPICache(cache));
        }
        else cache.FireSuccessCallback();
    }

    private static bool IsUpdateMastersOrAssets(KvAPICache cache) =>
        cache.IsNecessarySyncAssetData()
            && (KvAssetDownloadManager.IsNeedUpdatingAssets<KvAssetMetaData>(cache.GetAssetVersion())
                || KvAssetDownloadManager.IsNeedUpdatingAssets<KvAssetBundleMetaData>(cache.GetAssetVersion()))
        || cache.IsNecessarySyncMasterData()
            && KvAssetDownloadManager.IsNeedUpdatingAssets<KvMasterMetaData>(cache.GetMasterVersion());

    private void RetryReqAPI(KvAPICache cache)
    {
        cache.Retry(true);
        TryInsertSecretAPICache(cache);
    }

    private void LogInAgain(KvAPICache cache)
    {
        if (!TryPrepareLogin(null))
        {
            RetryReqAPI(cache);
            return;
        }
        KvAPIDef.s_ACCESS_TOKEN = "";
        cache.Retry(false);
    }
}
