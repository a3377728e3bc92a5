using System.Globalization;
using System.Text;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>Names and remarks that other players may read.</summary>
internal static class Names
{
    private static readonly string[] Reserved = ["運営", "公式"];

    /// <summary>Unseen, though Unicode counts them as letters and signs: the fillers of Hangul and the empty Braille cell.</summary>
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Refuses what looks empty or is too long, holds control signs or line breaks, or pretends to be the operators.</summary>
    public static string Check(string text, int longest, bool mayBeEmpty = false)
    {
        bool fits = text.Length <= longest && (mayBeEmpty || text.EnumerateRunes().Any(IsSeen));
        if (!fits || text.Any(char.IsControl))
            throw Refusal.Input(KvAPIManager.eERROR_CODE.NG_CHARACTER, "使用できない文字が含まれているか、長さが正しくありません。");
        if (Reserved.Any(word => text.Contains(word, StringComparison.Ordinal)))
            throw Refusal.Input(KvAPIManager.eERROR_CODE.NG_WORD, "使用できない言葉が含まれています。");
        return text;
    }

    private static bool IsSeen(Rune sign) => !Rune.IsWhiteSpace(sign) && !Blanks.Contains(sign.ToString(), StringComparison.Ordinal)
        && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark
            or UnicodeCategory.EnclosingMark or UnicodeCategory.OtherNotAssigned or UnicodeCategory.PrivateUse);
}
