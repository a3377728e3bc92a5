/*
 * Turns script lines into calls on the floor's effect controller. A line with "type" adds an
 * effect under a new id, gives it its motion and then its shader. Any other line changes existing
 * effects, with -1 passed as the id for all of them. The id reader is shared with the command that
 * moves these effects, so both understand "all" alike.
 */
namespace Troupe.Client;

/// <summary>
/// The effects that circle or spring up on the floor. A line with "type" makes one; of any other the first key decides what changes, in one
/// effect or in all.
/// </summary>
public class ZlCommandCirclingFX() : ZlCommandBase("circlingFX")
{
    internal const int c_sALL_EFFECTS = -1;

    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (live.InternalGetFloorControllerCirclingFX() is not { } floor) return;
        int id = IdOf(line, c_sALL_EFFECTS);
        // With neither key LastOf gives null, which matches no parameter, so the size is 1. With
        // "size=2, itemSize=3" it is 3, although the switch below goes by the first key.
        float size = line.Number(line.LastOf("size", "itemSize"), 1);
        if (line.Has("type"))
        {
            // A new effect needs an id of its own: "all", a missing id and one already in use add
            // nothing. The line ends here either way, so its other keys never alter an existing
            // effect.
            if (id != c_sALL_EFFECTS && !floor.CheckIDExist(id)) Spawn(line, floor, id, size);
            return;
        }
        switch (line.FirstOf("color", "size", "itemSize", "itemRotSpd", "circleSpd", "circleRadius", "fade", "pause"))
        {
            case "color": floor.TweenColor(id, line.Color("color", Color.White), line.Tween); break;
            case "size" or "itemSize": floor.TweenSize(id, size, line.Tween); break;
            case "itemRotSpd": floor.TweenRotateSpeed(id, line.Number("itemRotSpd"), line.Tween); break;
            case "circleSpd": floor.TweenCircleSpeed(id, line.Number("circleSpd"), line.Tween); break;
            case "circleRadius": floor.TweenCircleRange(id, line.Number("circleRadius"), line.Tween); break;
            // Only "in", in any case, fades in; every other value falls to the next case and fades
            // out.
            case "fade" when line.Is("fade", "in"): floor.FadeIn(id, line.Tween); break;
            case "fade": floor.FadeOut(id, line.Tween, line.Flag("onEndDiscard")); break;
            case "pause": floor.SetPause(id, line.Flag("pause")); break;
        }
    }

    /// <summary>
    /// The default covers a missing or unreadable id; circlingFXSetPos passes its last id here to
    /// keep its selection.
    /// </summary>
    internal static int IdOf(ZlCommandItem line, int sDefault) => line.Is("id", "all") ? c_sALL_EFFECTS : line.Integer("id", sDefault);

    private static void Spawn(ZlCommandItem line, ZlFloorControllerCirclingFX floor, int id, float size)
    {
        // The effect is added first because the calls below address it by this id.
        floor.AddEffect(id, line.Integer("texId"), line.Number("itemInitRot"), line.Color("color", Color.White), size,
            line.Number("itemRotSpd"));
        int count = line.Integer("itemNum", 1);
        float turn = line.Number("initCircleRot");
        float speed = line.Number("circleSpd");
        float radius = line.Number("circleRadius");
        if (line.Is("type", "circle")) floor.InitCircleMove(id, count, turn, speed, radius);
        else if (line.Is("type", "circle_sin"))
            floor.InitCircleSinMove(id, count, turn, speed, radius, line.Number("radiusChangeSpd"), line.Number("minRadius"));
        else if (line.Is("type", "random_spawn"))
            floor.InitRandomSpawner(id, line.Number("spawnRate", 10), line.Number("spawnAreaSizeX", 1), line.Number("spawnAreaSizeZ", 1),
                line.Number("itemLifeTime", 1));
        floor.SetShader(id, !line.Has("blend") || line.Is("blend", "additive"));
    }
}
