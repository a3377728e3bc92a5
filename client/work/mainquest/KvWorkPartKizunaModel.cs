namespace Troupe.Client;

/// <summary>One bond in a run of work.</summary>
public class KvWorkPartKizunaModel
{
    public KvUserKizuna GetUserKizuna() => new();

    public bool Contains(KvWorkPartIdolModel pIdol) => false;
}
