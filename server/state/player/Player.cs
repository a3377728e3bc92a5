namespace Troupe.Server;

/// <summary>
/// All that the server knows of a player. Cards, idols and items are kept as they travel. It is saved under the names in the code:
/// before renaming anything, see "Players' files" in the server's README.
/// </summary>
public sealed partial class Player
{
    private const int StoredAnswers = 8;

    public uint Id { get; init; }
    public string Name { get; set; } = "";
    public string Comment { get; set; } = "";

    /// <summary>What the player shows on the outside game platform; empty before it is issued.</summary>
    public string PlatformToken { get; set; } = "";

    public long CreatedAt { get; init; }

    /// <summary>The device that made the account.</summary>
    public string SignedUpOn { get; set; } = "";

    public long LastLoginAt { get; set; }

    /// <summary>Hash of the secret that the player's device holds.</summary>
    public string SecretHash { get; set; } = "";

    public TransferCode? TransferCode { get; set; }

    /// <summary>The latest calls that changed something, the newest last.</summary>
    public List<StoredAnswer> Answers { get; init; } = [];

    /// <summary>The last id given to one of the player's things; no two of them share one.</summary>
    public ulong LastId { get; set; }

    public ulong NextId() => ++LastId;

    internal string? FindAnswer(string address, string token, string request) =>
        Answers.Find(a => a.Address == address && a.Token == token && a.Request == request)?.Answer;

    internal void Remember(StoredAnswer answer)
    {
        Answers.Add(answer);
        if (Answers.Count > StoredAnswers) Answers.RemoveAt(0);
    }
}
