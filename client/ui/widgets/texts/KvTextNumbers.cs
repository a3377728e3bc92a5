namespace Troupe.Client;

/// <summary>Whole numbers in texts, the same on every machine.</summary>
internal static class KvTextNumbers
{
    /// <summary>12,345</summary>
    public static void ShowNumber(this Text text, int number) => text.Content = number.ToString("#,0", KvDef.Culture);

    /// <summary>12345</summary>
    public static void ShowPlain(this Text text, int number) => text.Content = number.ToString(KvDef.Culture);
}
