using System.Globalization;

namespace Troupe.Client;

/// <summary>One named tunable of the game.</summary>
public class KvMasterConst : KvMasterData
{
    public enum eVALUE_TYPE { INT, FLOAT, STRING }

    public string key = "", value = "";
    public int valueType, version;

    public eVALUE_TYPE GetValueTypeEnum() => (eVALUE_TYPE)valueType;

    /// <summary>-1 when the value is no whole number.</summary>
    public int GetValueToInt() =>
        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : -1;

    /// <summary>0 when the value is no number.</summary>
    public float GetValueToFloat() =>
        float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
