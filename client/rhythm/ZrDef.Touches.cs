namespace Troupe.Client;

/// <content>Questions about the touches of a frame. No list counts as an empty one.</content>
public static partial class ZrDef
{
    public static bool IsTapEnd(eTAP_INPUT_TYPE eType) => eType is >= eTAP_INPUT_TYPE.END_NORMAL and <= eTAP_INPUT_TYPE.END_FLICK_RIGHT;

    public static bool TapTypeContains(List<ZrTapInputData>? pTaps, eTAP_INPUT_TYPE eType) => TapTypeContainsEx(pTaps, eType, out _);

    /// <summary>Gives the finger of the first touch in that state, or -1.</summary>
    public static bool TapTypeContainsEx(List<ZrTapInputData>? pTaps, eTAP_INPUT_TYPE eType, out int sFingerId)
    {
        for (int i = 0; i < pTaps?.Count; i++)
        {
            if (pTaps[i].eTapInputType != eType) continue;
            sFingerId = pTaps[i].sFingerID;
            return true;
        }
        sFingerId = -1;
        return false;
    }

    public static bool TapTypeContains_OR(List<ZrTapInputData>? pTaps, params ReadOnlySpan<eTAP_INPUT_TYPE> pTypes) =>
        TapTypeContainsEx_OR(pTaps, out _, pTypes);

    /// <summary>Tries the states in their order, and gives the finger of the first touch in the first one found.</summary>
    public static bool TapTypeContainsEx_OR(List<ZrTapInputData>? pTaps, out int sFingerId, params ReadOnlySpan<eTAP_INPUT_TYPE> pTypes)
    {
        foreach (var type in pTypes)
            if (TapTypeContainsEx(pTaps, type, out sFingerId)) return true;
        sFingerId = -1;
        return false;
    }

    public static bool TapTypeHolding(List<ZrTapInputData>? pTaps)
    {
        for (int i = 0; i < pTaps?.Count; i++)
            if (pTaps[i].eTapInputType is >= eTAP_INPUT_TYPE.HOLDING and <= eTAP_INPUT_TYPE.HOLDING_FLICK_RIGHT) return true;
        return false;
    }
}
