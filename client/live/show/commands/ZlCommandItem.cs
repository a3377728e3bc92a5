using System.Globalization;

namespace Troupe.Client;

/// <summary>An argument of a command; a bare value has an empty key.</summary>
public readonly record struct ZlCommandParameter(string pField, string pValue);

/// <summary>
/// One line of a script. Keys are matched exactly, and of a key that is given twice the later one counts. A value that is not of its kind
/// is a warning and counts as the default. Reading leaves no garbage.
/// </summary>
public class ZlCommandItem(float fTriggerTime, string pCommand, List<ZlCommandParameter> pParams)
{
    /// <summary>The index that stands for "all", and that of a line which names nothing.</summary>
    public const int c_sALL = int.MinValue, c_sNONE = -1;

    /// <summary>A command that is later than this catches up.</summary>
    private const float c_fMIN_ELAPSEDTIME = 0.025f;

    private float fElapsedTime;

    public float fTriggerTime { get; } = fTriggerTime;

    public string pCommand { get; } = pCommand;

    public List<ZlCommandParameter> pParams { get; } = pParams;

    /// <summary>The tween of "duration", "easeInOut" and "easeVal".</summary>
    public ZlTween Tween =>
        new(Number("duration"), Flag("easeInOut"), Number("easeVal", 1), fElapsedTime > c_fMIN_ELAPSEDTIME ? fElapsedTime : 0);

    /// <summary>It names no special dance, or one that the deck can perform.</summary>
    public bool IsForThisDeck =>
        Integer("spGroupId", c_sNONE) is var id && (id == c_sNONE || ZethLiveManager.I?.GetSpecialDanceGroup(id) is { Enabled: true });

    public void ComputeElapsedTime(float fLiveTimeNow) => fElapsedTime = fLiveTimeNow - fTriggerTime;

    public float GetElapsedTime() => fElapsedTime;

    public bool Has(string pKey) => Text(pKey) is not null;

    /// <summary>Of these keys the one that was written last; null for none of them.</summary>
    public string? LastOf(params ReadOnlySpan<string> pKeys)
    {
        for (int i = pParams.Count - 1; i >= 0; i--)
            if (pKeys.Contains(pParams[i].pField)) return pParams[i].pField;
        return null;
    }

    public string? FirstOf(params ReadOnlySpan<string> pKeys)
    {
        foreach (var param in pParams)
            if (pKeys.Contains(param.pField)) return param.pField;
        return null;
    }

    /// <summary>As written; null when it is not given.</summary>
    public string? Text(string? pKey)
    {
        for (int i = pParams.Count - 1; i >= 0; i--)
            if (pParams[i].pField == pKey) return pParams[i].pValue;
        return null;
    }

    /// <summary>Whatever its case.</summary>
    public bool Is(string pKey, string pWord) => pWord.Equals(Text(pKey), StringComparison.OrdinalIgnoreCase);

    public int Integer(string pKey, int sDefault = 0) => Text(pKey) is not { } text ? sDefault
        : int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : Refuse(text, sDefault);

    public float Number(string? pKey, float fDefault = 0) => Text(pKey) is not { } text ? fDefault
        : float.TryParse(text, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value) ? value : Refuse(text, fDefault);

    public bool Flag(string pKey, bool bDefault = false) =>
        Text(pKey) is not { } text ? bDefault : bool.TryParse(text, out bool value) ? value : Refuse(text, bDefault);

    public Vector3 Vector(string pX, string pY, string pZ, Vector3 vDefault = default) =>
        new(Number(pX, vDefault.X), Number(pY, vDefault.Y), Number(pZ, vDefault.Z));

    public Color Color(string? pKey, Color pDefault) => Text(pKey) is { } text ? ColorOf(text, pDefault) : pDefault;

    /// <summary>From a value, or a part of one.</summary>
    public Color ColorOf(ReadOnlySpan<char> pText, Color pDefault) =>
        ZlDef.TryHexStringToColor(pText.Trim(), out var color) ? color : Refuse(pText.ToString(), pDefault);

    /// <summary>What "id" names: <see cref="c_sALL"/>, an index, or <see cref="c_sNONE"/>.</summary>
    public int Target() => Is("id", "all") ? c_sALL : Math.Max(c_sNONE, Integer("id", c_sNONE));

    /// <summary>As <see cref="Target"/>, for the places of the idols, which may be mirrored.</summary>
    public int IdolTarget() => Target() is >= 0 and var slot ? ZlDef.GetCorrectCharaIdForCommand(slot) : Target();

    public void Warn(string pMessage) => Log.Warning(ZlDef.CommandErrorMessage($"{pCommand}: {pMessage}", fTriggerTime));

    private T Refuse<T>(string pText, T pDefault)
    {
        Warn($"'{pText}' cannot be read");
        return pDefault;
    }
}
