using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Newtonsoft.Json;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;

namespace Troupe.Server;

/// <summary>
/// The local game server, for one game on the same machine or several. Players live in its folder and survive a kill at
/// any moment.
/// </summary>
public sealed class Server : IDisposable
{
    private const int LongestRequest = 1 << 20;
    private const string PortFile = "port";

    /// <summary>Held as long as a server uses the folder.</summary>
    internal const string LockFile = "server.lock";

    private readonly FileStream occupied;
    private readonly WebApplication web;
    private readonly TimeServer time;
    private readonly Certificates certificates;
    private readonly KeyExchange exchange;
    private readonly Task<Publication?> world;

    private Server(ServerOptions options, FileStream occupied)
    {
        this.occupied = occupied;
        var files = new MadeAgain(options.DataFolder, options.Log);
        certificates = new(files);
        exchange = new(files);

        var sessions = new Sessions();
        var store = new PlayerStore(Path.Combine(options.DataFolder, "players"), options.Log);
        var folder = options.WorldFolder is null ? null : new WorldFolder(options.WorldFolder);
        var data = new GameData(folder);
        var address = new TaskCompletionSource<string>();
        // Reading the whole world takes a while, and the first calls don't need it.
        world = Task.Run(() => Publication.Of(folder, options.Make, files, options.Clock.GetUtcNow().ToUnixTimeSeconds(), address.Task));
        Staff = new Staff(data, store, sessions, new Resources(world, () => Url!, options), folder, new Dice(options.Seed), options);
        var api = new ApiEndpoint(options, () => Url!, exchange, sessions, store, new CallTable(Staff),
            new Switches.Watcher(options.DataFolder, options.Log), world);
        var downloads = new DownloadEndpoint(folder, world, options.Clock);

        // The port from last time is taken again where it can be: clients keep the addresses of downloads.
        int lastPort = files.Read(PortFile, text => ushort.Parse(text, CultureInfo.InvariantCulture), () => "0");
        try
        {
            web = options.Port != 0 ? Listen(options.Port) : TryListen(lastPort) ?? Listen(0);
            address.SetResult(Url = web.Urls.First().TrimEnd('/') + "/");
        }
        finally { address.TrySetCanceled(); }
        int port = new Uri(Url).Port;
        if (port != lastPort) Files.Write(files.PathOf(PortFile), port.ToString(CultureInfo.InvariantCulture));
        time = options.TimePort != 0 ? new(options.TimePort, options.Clock) : TimeServer.Near(port, options.Clock);

        WebApplication? TryListen(int port)
        {
            try { return Listen(port); }
            catch (Exception e) when (e is SocketException || e.InnerException is AddressInUseException) { return null; }
        }

        WebApplication Listen(int port)
        {
            var builder = WebApplication.CreateEmptyBuilder(new());
            builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
            {
                kestrel.AddServerHeader = false;
                kestrel.Limits.MaxRequestBodySize = LongestRequest;
                kestrel.Listen(IPAddress.Loopback, port, listen =>
                {
                    listen.Protocols = HttpProtocols.Http1AndHttp2;
                    listen.UseHttps(certificates.MakeServerCertificate());
                });
            });
            builder.Services.AddSingleton<IHostLifetime, Guest>();
            var listening = builder.Build();
            listening.Run(http => HttpMethods.IsGet(http.Request.Method) ? downloads.Handle(http) : api.Handle(http));
            // On another thread: the caller's may be one that waits for its own continuations.
            Task.Run(() => listening.StartAsync()).GetAwaiter().GetResult();
            return listening;
        }
    }

    /// <summary>The server's address; ends with a slash.</summary>
    public string Url { get; }

    /// <summary>The certificates that clients must trust, as PEM.</summary>
    public string CertificateFile => certificates.AuthorityFile;

    public int TimePort => time.Port;

    /// <summary>Its rules and families of calls.</summary>
    internal Staff Staff { get; }

    /// <summary>Starts the server; it answers when this returns, until it is disposed.</summary>
    /// <param name="occupied">What <see cref="Occupy"/> gave, if the caller has taken the folder already. The server lets go of it.</param>
    /// <exception cref="IOException">Another server uses the folder, or the port is taken.</exception>
    public static Server Start(ServerOptions options, FileStream? occupied = null)
    {
        occupied ??= Occupy(options.DataFolder);
        try { return new Server(options, occupied); }
        catch
        {
            occupied.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Runs the server by itself until the process is asked to end. Other clients on this machine play on it with the
    /// settings in its folder's client.json.
    /// </summary>
    public static void Run(ServerOptions options, FileStream occupied)
    {
        using var server = Start(options, occupied);
        var settings = new KvBuildSettings();
        server.Introduce(settings);
        string file = Path.Combine(options.DataFolder, "client.json");
        Files.Write(file, JsonConvert.SerializeObject(settings, Formatting.Indented));
        options.Log($"Troupe's server listens on {server.Url}; clients find it with {file}.");
        using var end = new ManualResetEventSlim();
        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Set();
        }
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        end.Wait();
    }

    /// <summary>Makes a client that starts with these settings play here.</summary>
    public void Introduce(KvBuildSettings settings)
    {
        settings.ServerUrl = Url;
        settings.CertificateFile = CertificateFile;
        settings.KeyExchangeModulus = exchange.Modulus;
        settings.KeyExchangeExponent = exchange.Exponent;
        settings.NtpHost = IPAddress.Loopback.ToString();
        settings.NtpPort = TimePort;
    }

    public void Dispose()
    {
        time.Dispose();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        Task.Run(() => web.StopAsync(patience.Token)).Wait();
        ((IDisposable)web).Dispose();
        // It writes into the folder, which is free for another server after this.
        Task.WhenAny(world).Wait();
        occupied.Dispose();
    }

    /// <summary>Keeps other processes out of a server's folder: two servers there would overwrite each other's players.</summary>
    public static FileStream Occupy(string folder)
    {
        Files.CreatePrivateFolder(folder);
        try { return new FileStream(Path.Combine(folder, LockFile), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException e) { throw new IOException($"Another Troupe is running with {folder}.", e); }
    }

    /// <summary>Signals are the business of the process: the web host would swallow those that ask it to end.</summary>
    private sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
