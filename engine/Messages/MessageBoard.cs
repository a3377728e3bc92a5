using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Troupe.Engine;

/// <summary>
/// What the desktop's own service shows for one time away. Its calls run beside the loop, one after the other. A service that fails is
/// worth no more than a plain line in the log.
/// </summary>
/// <param name="sender">Whose messages they are.</param>
internal sealed class MessageBoard(string sender)
{
    private const string Service = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";
    private const string NoSuchService = "org.freedesktop.DBus.Error.ServiceUnknown";

    private readonly SemaphoreSlim turn = new(1);
    private readonly ConcurrentQueue<uint> shown = [];
    private DBusConnection? connection;
    private volatile bool isClosed;
    private string token = "";
    private string? click;

    /// <summary>Whether anybody shows messages here, or would be started for them.</summary>
    public static async Task<bool> IsThere()
    {
        if (DBusAddress.Session is not { } address) return false;
        try
        {
            using var connection = new DBusConnection(address);
            await connection.ConnectAsync();
            return (await connection.ListServicesAsync()).Contains(Service)
                || (await connection.ListActivatableServicesAsync()).Contains(Service);
        }
        catch (Exception e)
        {
            Log.Plain($"no messages on this desktop: {e.Message}");
            return false;
        }
    }

    public void Show(DesktopMessage message) => InTurn(async () =>
    {
        if (isClosed || DBusAddress.Session is not { } address) return;
        connection ??= await Connect(address);
        // This may have to start the service first, and the player may be back before it stands.
        string[] abilities = await connection.CallMethodAsync(Call(connection, "GetCapabilities"),
            static (reply, _) => reply.GetBodyReader().ReadArrayOfString());
        string server = await AskName(connection);
        if (isClosed) return;
        string text = abilities.Contains("body-markup") ? Escape(message.Text) : message.Text;
        // "default" is a click on the message itself; a service that shows a button for it writes the sender's name on that. After such a
        // click, GNOME lets only programs of its menu come to the front. Where no click is asked for, it brings the window back by itself.
        string[] actions = server == "gnome-shell" ? [] : ["default", sender];
        shown.Enqueue(await connection.CallMethodAsync(Notify(connection, message.Title, text, actions),
            static (reply, _) => reply.GetBodyReader().ReadUInt32()));
    });

    /// <summary>Takes everything away. What is not shown by now never will be.</summary>
    public Task Close()
    {
        isClosed = true;
        return InTurn(async () =>
        {
            if (connection is null) return;
            using (connection) await Task.WhenAll(shown.Select(id => connection.CallMethodAsync(CloseOne(connection, id))));
        });
    }

    /// <summary>After a click on a message, once: the desktop's token for coming to the front, empty where it gives none.</summary>
    public string? TakeClick() => Interlocked.Exchange(ref click, null);

    private Task InTurn(Func<Task> step) => Task.Run(async () =>
    {
        await turn.WaitAsync();
        try { await step(); }
        catch (DBusErrorReplyException e) when (e.ErrorName == NoSuchService) { /* Nobody shows messages on this desktop. */ }
        catch (Exception e) { Log.Plain($"the desktop's messages: {e.Message}"); }
        finally { turn.Release(); }
    });

    private async Task<DBusConnection> Connect(string address)
    {
        var made = new DBusConnection(address);
        await made.ConnectAsync();
        var signals = new MatchRule { Type = MessageType.Signal, Sender = Service, Path = Place, Interface = Service };
        await made.AddMatchAsync(signals, Read, Hear, emitOnCapturedContext: false);
        return made;
    }

    /// <summary>Which service it is. One that does not say so shows messages all the same.</summary>
    private static async Task<string> AskName(DBusConnection connection)
    {
        try
        {
            return await connection.CallMethodAsync(Call(connection, "GetServerInformation"),
                static (reply, _) => reply.GetBodyReader().ReadString());
        }
        catch (DBusErrorReplyException) { return ""; }
    }

    private static (string? Signal, uint Id, string Text) Read(Message message, object? state)
    {
        string? signal = message.MemberAsString;
        if (signal is not ("ActivationToken" or "ActionInvoked")) return default;
        var body = message.GetBodyReader();
        return (signal, body.ReadUInt32(), body.ReadString());
    }

    /// <summary>The service tells of clicks on anybody's messages. The token comes before the click that it belongs to.</summary>
    private void Hear(Notification<(string? Signal, uint Id, string Text)> heard)
    {
        if (!heard.HasValue || !shown.Contains(heard.Value.Id)) return;
        if (heard.Value.Signal == "ActivationToken") token = heard.Value.Text;
        else Interlocked.Exchange(ref click, token);
    }

    private static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");

    private static MessageBuffer Call(DBusConnection connection, string name)
    {
        using var call = connection.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Place, Service, name);
        return call.CreateMessage();
    }

    private static MessageBuffer CloseOne(DBusConnection connection, uint id)
    {
        using var call = connection.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Place, Service, "CloseNotification", "u");
        call.WriteUInt32(id);
        return call.CreateMessage();
    }

    private MessageBuffer Notify(DBusConnection connection, string title, string text, string[] actions)
    {
        string icon = Path.Combine(Files.ShippedFolder, "Icon.png");
        using var call = connection.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i");
        call.WriteString(sender);
        call.WriteUInt32(0);
        call.WriteString(File.Exists(icon) ? new Uri(icon).AbsoluteUri : "");
        call.WriteString(title);
        call.WriteString(text);
        call.WriteArray(actions);
        call.WriteDictionary(Array.Empty<KeyValuePair<string, VariantValue>>());
        call.WriteInt32(-1);
        return call.CreateMessage();
    }
}
