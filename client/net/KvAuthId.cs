namespace Troupe.Client;

/// <summary>The player's login identity, as the server handed it out.</summary>
public sealed class KvAuthId : IValidator
{
    private readonly string mbrClientId;
    private readonly uint mbrUserId;

    private KvAuthId(string clientId, uint userId)
    {
        mbrClientId = clientId;
        mbrUserId = userId;
    }

    /// <summary>Null when the pair could not log in.</summary>
    public static KvAuthId? Create(string? clientId, uint userId, bool assert = false) =>
        new KvAuthId(clientId ?? "", userId) is var id && id.Validate(assert) ? id : null;

    public bool Validate() => Validate(false);

    public bool Validate(bool assert) => ValidateClientId() && ValidateUserId();

    public bool ValidateClientId() => mbrClientId.Length > 0 && KvOAuth.CanGrant(mbrClientId);

    public bool ValidateUserId() => mbrUserId != 0;

    public string GetCliendId() => mbrClientId;

    public uint GetUserId() => mbrUserId;
}
