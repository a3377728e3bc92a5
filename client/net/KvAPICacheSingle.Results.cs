/*
 * Judges a finished attempt and prepares the next one. DetermineProcessType turns status, body and
 * parsing result into what the queue does next, and asks GetError for the action when the status
 * is 401. MakeError builds that error from the body, and it is kept until the next attempt. Retry
 * either frees the call for sending at once or lets WaitForRetry add up frame times until the wait
 * is over.
 */
namespace Troupe.Client;

/// <content>What an answer means, and when the call is tried again.</content>
public sealed partial class KvAPICacheSingle
{
    private const string c_WAIT_TIME_KEY_TEMPLATE = "retry_request_wait_time_{0}";
    private const string c_WAIT_TIME_KEY_DEFAULT = "retry_request_wait_time_default";
    private const float c_DEFAULT_WAIT_TIME = 3f;

    private float mbrWaitCounter, mbrWaitTill;
    private int mbrRetryNum;
    private KvAPIError? mbrError;

    /// <summary>
    /// A 304 passes without a body, the other statuses from 200 to 399 need one: 200 with an empty
    /// body is HANDLE_ERROR.
    /// </summary>
    public override KvAPIManager.ePROCESS_TYPE DetermineProcessType() => sStatusCode switch
    {
        _ when IsTimedOut() => KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR,
        // A refused key exchange is not answered by another one.
        401 when eApiType == KvAPIDef.eAPITYPE.SECRET => KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR,
        401 when GetError().action == KvAPIManager.c_ERROR_ACTION_SECRET => KvAPIManager.ePROCESS_TYPE.SECRET,
        401 => KvAPIManager.ePROCESS_TYPE.LOGIN,
        304 when !mbrHasParsingError => KvAPIManager.ePROCESS_TYPE.SUCCESS_CALLBACK,
        >= 200 and < 400 when !mbrHasParsingError && mbrJsonString.Length > 0 => KvAPIManager.ePROCESS_TYPE.SUCCESS_CALLBACK,
        >= 100 and < 200 => KvAPIManager.ePROCESS_TYPE.RETRY,
        _ => KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR,
    };

    public override KvAPIError GetError() => mbrError ??= MakeError();

    public override void Retry(bool wait)
    {
        mbrHasParsingError = false;
        mbrError = null;
        if (!wait)
        {
            mbrState = eSTATE.IDLE;
            return;
        }
        mbrState = eSTATE.WAIT_RETRY;
        mbrWaitCounter = 0;
        // Counted before the look-up, so the first wait reads retry_request_wait_time_1; retries
        // without a wait do not count.
        mbrRetryNum++;
        mbrWaitTill = FindWaitTime();
    }

    private void WaitForRetry()
    {
        mbrWaitCounter += Time.Delta;
        // With a wait of 3 and frames of 0.5 the sixth call ends it; the Update after that sends.
        if (mbrWaitTill <= mbrWaitCounter) mbrState = eSTATE.IDLE;
    }

    /// <summary>The master data may say how long, for each retry or for all.</summary>
    private float FindWaitTime()
    {
        if (!KvAPIManager.CanReadConsts()) return c_DEFAULT_WAIT_TIME;
        int? value = KvAPIManager.FindConst(string.Format(c_WAIT_TIME_KEY_TEMPLATE, mbrRetryNum))
            ?? KvAPIManager.FindConst(c_WAIT_TIME_KEY_DEFAULT);
        return value ?? c_DEFAULT_WAIT_TIME;
    }

    private KvAPIError MakeError()
    {
        if (IsTimedOut())
            return new KvAPIError { action = KvAPIManager.c_ERROR_ACTION_FORCE_RETRY, message = KvAPIManager.DefaultMessage };
        var error = new KvAPIError { statusCode = sStatusCode };
        if (!TryRead(error))
        {
            // Also reached when ReadBody threw, because the stored body is then still empty.
            error.action = KvAPIManager.c_ERROR_ACTION_TITLE;
            error.message = KvAPIManager.DefaultMessage;
        }
        error.message = error.message.Replace("<br>", "\n").Replace("<BR>", "\n");
        return error;
    }

    private bool TryRead(KvAPIError error)
    {
        if (mbrJsonString.Length == 0) return false;
        try
        {
            KvJson.Decode(mbrJsonString, error);
            return true;
        }
        catch (ArgumentException) { return false; }
    }
}
