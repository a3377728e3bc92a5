using Troupe.Client;

namespace Troupe.Server;

/// <summary>A kind of call that the server carries out.</summary>
internal abstract record Call
{
    /// <summary>Needs only a device: what comes before or with the login.</summary>
    public sealed record OfDevice(Func<Caller, string, string> Run) : Call;

    /// <summary>Needs a player who is logged in.</summary>
    /// <param name="KeepsAnswer">False when the answer holds a secret and the call may be carried out again.</param>
    public sealed record OfPlayer(Func<Visit, string, string> Run, bool KeepsAnswer = true) : Call;

    /// <summary>The request's record; a missing body reads as an empty one.</summary>
    public static T Read<T>(string json) where T : new()
    {
        var request = new T();
        try { KvJson.Decode(json, request); }
        catch (ArgumentException) { throw Refusal.ToTitle("通信内容を読み取れませんでした。", 400); }
        return request;
    }
}
