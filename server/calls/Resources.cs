using Troupe.Client;
using Troupe.World.Movies;

namespace Troupe.Server;

/// <summary>Where the world's files are, and what suits this machine.</summary>
internal sealed class Resources(Task<Publication?> world, Func<string> address, ServerOptions options)
{
    [Serves(RESOURCE)]
    public KvResponseResource Sets(Visit visit) => world.Result?.Describe(address()) ?? new();

    [Serves(RESOURCEP)]
    public KvResponseResourcep Password(Visit visit) => world.Result?.Password() ?? new();

    [Serves(ASSET_BASE_URL_GET)]
    public KvResponseBaseAsset Assets(Visit visit) => world.Result?.AssetAddress(address()) ?? new();

    /// <summary>The programme of the day; the stream wants its cookie, and a client may show it for three hours.</summary>
    [Serves(MOVIE_LIVE_STREAMING)]
    public object Programme(Visit visit) => new KvResponseMovie
    {
        url = world.Result?.AddressOf(address(), MovieMaker.Programme) ?? "", cookie = "programme=1", expiresAt = visit.Now + 3 * 3600,
    };

    [Serves(DEFAULT_LIVE_SETTING)]
    public KvResponseDeviceSettings LiveSettings(Visit visit) =>
        new() { deviceSetting = new() { isEffectEnabled = true, liveOperationType = (int)options.Show() } };
}
