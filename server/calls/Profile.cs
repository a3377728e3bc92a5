using Troupe.Client;

namespace Troupe.Server;

/// <summary>What a player tells about herself, and what the server tells her about her account.</summary>
internal sealed class Profile(Levels levels)
{
    public const int LongestName = 10, LongestComment = 50;

    /// <summary>Either of the two bodies that come to one address: a name with a comment, or a birthday.</summary>
    public sealed class Change : KvRequestUpdateUserInfo
    {
        public long birthday = long.MinValue;
    }

    /// <summary>A birthday that has been told once stays.</summary>
    [Serves(UPDATE_PRODUCER_INFO)]
    public KvResponseUpdateUserInfo Update(Visit visit, Change request)
    {
        var player = visit.Player;
        if (request.birthday == long.MinValue)
        {
            player.Name = Names.Check(request.name, LongestName);
            player.Comment = Names.Check(request.comment, LongestComment, mayBeEmpty: true);
        }
        else if (request.birthday > visit.Now || request.birthday < DateTimeOffset.MinValue.ToUnixTimeSeconds())
            throw Refusal.ReloadScreen("生年月日が正しくありません。");
        else player.Birthday ??= request.birthday;
        return new()
        {
            id = (int)player.Id,
            name = player.Name,
            comment = player.Comment,
            lastLoginedAt = player.LastLoginAt,
            level = levels.OfPlayer(player.Exp).level,
            exp = player.Exp,
        };
    }

    /// <summary>Nobody here watches players, so the id is not kept.</summary>
    [Serves(REGITER_ADVERTISING_ID)]
    public KvResponseNull TakeAdvertisingId(Visit visit, KvRequestRegisterAdvertisingId request) => new();

    [Serves(PLEKO_TOKENS_GET)]
    public KvResponseHasPlekoTokens HasPlatformToken(Visit visit) => new() { hasToken = visit.Player.PlatformToken.Length > 0 };

    /// <summary>A number by which players name their account elsewhere. It opens nothing here.</summary>
    [Serves(PLEKO_TOKENS_PUT)]
    public KvResponsePlekoTokens IssuePlatformToken(Visit visit) =>
        new() { token = visit.Player.PlatformToken = Secrets.Random(8).ToUpperInvariant() };

    [Serves(IDENTITY_VERIFICATION)]
    public KvResponseIdentityVerification Identity(Visit visit) => new()
    {
        id = (int)visit.Player.Id,
        name = visit.Player.Name,
        stonePaid = visit.Player.PaidStones,
        plekoToken = visit.Player.PlatformToken,
        tags = new()
        {
            userIdTag = "{user_id}",
            userNameTag = "{user_name}",
            stonePaidTag = "{stone_paid}",
            identityTokenTag = "{identity_token}",
            plekoTokenTag = "{pleko_token}",
        },
        formUrl = "contact",
        noIdentityTokenComment = "なし",
        noPlekoTokenComment = "なし",
    };
}
