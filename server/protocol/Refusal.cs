using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// Turns a call down. Nothing of the call is kept. The client shows the message and does what the action says; while a
/// screen loads or a run waits, only <see cref="ToTitle"/>, <see cref="TryAgain"/> and <see cref="ReloadScreen"/> lead on.
/// </summary>
public sealed class Refusal(int status, string action, string message, int code = 0) : Exception(message)
{
    public int Status => status;

    public KvAPIError Error => new() { statusCode = status, errorCode = code, action = action, message = Message };

    /// <summary>The client logs in and calls again.</summary>
    public static Refusal NotLoggedIn() => new(401, "LOGIN", "ログインが必要です。");

    /// <summary>The client fetches a new session key and calls again.</summary>
    public static Refusal KeyUnknown() => new(401, KvAPIManager.c_ERROR_ACTION_SECRET, "通信キーの期限が切れました。");

    public static Refusal ToTitle(string message, int status = 403) => new(status, KvAPIManager.c_ERROR_ACTION_TITLE, message);

    public static Refusal TryAgain(string message, int status = 500) =>
        new(status, KvAPIManager.c_ERROR_ACTION_FORCE_RETRY, message);

    /// <summary>What the player saw is out of date; the screen loads anew.</summary>
    public static Refusal ReloadScreen(string message) =>
        new(400, KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN, message);

    /// <summary>What she wanted to do in an event can no longer be done; the client leads her to its top.</summary>
    public static Refusal ToEventTop(string message) => new(400, KvAPIManager.c_ERROR_ACTION_MARATHON_TOP, message);

    /// <summary>The player stays where she is, with all that she has written or chosen.</summary>
    public static Refusal Decline(string message) => new(400, KvAPIManager.c_ERROR_ACTION_CANCEL, message);

    /// <summary>What the screen offers is over; the client leads home.</summary>
    public static Refusal ToHome(string message) => new(400, KvAPIManager.c_ERROR_ACTION_MYDESK, message);

    /// <summary>An input that the player can correct, named by its code.</summary>
    public static Refusal Input(KvAPIManager.eERROR_CODE code, string message) =>
        new(400, KvAPIManager.c_ERROR_ACTION_CANCEL, message, (int)code);
}
