using Troupe.Client;

namespace Troupe.Server;

/// <summary>Names and remarks that other players may read.</summary>
internal static class Names
{
    private static readonly string[] Reserved = ["運営", "公式"];

    /// <summary>Refuses what is empty or too long, holds control signs or line breaks, or pretends to be the operators.</summary>
    public static string Check(string text, int longest, bool mayBeEmpty = false)
    {
        bool fits = text.Length <= longest && (mayBeEmpty || !string.IsNullOrWhiteSpace(text));
        if (!fits || text.Any(char.IsControl))
            throw Refusal.Input(KvAPIManager.eERROR_CODE.NG_CHARACTER, "使用できない文字が含まれているか、長さが正しくありません。");
        if (Reserved.Any(word => text.Contains(word, StringComparison.Ordinal)))
            throw Refusal.Input(KvAPIManager.eERROR_CODE.NG_WORD, "使用できない言葉が含まれています。");
        return text;
    }
}
