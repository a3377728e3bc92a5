using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// The session keys of the devices and the access tokens of the players. They live in memory: after a restart clients
/// are sent to fetch a new key and to log in again, which they do by themselves.
/// </summary>
internal sealed class Sessions
{
    private const long KeySeconds = 12 * 3600, LoginSeconds = 24 * 3600, OldKeySeconds = 60;

    private readonly Lock gate = new();
    private readonly Dictionary<string, List<SessionKey>> keys = [];
    private readonly Dictionary<string, Login> logins = [];

    public sealed record Login(uint PlayerId, string Device, long ExpiresAt);

    /// <summary>A new key for a device. The one before stays good for a minute, for calls that are under way.</summary>
    public SessionKey Renew(string device, long now)
    {
        var key = SessionKey.Make(now + KeySeconds);
        lock (gate)
        {
            Forget(keys, held => held.All(old => old.ExpiresAt <= now));
            var former = keys.GetValueOrDefault(device, []).Take(1)
                .Select(old => old with { ExpiresAt = Math.Min(old.ExpiresAt, now + OldKeySeconds) });
            keys[device] = [key, .. former];
        }
        return key;
    }

    /// <summary>The keys that a device may use now, the newest first.</summary>
    public SessionKey[] Keys(string device, long now)
    {
        lock (gate) return [.. keys.GetValueOrDefault(device, []).Where(key => key.ExpiresAt > now)];
    }

    /// <summary>A player may be logged in several times: a second login must not break calls that are under way.</summary>
    public KvResponseLogin Enter(uint playerId, string device, long now)
    {
        string token = Secrets.Random();
        lock (gate)
        {
            Forget(logins, login => login.ExpiresAt <= now);
            logins[token] = new(playerId, device, now + LoginSeconds);
        }
        return new() { accessToken = token, tokenType = "mac", expiresIn = (int)LoginSeconds };
    }

    public Login? Find(string token, long now)
    {
        lock (gate) return logins.GetValueOrDefault(token) is { } login && login.ExpiresAt > now ? login : null;
    }

    /// <summary>Ends all logins of a player, whose account now belongs to another device.</summary>
    public void Leave(uint playerId)
    {
        lock (gate) Forget(logins, login => login.PlayerId == playerId);
    }

    private static void Forget<T>(Dictionary<string, T> held, Predicate<T> isOver)
    {
        foreach (var (name, one) in held)
            if (isOver(one)) held.Remove(name);
    }
}
