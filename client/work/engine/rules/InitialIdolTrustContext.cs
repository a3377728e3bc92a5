namespace Kv.Work;

/// <summary>The trust that the player's tables had when the run began, or at the last <see cref="Sync"/>.</summary>
public sealed class InitialIdolTrustContext(IEnumerable<Idol> idols) : ISubContext
{
    private IdolTrust[] idolTrusts = [.. idols.Select(IdolTrust.OfPlayer)];

    public IdolTrust Find(Idol idol) => idolTrusts[IdolTrust.IndexOf(idolTrusts, idol)];

    /// <summary>What the player's tables have gained since.</summary>
    public int ComputeExpDifference(Idol idol) => IdolTrust.OfPlayer(idol).TotalExp - Find(idol).TotalExp;

    public void Sync() => idolTrusts = Array.ConvertAll(idolTrusts, trust => IdolTrust.OfPlayer(trust.Idol));
}
