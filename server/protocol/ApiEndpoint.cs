/*
 * Takes one HTTP call from raw body to written answer. Handle reads the body and hands it to
 * Respond, which finds the kind of call, applies the checks that need no key, and passes it on by
 * kind: server address, key exchange, device or player. Each path turns a call down by throwing,
 * and Handle makes the error answer from the exception. A client must exchange a key before a
 * device call and log in before a player call, since those paths look both up in the shared
 * sessions.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// Answers the game's calls. All arrive as POST; the real verb stands in a header. Bodies travel locked with the session
/// key of the calling device, refusals in the clear, since the key may be what is wrong.
/// </summary>
internal sealed class ApiEndpoint(ServerOptions options, Func<string> address, KeyExchange exchange, Sessions sessions,
    PlayerStore store, CallTable calls, Switches.Watcher switches, Task<Publication?> world)
{
    private const string VerbHeader = "X-HTTP-Method-Override", TimeHeader = "x-server-unix-time";

    /// <summary>What a maintenance of the shop stops. What has been paid for is credited all the same.</summary>
    private static readonly HashSet<KvAPIDef.eAPITYPE> ShopCalls =
        [PRODUCT_ANDROID, PRODUCT_VALIDATION_ANDROID, PRODUCT_IPHONE, PRODUCT_VALIDATION_IPHONE];

    /// <summary>What the screen that tells of the service's end asks: who the player was.</summary>
    private static readonly HashSet<KvAPIDef.eAPITYPE> FarewellCalls = [SECRET, LOGIN, IDENTITY_VERIFICATION];

    private sealed record Answer(string Type, string Body, bool NamesVersions = false);

    public async Task Handle(HttpContext http)
    {
        // Read once, so that key expiry, login expiry and the time header of one call go by the
        // same second.
        long now = options.Clock.GetUtcNow().ToUnixTimeSeconds();
        int status = 200;
        Answer answer;
        try
        {
            using var reader = new StreamReader(http.Request.Body, Encoding.ASCII);
            answer = Respond(http.Request, await reader.ReadToEndAsync(http.RequestAborted), now);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            var refusal = e switch
            {
                Refusal r => r,
                BadHttpRequestException bad => Refusal.ToTitle("通信内容を読み取れませんでした。", bad.StatusCode),
                // The server's disk is the player's own.
                _ when Engine.Files.IsDiskFull(e) => Refusal.TryAgain("空き容量が足りず、保存できませんでした。\n不要なデータを整理してから、もう一度お試しください。"),
                _ => Refusal.TryAgain("サーバーでエラーが発生しました。"),
            };
            // Refusals and unreadable requests are ordinary outcomes; other errors reach the log,
            // a full disk among them.
            if (e is not (Refusal or BadHttpRequestException)) options.Log($"{http.Request.Path}: {e}");
            status = refusal.Status;
            answer = new(KvAPIDef.c_CONTENT_TYPE_JSON, KvJson.Encode(refusal.Error));
        }
        // By now the call has been carried out. When overhear returns false, the connection is cut
        // without an answer, but what the call changed stays.
        if (options.Overhear is { } overhear && Routes.Find(http.Request.Headers[VerbHeader].ToString(), http.Request.Path) is { } kind
            && !overhear(kind, kind is CHECK_CHANGE_SERVER or SECRET || calls.Serves(kind)))
        {
            http.Abort();
            return;
        }
        http.Response.StatusCode = status;
        http.Response.Headers[TimeHeader] = $"{now}";
        if (answer.NamesVersions)
        {
            // Addition binds tighter than ??, so version 7 raised by 2 gives 9, while without a
            // world the sum is null and the header says 0, whatever was raised.
            uint raised = switches.Current.RaiseVersions;
            var content = await world;
            http.Response.Headers[KvAPIDef.c_HEADER_KEY_MASTER_VERSION] = $"{content?.MasterVersion + raised ?? 0}";
            http.Response.Headers[KvAPIDef.c_HEADER_KEY_ASSET_VERSION] = $"{content?.AssetVersion + raised ?? 0}";
        }
        // The length must count bytes, not characters: a kana or kanji in a refusal takes three.
        byte[] bytes = Encoding.UTF8.GetBytes(answer.Body);
        http.Response.ContentType = answer.Type;
        http.Response.ContentLength = bytes.Length;
        await http.Response.Body.WriteAsync(bytes, http.RequestAborted);
    }

    private Answer Respond(HttpRequest http, string body, long now)
    {
        if (Routes.Find(http.Headers[VerbHeader].ToString(), http.Path) is not { } kind)
            throw Refusal.ToTitle("この機能はサーバーにありません。", 404);
        if (http.Headers[KvAPIDef.c_CLIENT_VERSION_SECRET_HEADER] != KvBuildSettings.I.ClientVersionSecret)
            throw new Refusal(403, KvAPIManager.c_ERROR_ACTION_FORCE_UPDATE, "新しいバージョンのアプリが必要です。");
        // The only body that the list of products ever has asks to skip the shop's maintenance.
        CheckMaintenance(kind, skipsShop: kind == PRODUCT_ANDROID && body.Length > 0);
        if (options.Refuses?.Invoke(kind) is { } refusal) throw refusal;
        if (kind == CHECK_CHANGE_SERVER)
        {
            var here = new KvResponseChangeServer { serverTime = now, host = address() };
            return new(KvAPIDef.c_CONTENT_TYPE_JSON, KvJson.Encode(here));
        }
        if (kind == SECRET) return ExchangeKey(body, now);

        // A kind that no method serves gets the table's empty player call, so even that needs a
        // valid login and key.
        return calls[kind] switch
        {
            Call.OfDevice call => RespondToDevice(call, http, body, now),
            Call.OfPlayer call => RespondToPlayer(call, kind, http, body, now),
            _ => throw new NotSupportedException(),
        };
    }

    /// <summary>
    /// Shop maintenance stops only the shop calls, the end of service spares only the farewell
    /// calls, and any other action stops every kind, the key exchange included.
    /// </summary>
    private void CheckMaintenance(KvAPIDef.eAPITYPE kind, bool skipsShop)
    {
        var now = switches.Current;
        if (now.Maintenance.Length == 0) return;
        if (now.Maintenance == KvAPIManager.c_ERROR_ACTION_IAP_MAINTENANCE && (skipsShop || !ShopCalls.Contains(kind))) return;
        if (now.Maintenance == KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED && FarewellCalls.Contains(kind)) return;
        throw new Refusal(503, now.Maintenance, now.Message);
    }

    private Answer ExchangeKey(string body, long now)
    {
        // The third field names the device. Later calls find the key only if they come under the
        // same name; Open has made sure that it is there and not empty.
        var key = sessions.Renew(exchange.Open(body).d[2], now);
        return new(KvAPIDef.c_CONTENT_TYPE_OCTET_STREAM,
            exchange.Lock(new() { s = Convert.ToHexStringLower(key.Bytes), t = $"{key.ExpiresAt}" }));
    }

    private Answer RespondToDevice(Call.OfDevice call, HttpRequest http, string body, long now)
    {
        string device = http.Headers[KvAPIDef.c_HEADER_KEY_UNIQUE_ID].ToString();
        var (key, request) = Open(device, body, now);
        // Locked with the key that opened the request, not the newest, so a call under way during
        // a key change can still be read by its sender.
        return Lock(key, call.Run(new(device, http.Headers.Authorization.ToString(), now), request));
    }

    private Answer RespondToPlayer(Call.OfPlayer call, KvAPIDef.eAPITYPE kind, HttpRequest http, string body, long now)
    {
        const string scheme = "MACid=";
        string authorization = http.Headers.Authorization.ToString();
        // MACid="abc" gives abc. Any other scheme leaves no token and ends as not logged in.
        string token = authorization.StartsWith(scheme, StringComparison.Ordinal) ? authorization[scheme.Length..].Trim('"') : "";
        var login = sessions.Find(token, now) ?? throw Refusal.NotLoggedIn();
        // The device comes from the login, not from a header, so the body must be locked with a
        // key of the device that logged in.
        var (key, request) = Open(login.Device, body, now);

        string address = $"{kind} {http.Path}", repeat = http.Headers[KvAPIDef.c_REQUEST_TOKEN_HEADER].ToString();
        // Taken from the opened JSON, because the locked text differs with each fresh vector even
        // when the request is the same.
        string requestHash = Secrets.Hash(request);
        return Lock(key, store.Run(players =>
        {
            var player = players.Find(login.PlayerId) ?? throw Refusal.NotLoggedIn();
            // A call that was given up leaves its token to the next one at its address. Only the body tells them apart.
            bool isKept = repeat.Length > 0 && call.KeepsAnswer;
            // Looked up before the call runs, so a repeat gets the first answer and does not act
            // twice.
            if (isKept && player.FindAnswer(address, repeat, requestHash) is { } stored) return stored;
            string answer = call.Run(new(player, players, now), request);
            // Remembered within the same store run as the call's changes. A refusal thrown by the
            // call skips this, so its repeat is tried afresh.
            if (isKept) player.Remember(new(address, repeat, requestHash, answer));
            return answer;
        }));
    }

    private static Answer Lock(SessionKey key, string json) => new(KvAPIDef.c_CONTENT_TYPE_OCTET_STREAM, key.Lock(json), true);

    /// <summary>The request's JSON and the key it was locked with; a call without a record has no body.</summary>
    private (SessionKey Key, string Json) Open(string device, string body, long now)
    {
        var keys = sessions.Keys(device, now);
        if (keys.Length == 0) throw Refusal.KeyUnknown();
        // With no text to try the keys on, the newest one locks the answer.
        if (body.Length == 0) return (keys[0], "");
        Span<byte> locked = new byte[body.Length];
        // A vector of 16 bytes and at least one cipher block of 16 make 32. Shorter or non-base64
        // text leads to the title, as a new key would not mend it.
        if (!Convert.TryFromBase64String(body, locked, out int length) || length < 32)
            throw Refusal.ToTitle("通信内容を読み取れませんでした。", 400);
        byte[] bytes = locked[..length].ToArray();
        // Newest first; a key that does not fit gives null, and the former one, good for up to a
        // minute after a renewal, gets its turn.
        foreach (var key in keys)
            if (key.Open(bytes) is { } json) return (key, json);
        throw Refusal.KeyUnknown();
    }
}
