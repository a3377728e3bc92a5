namespace Troupe.Client;

/// <summary>A smooth curve from the second of four points to the third.</summary>
internal static class ZrCatmullRom
{
    public static Vector3 At(Vector3 vA, Vector3 vB, Vector3 vC, Vector3 vD, float fT)
    {
        Vector3 u = (vC - vA) / 2, v = (vD - vB) / 2;
        return vB + u * fT + (3 * vC - 3 * vB - 2 * u - v) * (fT * fT) + (2 * vB - 2 * vC + u + v) * (fT * fT * fT);
    }

    /// <summary>The curve's direction.</summary>
    public static Vector3 DirectionAt(Vector3 vA, Vector3 vB, Vector3 vC, Vector3 vD, float fT)
    {
        Vector3 u = (vC - vA) / 2, v = (vD - vB) / 2;
        return u + 2 * (3 * vC - 3 * vB - 2 * u - v) * fT + 3 * (2 * vB - 2 * vC + u + v) * (fT * fT);
    }

    /// <summary>The same for one number, with its slopes.</summary>
    public static float Mix(float fFrom, float fTo, float fOut, float fIn, float fT) =>
        fFrom + fOut * fT + (3 * fTo - 3 * fFrom - 2 * fOut - fIn) * (fT * fT) + (2 * fFrom - 2 * fTo + fOut + fIn) * (fT * fT * fT);
}
