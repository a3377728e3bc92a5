using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>Sign-up, login and the way back to an account: the calls that come before there is a player.</summary>
internal sealed class Accounts(PlayerStore store, Sessions sessions, Welcome welcome, Collection collection)
{
    private const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int CodeLength = 10;

    /// <summary>Ten years from the last login: a code is written down for the day on which the account is lost.</summary>
    private const long CodeSeconds = 10 * 365 * 24 * 3600;

    /// <summary>
    /// A device that signs up again before it ever logged in has not got, or not kept, the answer. It gets the same player.
    /// </summary>
    [Serves(SIGN_UP)]
    public KvResponseSignUp SignUp(Caller caller, KvRequestSignUp request) => store.Run(players =>
    {
        if (players.FindLatest() is { LastLoginAt: 0 } waiting && waiting.SignedUpOn == caller.Device) return Identify(waiting);
        var player = welcome.Prepare(players.Add(caller.Now), caller.Now);
        player.SignedUpOn = caller.Device;
        return Identify(player);
    });

    /// <summary>
    /// Proves the secret that the sign-up handed out. A player whom this server doesn't know is made anew under the
    /// same identity, and told so once: the device would otherwise be shut out for ever when the player's files are lost.
    /// </summary>
    [Serves(LOGIN)]
    public KvResponseLogin Login(Caller caller, KvRequestGeneric request)
    {
        var (id, secret) = ReadProof(caller.Authorization);
        if (id != request.user_id) throw WrongProof();
        bool isAnew = store.Run(players =>
        {
            var player = players.Find(id);
            bool isUnknown = player is null;
            if (player is null)
            {
                player = welcome.Prepare(players.Add(caller.Now, id), caller.Now);
                player.SecretHash = Secrets.Hash(secret);
            }
            else if (!Secrets.AreEqual(Secrets.Hash(secret), player.SecretHash)) throw WrongProof();
            collection.CatchUp(player);
            player.LastLoginAt = caller.Now;
            // Codes once ended after 30 days, though the game goes on saying that there is one.
            player.TransferCode = player.TransferCode is { TakenBy: null } unused ? unused with { ExpiresAt = caller.Now + CodeSeconds } : null;
            return isUnknown;
        });
        if (isAnew) throw Refusal.ToTitle("サーバーのプレイデータがこわれているか、見つかりませんでした。\n申しわけありませんが、はじめからになります。");
        return sessions.Enter(id, caller.Device, caller.Now);
    }

    [Serves(ISSUE_TRANSFER_CODE, KeepsAnswer = false)]
    public KvResponseIssueTransferCode IssueTransferCode(Visit visit, KvRequestIssueTransferCode request)
    {
        bool isGood = request.password.All(char.IsAsciiLetterOrDigit) && request.password.Length
            is >= KvDef.c_TRANSFER_PASSWORD_LENGTH_MIN and <= KvDef.c_TRANSFER_PASSWORD_LENGTH_MAX;
        if (!isGood || request.password != request.password_confirmation)
            throw Refusal.Input(KvAPIManager.eERROR_CODE.DEFAULT, "パスワードは8〜16文字の英数字で入力してください。");
        // The id at the end finds the player; the letters before it are what must be known.
        string code = $"{RandomNumberGenerator.GetString(CodeLetters, CodeLength)}{visit.Player.Id}";
        visit.Player.TransferCode = new(code, Secrets.HashPassword(request.password), visit.Now + CodeSeconds);
        return new()
        {
            linkCode = code,
            expiresAt = World.Calendar.Local(visit.Now + CodeSeconds).ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>
    /// The code stays good for the device that used it until the player logs in. The old device is shut out at once, so a lost
    /// answer would otherwise leave the account to nobody.
    /// </summary>
    [Serves(TRANSFER)]
    public KvResponseSignUp Transfer(Caller caller, KvRequestTransfer request)
    {
        var identity = store.Run(players =>
        {
            string code = request.code.Trim().ToUpperInvariant();
            uint.TryParse(code.AsSpan(Math.Min(CodeLength, code.Length)), CultureInfo.InvariantCulture, out uint id);
            if (players.Find(id) is not { TransferCode: { } issued } player || !Secrets.AreEqual(code, issued.Code)
                || (issued.TakenBy is null ? issued.ExpiresAt <= caller.Now : issued.TakenBy != caller.Device)
                || !Secrets.IsPassword(request.password, issued.PasswordHash))
                throw Refusal.Input(KvAPIManager.eERROR_CODE.DEFAULT, "引き継ぎIDかパスワードが違います。");
            player.TransferCode = issued with { TakenBy = caller.Device };
            return Identify(player);
        });
        sessions.Leave(identity.userId);
        return identity;
    }

    /// <summary>Gives the player a new secret; the one before is worth nothing from now on.</summary>
    private static KvResponseSignUp Identify(Player player)
    {
        string secret = Secrets.Random();
        player.SecretHash = Secrets.Hash(secret);
        return new()
        {
            userId = player.Id,
            sessionToken = "",
            identifier = Convert.ToBase64String(Encoding.UTF8.GetBytes($"{secret}:{player.Id}")),
        };
    }

    private static (uint Id, string Secret) ReadProof(string authorization)
    {
        const string basic = "Basic ";
        if (!authorization.StartsWith(basic, StringComparison.Ordinal)) throw WrongProof();
        Span<byte> bytes = new byte[authorization.Length];
        if (!Convert.TryFromBase64String(authorization[basic.Length..], bytes, out int length)) throw WrongProof();
        string[] parts = Encoding.UTF8.GetString(bytes[..length]).Split(':');
        if (parts is not [var name, { Length: >= 16 } secret]) throw WrongProof();
        return uint.TryParse(name, CultureInfo.InvariantCulture, out uint id) && id != 0 ? (id, secret) : throw WrongProof();
    }

    private static Refusal WrongProof() => Refusal.ToTitle("ログインできませんでした。");
}
