using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// Marks the method that carries out these kinds of call. It takes a <see cref="Visit"/> (before the login: a <see cref="Caller"/>)
/// and, if it needs one, the request's record, and returns the answer's record. Its class is made by the <see cref="Staff"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ServesAttribute(params KvAPIDef.eAPITYPE[] kinds) : Attribute
{
    public KvAPIDef.eAPITYPE[] Kinds => kinds;

    /// <summary>False when the answer holds a secret and the call may be carried out again.</summary>
    public bool KeepsAnswer { get; set; } = true;
}
