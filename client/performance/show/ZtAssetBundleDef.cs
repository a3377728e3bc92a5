using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>What the names in the bundles of the drawn show mean.</summary>
public static partial class ZtAssetBundleDef
{
    public const string c_pKEYNAME_PERFORMANCE = "perform_", c_pKEYNAME_OUTRO = "outro_", c_pKEYNAME_KIZUNA = "kizuna_",
        c_pKEYNAME_INTRO = "intro_", c_pKEYNAME_SETTINGS = "settings";

    /// <summary>The first run of digits, or nothing.</summary>
    public static string ExtractFromFileName_DigitNum(string pName) => DigitNum().Match(pName).Value;

    /// <summary>The number after the first "ch"; 0 without one.</summary>
    public static int ExtractFromFileName_CharaId(string pName) => ZlAssetBundleDef.GetCharaIdFromName(pName);

    /// <summary>Those whose first digits are written as the stage's, else the first ones.</summary>
    public static ZtSettings? DetermineValidSettings(IReadOnlyList<ZtSettings> pSettings, string pAssetBundleName_STAGE)
    {
        string stage = ExtractFromFileName_DigitNum(pAssetBundleName_STAGE);
        return pSettings.FirstOrDefault(x => stage.Length > 0 && ExtractFromFileName_DigitNum(x.name) == stage)
            ?? pSettings.FirstOrDefault();
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex DigitNum();
}
