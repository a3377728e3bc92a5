namespace Troupe.Client;

/// <summary>The performances of a deck.</summary>
public class KvDialogPerformanceList : Component
{
    public static void SetDeckDara(KvUserDeck pDeck) { }

    public static void SetKizunaSets(List<KvKizunaSet> pKizunaSets) { }
}
