namespace Troupe.World.Vote;

/// <summary>One time that a production is voted on. Its dates stand in master rows, so each has rows and ids of its own.</summary>
public sealed record Poll(Round Round)
{
    public const int MotifTicket = 7201, CastTicket = 7202;

    /// <summary>The rounds that have rows: from the end of 2024 into 2050.</summary>
    private const int FirstRound = 64, Rounds = 330;

    public static IEnumerable<Poll> All => Enumerable.Range(FirstRound, Rounds).Select(number => new Poll(Calendar.Votes[number]));

    /// <summary>To the voting screen, as banners write it.</summary>
    public static string Link => Tables.HomeMaker.LinkTo(Client.KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE);

    public int Id => Round.Number;

    public Production Production => Round.Pick(Production.All);

    /// <summary>Null in years without rows.</summary>
    public static Poll? At(long time) =>
        Calendar.Votes.At(time) is { Number: >= FirstRound and < FirstRound + Rounds } round ? new(round) : null;

    public int MotifId(int motif) => Id * 10 + motif + 1;

    public int RoleId(int motif, int role) => MotifId(motif) * 10 + role + 1;

    public long StartOf(bool forCast, VotePhase phase) => Calendar.StartOf(Round, forCast, phase);

    public bool IsForCast(long time) => time >= StartOf(true, VotePhase.Announced);

    public bool TakesVotes(bool forCast, long time) =>
        time >= StartOf(forCast, VotePhase.Voting) && time < StartOf(forCast, VotePhase.LastCount);
}
