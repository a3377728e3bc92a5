using Troupe.Engine;
using Troupe.Server;

namespace Troupe.Tests.ServerTests;

/// <summary>
/// Starts the servers of all tests, for players who are past the tutorial. They share one key pair, since making it takes longer than most
/// tests.
/// </summary>
internal static class TestServer
{
    private static string? exchangeKey;

    public static Server.Server Start(ServerOptions options)
    {
        string keyFile = Path.Combine(options.DataFolder, "exchange.key");
        if (exchangeKey is not null && !File.Exists(keyFile)) Files.Write(keyFile, exchangeKey);
        var server = Server.Server.Start(options with { SkipsTutorial = true });
        exchangeKey ??= File.ReadAllText(keyFile);
        return server;
    }
}
