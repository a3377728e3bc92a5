/*
 * Lays out the side locks as mirrored control points: s is -1 for one side and 1 for the other,
 * and multiplies each x. The hime cut paints itself at once and queues nothing, so SideLines
 * answers for it separately. The other cuts only queue shapes through Lock, and DrawLocks must
 * follow to paint them and empty the list.
 */
namespace Troupe.World.Art;

internal partial class Hair
{
    /// <summary>Locks before the ears.</summary>
    private void Sides()
    {
        foreach (int s in (int[])[-1, 1])
            switch (look.Sides)
            {
                case "long":
                    Lock(13, -0.12f, (s * 45, -26), (s * 51, 6), (s * 49, 44), (s * 54, 84));
                    Lock(11, 0, (s * 44, -30), (s * 48, 4), (s * 44, 38), (s * 47, 74));
                    break;
                case "hime":
                    Hime(s);
                    break;
                case "curl":
                    Lock(13, -0.1f, (s * 46, -26), (s * 52, 6), (s * 47, 36), (s * 57, 58));
                    Lock(10, 0, (s * 44, -30), (s * 49, 2), (s * 43, 28), (s * 49, 46));
                    break;
                case "short":
                    Lock(12, -0.1f, (s * 46, -28), (s * 52, 2), (s * 47, 38));
                    Lock(9, 0, (s * 45, -28), (s * 48, 2), (s * 42, 28));
                    break;
                default:
                    // At a width of 9 DrawLocks stops after the fill and the edge, so this thin
                    // lock gets no inner strand or shine.
                    Lock(9, 0, (s * 46, -28), (s * 50, 0), (s * 46, 22));
                    break;
            }
    }

    /// <summary>A side lock cut straight at the jaw.</summary>
    private void Hime(int s)
    {
        var path = Curve.Loop((s * 38, -30), (s * 53, -26), (s * 55, 10), (s * 53.5f, 47, 1), (s * 48, 48.5f), (s * 40.5f, 46, 1),
            (s * 41.5f, 10));
        pen.Fill(path, hair, hair.Shade(0.12f));
        pen.Inside(path, () =>
        {
            pen.Brush(ink.Fade(0.5f), 1.3f, (s * 46, -20), (s * 47.5f, 14), (s * 45.5f, 46));
            pen.Brush(hair.Light(0.5f).Fade(0.7f), 2.4f, (s * 50, -14), (s * 51, 4), (s * 50.5f, 20));
        });
        pen.Line(path, ink, 1.3f);
    }
}
