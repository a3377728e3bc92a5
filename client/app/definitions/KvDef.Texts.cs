/*
 * Formats numbers, wraps and checks texts, and turns enumeration values into localized words,
 * server words or colours. No method keeps anything between calls. The look-ups pick a constant
 * with a switch, and KvLocalizeManager or CreateColorFromHtmlString makes the result from it where
 * needed. A last arm catches values without a case, so a newly added enumeration member gets that
 * fallback without an error.
 */
using System.Text;
using System.Text.RegularExpressions;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>Texts, numbers and colours.</content>
public static partial class KvDef
{
    /// <summary>
    /// \z matches at the very end only, whereas $ would also let a trailing line break through. The
    /// + makes an empty text fail.
    /// </summary>
    private static readonly Regex s_ALPHANUMERIC_REGEX = new(@"^[a-zA-Z0-9]+\z");

    /// <summary>Digits with 万 before the last four and 億 before the four above them.</summary>
    public static string CreatePeopleNumString(long number, bool addUnit)
    {
        // Decimal, because Math.Abs on the smallest long would overflow.
        string digits = Math.Abs((decimal)number).ToString(Culture);
        if (digits.Length > 4) digits = digits.Insert(digits.Length - 4, "万");
        // The length now includes 万, so 9 means eight digits and the mark. 123456789 becomes
        // 12345万6789, ten characters, and then 1億2345万6789; 12345678 stops at 1234万5678.
        if (digits.Length > 9) digits = digits.Insert(digits.Length - 9, "億");
        return (number < 0 ? "-" : "") + digits + (addUnit ? "人" : "");
    }

    /// <summary>Breaks a text at its "|" marks into lines shorter than the given number of full-width characters.</summary>
    public static string ConvertPipeLineText(string text, int charactersPerLine)
    {
        var result = new StringBuilder();
        int sum = 0;
        bool isFirst = true;
        foreach (string piece in text.Split(WordSplitChar))
        {
            // Widths are summed in half-width units: an ASCII letter counts 1, any other
            // WordEmSize.
            int width = piece.Sum(letter => letter < 0x80 ? 1 : WordEmSize);
            // A break comes only before a piece, never inside one, so a piece wider than the limit
            // stays whole on its line. The first piece never gets a break before it, which avoids
            // an empty first line.
            if (!isFirst && sum + width >= WordEmSize * charactersPerLine)
            {
                result.Append('\n');
                sum = 0;
            }
            result.Append(piece);
            sum += width;
            isFirst = false;
        }
        return result.ToString();
    }

    /// <summary>The number of lines.</summary>
    public static int CountNewline(string text) => text.Count(letter => letter == '\n') + 1;

    /// <summary>Rounds down at a decimal place.</summary>
    public static float ToFloor(float value, int digits)
    {
        // Floor goes towards minus infinity: with one digit, 1.25 gives 1.2 but -1.25 gives -1.3.
        float factor = MathF.Pow(10, digits);
        return MathF.Floor(factor * value) / factor;
    }

    /// <summary>
    /// Throws FormatException on an odd number of characters or on one that is not a hex digit.
    /// </summary>
    public static byte[] ConvertHexStringToByteArray(string text) => Convert.FromHexString(text);

    /// <summary>A copied object's name without the mark of a copy.</summary>
    public static string FixCloneName(string name) => name.Replace("(Clone)", "");

    public static bool IsAlphanumericString(string text) => s_ALPHANUMERIC_REGEX.IsMatch(text);

    public static bool ValidateTransferPassword(string password) => IsAlphanumericString(password)
        && password.Length is >= c_TRANSFER_PASSWORD_LENGTH_MIN and <= c_TRANSFER_PASSWORD_LENGTH_MAX;

    public static string GetSongDifficultyString(ZrDef.eDIFFICULTY eDifficulty) => KvLocalizeManager.Format(eDifficulty switch
    {
        ZrDef.eDIFFICULTY.DEBUT => c_COMMON__SONG_DIFFICULTY_DEBUT,
        ZrDef.eDIFFICULTY.REGULAR => c_COMMON__SONG_DIFFICULTY_REGULAR,
        ZrDef.eDIFFICULTY.PRO => c_COMMON__SONG_DIFFICULTY_PRO,
        _ => c_COMMON__SONG_DIFFICULTY_FREE,
    });

    /// <summary>
    /// Null for any other kind, so callers must expect it.
    /// </summary>
    public static string? GetRecoveryTargetString(eRECOVERY_TYPE eRecoveryType) => eRecoveryType switch
    {
        eRECOVERY_TYPE.STAMINA => KvLocalizeManager.Format(c_COMMON__STAMINA),
        eRECOVERY_TYPE.LP => KvLocalizeManager.Format(c_COMMON__LP),
        _ => null,
    };

    /// <summary>The server's word for a kind of live.</summary>
    public static string GetStringFromLiveType(eLIVE_TYPE eLiveType) => eLiveType switch
    {
        eLIVE_TYPE.ZORVI_LIVE => "zorvi_live",
        eLIVE_TYPE.MARATHON_EVENT => "marathon",
        _ => "main",
    };

    public static Color GetElementTypeTextColor(eCHARATYPE eCharaType) => eCharaType switch
    {
        eCHARATYPE.PHYSICAL => CreateColorFromHtmlString(OutlineColorPhysical),
        eCHARATYPE.MENTAL => CreateColorFromHtmlString(OutlineColorMental),
        eCHARATYPE.INTELLI => CreateColorFromHtmlString(OutlineColorIntelli),
        _ => Color.Clear,
    };

    public static Color GetSongDifficultyTextColor(ZrDef.eDIFFICULTY eDifficulty) => CreateColorFromHtmlString(eDifficulty switch
    {
        ZrDef.eDIFFICULTY.DEBUT => ColorDebut,
        ZrDef.eDIFFICULTY.REGULAR => ColorRegular,
        ZrDef.eDIFFICULTY.PRO => ColorPro,
        _ => ColorBlack,
    });

    public static Color CreateColorFromHtmlString(string pHtmlColor) => Color.Parse(pHtmlColor);
}
