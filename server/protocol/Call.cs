namespace Troupe.Server;

/// <summary>A kind of call that the server carries out.</summary>
internal abstract record Call
{
    /// <summary>Needs only a device: what comes before or with the login.</summary>
    public sealed record OfDevice(Func<Caller, string, string> Run) : Call;

    /// <summary>Needs a player who is logged in.</summary>
    /// <param name="KeepsAnswer">False when the answer holds a secret and the call may be carried out again.</param>
    public sealed record OfPlayer(Func<Visit, string, string> Run, bool KeepsAnswer = true) : Call;
}
