namespace Kv;

/// <summary>The steps, first and last included, whose names belong to one namespace.</summary>
public sealed record OuterHeaderRegion(int From, int To, string Header)
{
    public bool Contains(int programId) => From <= programId && programId <= To;
}
