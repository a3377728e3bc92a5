/*
 * Reads the body type, size, character, song and stage size that an asset's name spells out. The
 * height takes several steps: a letter in the name becomes an enum value, which picks a base
 * height, which is multiplied by the size in the name. Ids fall back to 0 and sizes to 1.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>What the names in the bundles of the 3D show mean. Reading a name never fails.</summary>
public static partial class ZlAssetBundleDef
{
    public enum eSKELETONTYPE { SMALL, THIN, LARGE, XTRA }

    public const string s_pNAME_TXT_OUTRO = "outro_txt_", s_pNAME_TXT_SKILL = "perform_txt_", s_pNAME_TXT_KIZUNA = "kizuna_txt_",
        s_pNAME_MODEL = "prefab", s_pNAME_DANCEMOTION = "chmot", s_pNAME_SEPARATOR = "_", s_pNAME_OPT_CHARA_ATTACHMENT = "att";

    /// <summary>
    /// In the order of eSKELETONTYPE and of the base heights: a letter's index is cast to the enum
    /// and then picks the height, so all three must change together.
    /// </summary>
    private static readonly string[] s_pSKELETONTYPE = ["s", "t", "l", "x"];
    private static readonly float[] s_pHEIGHTBASE_PERSKELETON = [0.749f, 1, 1, 0.9f];

    /// <summary>The first of the letters, in their own order, that the name has between separators; else nothing.</summary>
    public static string GetSkeletonTypeFromName(string pName) => s_pSKELETONTYPE.FirstOrDefault(x => pName.Contains($"_{x}_"), "");

    /// <summary>
    /// An unknown letter has index -1, which is raised to 0 and so counts as SMALL.
    /// </summary>
    public static eSKELETONTYPE SkeletonTypeStringToEnum(string pType) => (eSKELETONTYPE)Math.Max(0, Array.IndexOf(s_pSKELETONTYPE, pType));

    /// <summary>"1p05" is 1.05; 1 without such a part.</summary>
    public static float GetSkeletonSizeFromName(string pName) =>
        float.TryParse(SkeletonSize().Match(pName).Value.Replace('p', '.'), CultureInfo.InvariantCulture, out float size) ? size : 1;

    /// <summary>
    /// "a_x_1p10" gives 0.9 * 1.1 = 0.99; a name with neither part gives 0.749 * 1.
    /// </summary>
    public static float GetHeightSizeFromName(string pName) =>
        s_pHEIGHTBASE_PERSKELETON[(int)SkeletonTypeStringToEnum(GetSkeletonTypeFromName(pName))] * GetSkeletonSizeFromName(pName);

    public static int GetCharaIdFromName(string pName) => NumberOf(CharaId().Match(pName));

    public static int[] GetCharaIdArrayFromName(string pName) => [.. CharaId().Matches(pName).Select(NumberOf)];

    public static int GetSongIdFromName(string pName) => NumberOf(SongId().Match(pName));

    public static string GetStageSizeFromLastSplitInName(string pName) => ZlDef.SeparateString(pName, s_pNAME_SEPARATOR).LastOrDefault("");

    /// <summary>
    /// A failed match has an empty group, which does not parse and gives 0, as do digits too large
    /// for an int.
    /// </summary>
    private static int NumberOf(Match pMatch) => int.TryParse(pMatch.Groups[1].Value, out int number) ? number : 0;

    [GeneratedRegex(@"\d+p\d+")]
    private static partial Regex SkeletonSize();

    [GeneratedRegex(@"ch(\d+)")]
    private static partial Regex CharaId();

    [GeneratedRegex(@"da(\d+)")]
    private static partial Regex SongId();
}
