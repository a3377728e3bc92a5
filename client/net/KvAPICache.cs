namespace Troupe.Client;

/// <summary>An entry of the call queue: a single call or a group that is sent together.</summary>
public abstract class KvAPICache
{
    public const string c_HEADER_KEY_SERVER_TIME = "x-server-unix-time";

    /// <summary>One step per frame while the entry is the head of the queue.</summary>
    public abstract void Update();

    /// <summary>Prepares a new attempt, at once or after the wait for retries.</summary>
    public abstract void Retry(bool wait);

    /// <summary>Ends the entry without callbacks.</summary>
    public abstract void Cancel();

    /// <summary>Ends the entry and calls back with the answer.</summary>
    public abstract void FireSuccessCallback();

    /// <summary>Ends the entry and asks its error handler; true when that has dealt with the error.</summary>
    public abstract bool FireFailureCallback();

    public abstract KvAPIManager.ePROCESS_TYPE DetermineProcessType();

    public abstract void RemoveCachedRequestToken();

    public abstract bool IsNecessarySyncMasterData();

    public abstract bool IsNecessarySyncAssetData();

    public abstract bool IsTargetOfEncryption();

    public abstract bool IsApiTypeLogin();

    public abstract bool IsFinished();

    public abstract bool IsReceived();

    public abstract bool IsTimedOut();

    public abstract KvAPIError GetError();

    /// <summary>The server's time in the answer, Unix seconds.</summary>
    public abstract long GetServerTime();

    public abstract uint GetAssetVersion();

    public abstract uint GetMasterVersion();
}
