/*
 * Tests the protocol beneath the game: key exchange, sign-up, login, refusals, repeated calls,
 * moving to another device, maintenance and the time server. A TestClient must fetch a key before
 * it can lock a body, and needs an identity before it can log in. Lost answers are played by
 * ignoring what a call returns and calling again. Restart puts a new server on the same data
 * folder, so whatever works afterwards was kept on the disk. Time passes only where a test moves
 * Clock, which counts in seconds.
 */
using System.Net;
using Troupe.Client;
using Troupe.Engine;
using Velto.SimpleNTP;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ServerTests;

public class ProtocolTests : ServerTest
{
    [Fact]
    public void A_new_player_signs_up_logs_in_and_comes_back_after_a_restart()
    {
        // The answer to the first sign-up gets lost.
        using var client = new TestClient(Host);
        client.FetchKey();
        client.Call<KvResponseSignUp>(SIGN_UP, new KvRequestSignUp());
        // Signs up a second time from the same device. The single file below shows that this led
        // to the same player and not to another.
        client.Enter();
        Assert.NotEqual(0u, client.Identity.userId);
        Assert.Single(Directory.GetFiles(Path.Combine(DataFolder, "players"), "*.json"));
        Assert.Equal(Clock.Now.ToString(), client.Headers["x-server-unix-time"]);

        Restart();
        using var again = new TestClient(Host) { Identity = client.Identity };
        // Goes without a request because this client has no key yet, and Call locks a body only
        // when there is a request. With no access token either, the server asks for a login.
        again.Call<KvResponseNull>(GET_CARDS);
        Assert.Equal((401, "LOGIN"), (again.Refused.Status, again.Refused.Error.action));
        again.FetchKey();
        again.Login();
        Assert.Equal(7, again.Call<KvResponseCards>(GET_CARDS).cards.Count);
    }

    [Fact]
    public void Bad_input_is_refused_and_changes_nothing()
    {
        using var client = new TestClient(Host).Enter();
        // The good body is properly locked with this client's key, so where a case below uses it,
        // the refusal comes from the verb or the path. The players' files are read now, after
        // sign-up, to be compared at the end.
        string before = ReadPlayers(), good = client.Lock("""{"name":"x","comment":""}""");
        var other = new TestClient(Host, "device-2");
        // This device has a key but no player. A body locked with its key cannot be opened with
        // the key of the first device.
        other.FetchKey();
        (string Verb, string Path, string Body, int Status, string Action)[] cases =
        [
            ("PUT", "api/user", "no base64!", 400, "TITLE"),
            ("PUT", "api/user", Convert.ToBase64String(new byte[8]), 400, "TITLE"),
            ("PUT", "api/user", other.Lock("""{"name":"x"}"""), 401, "SECRET"),
            ("PUT", "api/user", client.Lock("{ no JSON"), 400, "TITLE"),
            ("PUT", "api/user", client.Lock("""{"name":"a name that is too long"}"""), 400, "CANCEL"),
            ("PUT", "api/user", new string('A', 2 << 20), 413, "TITLE"),
            ("PUT", "api/../../etc/passwd", good, 404, "TITLE"),
            ("DROP", "api/user", good, 404, "TITLE"),
            ("POST", "api/secret", good, 403, "TITLE"),
            ("POST", "api/auth/login", good, 403, "TITLE"),
            ("POST", "api/auth/transfers/link_code", client.Lock("""{"code":"ABC","password":"x"}"""), 400, "CANCEL"),
        ];
        foreach (var (verb, path, body, status, action) in cases)
        {
            client.Send(verb, path, body);
            // The path stands on both sides only so that a failing case names itself in the
            // message.
            Assert.Equal((path, status, action), (path, client.Refused.Status, client.Refused.Error.action));
        }
        // An authorization that is passed in takes the place of the client's real access token.
        client.Call<KvResponseNull>(GET_CARDS, authorization: "MACid=\"forged\"");
        Assert.Equal(401, client.Refused.Status);
        Assert.Equal(before, ReadPlayers());
    }

    [Fact]
    public void A_repeated_call_gets_its_answer_and_happens_once()
    {
        using var client = new TestClient(Host).Enter();
        var answers = new List<int>();
        foreach (string token in new[] { "token-a", "token-a", "token-b" })
            answers.Add(client.Call<KvResponseRecovery>(RECOVERY_AP, new KvRequestGeneric(), token).user.stone);
        // Each recovery costs 50 stones. The repeated token-a shows 2950 again instead of paying
        // twice, and token-b pays once more.
        Assert.Equal([2950, 2950, 2900], answers);

        Restart();
        using var later = new TestClient(Host) { Identity = client.Identity };
        later.FetchKey();
        later.Login();
        // Another payment would leave 2850. The answer to token-b therefore outlives the restart,
        // a new key and a new login.
        Assert.Equal(2900, later.Call<KvResponseRecovery>(RECOVERY_AP, new KvRequestGeneric(), "token-b").user.stone);
    }

    [Fact]
    public void A_player_moves_to_another_device_once()
    {
        using var old = new TestClient(Host).Enter();
        var asked = new KvRequestIssueTransferCode { password = "sesame77", password_confirmation = "sesame77" };
        string code = old.Call<KvResponseIssueTransferCode>(ISSUE_TRANSFER_CODE, asked).linkCode;
        // However long ago that was, it is good as long as she plays.
        Clock.Now += 11 * 365 * 24 * 3600;
        // With a login made after the jump in time, the 401 further down tells of the move and not
        // of the eleven years.
        old.FetchKey();
        old.Login();

        using var fresh = new TestClient(Host, "device-2");
        fresh.FetchKey();
        // One wrong character in the password; the attempt must fail without using up the code.
        fresh.Call<KvResponseSignUp>(TRANSFER, new KvRequestTransfer { code = code, password = "sesame78" });
        Assert.Equal((int)KvAPIManager.eERROR_CODE.DEFAULT, fresh.Refused.Error.errorCode);
        // The first answer gets lost. The code is now this device's alone.
        fresh.Call<KvResponseSignUp>(TRANSFER, new KvRequestTransfer { code = code, password = "sesame77" });
        old.Call<KvResponseSignUp>(TRANSFER, new KvRequestTransfer { code = code, password = "sesame77" });
        Assert.Equal(400, old.Refused.Status);
        // Each of these calls carries a new request token, so this is no repeat by token. The code
        // itself is still good for the device that claimed it first.
        fresh.Identity = fresh.Call<KvResponseSignUp>(TRANSFER, new KvRequestTransfer { code = code, password = "sesame77" });
        fresh.Login();
        Assert.Equal(old.Identity.userId, fresh.Identity.userId);

        old.Call<KvResponseNull>(GET_CARDS);
        Assert.Equal(401, old.Refused.Status);
        // Neither the old access token nor a new login with the old identifier gets in any more,
        // so the move cannot be undone from the old device.
        old.Login();
        Assert.Equal((403, "TITLE"), (old.Refused.Status, old.Refused.Error.action));
        // The same call worked before the new device had logged in; now the code is spent even for
        // that device.
        fresh.Call<KvResponseSignUp>(TRANSFER, new KvRequestTransfer { code = code, password = "sesame77" });
        Assert.Equal(400, fresh.Refused.Status);
    }

    [Fact]
    public void Keys_are_renewed_and_the_old_one_serves_for_a_minute()
    {
        using var client = new TestClient(Host).Enter();
        // Locked before FetchKey replaces the client's key. Send passes it on as it is, whereas
        // Call would lock a new body with the new key.
        string old = client.Lock("""{"user_id":1}""");
        client.FetchKey();
        client.Send("GET", "api/user/cards", old);
        Assert.Equal(200, client.Refused.Status);
        Clock.Now += 61;
        client.Send("GET", "api/user/cards", old);
        Assert.Equal((401, "SECRET"), (client.Refused.Status, client.Refused.Error.action));
    }

    [Fact]
    public void A_maintainer_closes_the_server_and_raises_versions()
    {
        using var client = new TestClient(Host).Enter();
        // The raise is added to the version the server already had, so that one is noted first.
        uint before = uint.Parse(client.Headers["x-masterversion"]);
        string switches = Path.Combine(DataFolder, "switches.json");
        Files.Write(switches, """{"Maintenance":"SCHEDULED_MAINTENANCE","Message":"後ほど"}""");
        client.Call<KvResponseCards>(GET_CARDS);
        Assert.Equal((503, "SCHEDULED_MAINTENANCE", "後ほど"),
            (client.Refused.Status, client.Refused.Error.action, client.Refused.Error.message));

        Files.Write(switches, """{"Maintenance":"IAP_MAINTENANCE","RaiseVersions":3}""");
        // Two writes in quick succession could bear the same time; a minute ahead, the second is
        // sure to look newer than the first.
        File.SetLastWriteTimeUtc(switches, DateTime.UtcNow.AddMinutes(1));
        client.Call<KvResponseCards>(GET_CARDS);
        Assert.Equal(before + 3, uint.Parse(client.Headers["x-masterversion"]));
        client.Call<KvResponsePurchaseProducts>(PRODUCT_ANDROID);
        Assert.Equal("IAP_MAINTENANCE", client.Refused.Error.action);
    }

    [Fact]
    public void The_time_server_tells_the_servers_time_and_keeps_its_port()
    {
        // Has to be read before Restart, which puts another server in Host.
        int port = Host.TimePort;
        Restart();
        Assert.Equal(port, Host.TimePort);
        using var client = new NtpClient(IPAddress.Loopback, Host.TimePort);
        // The client only gives an offset from this machine's clock. Added to the present time, it
        // must land on the test clock, give or take a second.
        Assert.Equal(Clock.Now, (DateTime.UtcNow + client.GetCorrectionOffset() - DateTime.UnixEpoch).TotalSeconds, tolerance: 1);
    }
}
