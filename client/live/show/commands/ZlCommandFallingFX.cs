/*
 * Picks the one key that decides a line and makes the matching call on the falling effect's
 * controller. Nothing is changed until that controller reports through CheckCreate that it is
 * ready. The static readers of position, box, rate, blend and colours are shared with
 * fallingFXCreate, so both commands use the same keys and defaults.
 */
namespace Troupe.Client;

/// <summary>
/// Changes one thing about what falls over the stage: that of the line's last key. The kind of velocity is kept for later lines.
/// </summary>
public class ZlCommandFallingFX() : ZlCommandBase("fallingFX")
{
    private const string c_START_COLOR = "startColor";
    private const int c_sMOST_COLORS = 3;

    private bool m_bFollowsCurve = true;

    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        // Read before the controller is checked, so the kind is kept even if this line changes
        // nothing else.
        if (line.Text("velocity") is { } kind) m_bFollowsCurve = kind == "curve";
        if (live.InternalGetControllerFallingFX() is not { } fall || !fall.CheckCreate()) return;
        switch (Deciding(line))
        {
            // A bare word has the empty key; exactly "play" starts the effect, any other bare word
            // stops it.
            case "" when line.Text("") == "play": fall.Play(); break;
            case "": fall.Stop(); break;
            case "color": fall.TweenColor(line.Color("color", Color.White), line.Tween); break;
            case c_START_COLOR: fall.SetRandomColor(ColorsOf(line)); break;
            case "posX" or "posY" or "posZ": fall.SetPosition(PositionOf(line)); break;
            case "sizeX" or "sizeY" or "sizeZ": fall.SetShapeBox(BoxOf(line)); break;
            // A component alone uses the kept kind: after "velocity=const", a later "vecY=-3" sets
            // the constant velocity (0, -3, 0), and after "velocity=curve" its number is ignored.
            case "velocity" or "vecX" or "vecY" or "vecZ":
                if (m_bFollowsCurve) fall.SetVelocityLifetimeCurve();
                else fall.SetVelocityLifetimeConst(line.Vector("vecX", "vecY", "vecZ"));
                break;
            case "speed": fall.TweenSpeed(line.Number("speed", 1), line.Tween); break;
            case "spawnRate": fall.SetEmmisisonRate(RateOf(line)); break;
            case "itemSize": fall.TweenItemSize(line.Number("itemSize", 1), line.Tween); break;
            case "texId": fall.SetTexture(line.Integer("texId")); break;
            case "blend": fall.SetShader(BlendOf(line)); break;
        }
    }

    /// <summary>
    /// Components left out become 0, so "posX=2" gives (2, 0, 0) and does not keep the old Y and Z.
    /// </summary>
    internal static Vector3 PositionOf(ZlCommandItem line) => line.Vector("posX", "posY", "posZ");

    internal static Vector3 BoxOf(ZlCommandItem line) => line.Vector("sizeX", "sizeY", "sizeZ", new(30, 15, 10));

    internal static float RateOf(ZlCommandItem line) => line.Number("spawnRate", 50);

    internal static ZlEffectControllerFallingFX.eSHADER BlendOf(ZlCommandItem line) => !line.Has("blend") || line.Is("blend", "additive")
        ? ZlEffectControllerFallingFX.eSHADER.ADDITIVE : ZlEffectControllerFallingFX.eSHADER.ALPHABLEND;

    /// <summary>
    /// Takes the first three keys that contain "startColor", in written order, so suffixed keys
    /// count too. An unreadable colour becomes white; with no such key the list is empty.
    /// </summary>
    internal static List<Color> ColorsOf(ZlCommandItem line) =>
        [.. line.pParams.Where(x => x.pField.Contains(c_START_COLOR)).Take(c_sMOST_COLORS)
            .Select(x => line.ColorOf(x.pValue, Color.White))];

    /// <summary>
    /// Finds the last key that counts, or null. Start colours beyond the third do not count: three
    /// of them, then "speed=2", then a fourth still gives "speed".
    /// </summary>
    private static string? Deciding(ZlCommandItem line)
    {
        string? last = null;
        int colors = 0;
        foreach (var (key, _) in line.pParams)
        {
            if (key.Contains(c_START_COLOR) && colors++ < c_sMOST_COLORS) last = c_START_COLOR;
            else if (key is "" or "color" or "posX" or "posY" or "posZ" or "sizeX" or "sizeY" or "sizeZ" or "velocity" or "vecX" or "vecY"
                or "vecZ" or "speed" or "spawnRate" or "itemSize" or "texId" or "blend") last = key;
        }
        return last;
    }
}
