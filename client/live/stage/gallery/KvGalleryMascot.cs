/*
 * Builds a cat from ellipsoids, writes it as a model file in memory, reads that back and makes it
 * dance. OnCreated runs Make, whose local Ball collects corners and triangles and whose last step,
 * Write, adds the bones; it then looks the bones up by name. OnFrame works out the whole pose from
 * the clock, so no pose depends on the frame before. Bone numbers in Make, the bone order in Write
 * and the names in OnCreated must agree.
 */
namespace Troupe.Client;

/// <summary>
/// A dancing cat made of balls. It comes as a glTF file with bones, like every model, so the gallery shows that these can
/// be read, lit, outlined and bent.
/// </summary>
public class KvGalleryMascot : Component
{
    public float beatsPerMinute = 112;

    private const int c_ROWS = 18, c_COLUMNS = 28;

    /// <summary>Not one bone, but softly from the hips to the chest.</summary>
    private const int c_SPINE = -1;

    private SceneObject mbrBody = null!, mbrChest = null!, mbrHead = null!, mbrLeft = null!, mbrRight = null!;

    protected override void OnCreated()
    {
        var cat = ModelFile.Read(Make(), "cat").Copy(Object);
        // The names are those given in Write. The lookups are not checked, so a renamed bone shows
        // up only as a null reference in OnFrame.
        mbrBody = cat.FindBelow("body")!;
        mbrChest = cat.FindBelow("chest")!;
        mbrHead = cat.FindBelow("head")!;
        mbrLeft = cat.FindBelow("left")!;
        mbrRight = cat.FindBelow("right")!;
    }

    protected override void OnFrame()
    {
        // A full swing to both sides takes two beats, and hop, its absolute value, peaks once a
        // beat. At 112 beats a minute that is about 1.87 hops a second.
        float beat = (float)(Time.Now * beatsPerMinute / 60), swing = MathF.Sin(beat * MathF.PI), hop = MathF.Abs(swing);
        mbrBody.LocalPosition = new Vector3(0, hop * 0.16f, 0);
        // Squash and stretch: on the ground (hop 0) it is 1.06 wide and 0.94 high, at the top (hop
        // 1) 0.98 wide and 1.04 high.
        mbrBody.Scale = new Vector3(1.06f - hop * 0.08f, 0.94f + hop * 0.1f, 1.06f - hop * 0.08f);
        // Turns up to 24 degrees to either side, once there and back in eight beats.
        mbrBody.Angles = new Vector3(0, 24 * MathF.Sin(beat * MathF.PI / 4), 0);
        mbrChest.Angles = new Vector3(0, 0, 9 * swing);
        // The head hangs on the chest, so against the body it leans 9 - 16 = -7 degrees at full
        // swing, opposite to the chest.
        mbrHead.Angles = new Vector3(0, 0, -16 * swing);
        // One arm rises at a time: Max holds this one at -35 while swing is negative, and takes it
        // to -95 at full swing; the other mirrors it.
        mbrLeft.Angles = new Vector3(0, 0, -35 - 60 * MathF.Max(0, swing));
        mbrRight.Angles = new Vector3(0, 0, 35 + 60 * MathF.Max(0, -swing));
    }

    // ---- the file ----------------------------------------------------------------------------------------

    /// <summary>Two units high, looking at the viewer.</summary>
    public static byte[] Make()
    {
        var corners = new List<MeshVertex>();
        var triangles = new List<int>();
        string fur = "#fff7ec", ink = "#2b3150", coral = "#f0718a", teal = "#2fb3bd", sun = "#ffd35a";
        Ball(0, 0.52f, 0, 0.4f, 0.5f, 0.34f, fur, c_SPINE);
        Ball(0, 0.34f, 0, 0.58f, 0.26f, 0.5f, teal, c_SPINE);
        Ball(0, 0.24f, 0, 0.66f, 0.14f, 0.57f, "#bdeeee", c_SPINE);
        Ball(0, 1.36f, 0, 0.62f, 0.52f, 0.54f, fur, 2);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Ball(side * 0.4f, 1.78f, 0, 0.17f, 0.27f, 0.1f, fur, 2);
            Ball(side * 0.4f, 1.78f, 0.06f, 0.1f, 0.19f, 0.07f, coral, 2);
            Ball(side * 0.24f, 1.36f, 0.47f, 0.075f, 0.115f, 0.06f, ink, 2);
            Ball(side * 0.24f + 0.025f, 1.41f, 0.52f, 0.026f, 0.034f, 0.02f, "#ffffff", 2);
            Ball(side * 0.37f, 1.2f, 0.4f, 0.095f, 0.055f, 0.05f, "#ffb9c6", 2);
            Ball(side * 0.11f, 0.9f, 0.33f, 0.12f, 0.08f, 0.07f, sun, 1);
            Ball(side * 0.2f, 0.05f, 0.1f, 0.17f, 0.1f, 0.22f, fur, 0);
            Ball(side * 0.56f, 0.74f, 0.04f, 0.25f, 0.11f, 0.11f, fur, side < 0 ? 3 : 4);
        }
        Ball(0, 0.9f, 0.38f, 0.05f, 0.055f, 0.05f, coral, 1);
        Ball(0, 1.23f, 0.52f, 0.035f, 0.025f, 0.03f, coral, 2);
        Ball(0, 1.9f, 0.08f, 0.13f, 0.13f, 0.13f, sun, 2);
        return Write([.. corners], [.. triangles]);

        // Width, height and depth are measured from the centre, so 0.4 gives a ball 0.8 across.
        // The bone is an index into the list in Write, or c_SPINE.
        void Ball(float x, float y, float z, float width, float height, float depth, string color, int bone)
        {
            int first = corners.Count;
            var shown = Color.Parse(color);
            // The balls are given with z towards the viewer.
            var turned = new Vector3(1, 1, -1);
            // Both loops include their end: the last column repeats the first one's places to
            // close the seam. A ball thus has 19 * 29 = 551 corners.
            for (int row = 0; row <= c_ROWS; row++)
            {
                var (ring, up) = MathF.SinCos(row * MathF.PI / c_ROWS);
                for (int column = 0; column <= c_COLUMNS; column++)
                {
                    var (sin, cos) = MathF.SinCos(column * MathF.Tau / c_COLUMNS);
                    var away = new Vector3(sin * ring, up, cos * ring);
                    var size = new Vector3(width, height, depth);
                    var at = new Vector3(x, y, z) + away * size;
                    // The chest's share grows with height: 0 up to y 0.2, a half at 0.5 and 1 from
                    // 0.8 on.
                    float bent = bone == c_SPINE ? Math.Clamp((at.Y - 0.2f) / 0.6f, 0, 1) : 0;
                    // Dividing by the size, not multiplying, keeps the normal upright on a
                    // stretched ball. It is mirrored in z just as the place is.
                    var normal = Vector3.Normalize(away / size) * turned;
                    // Bones holds one index a byte: the ball's own in the lowest, the chest (1) in
                    // the next. For c_SPINE the lowest is 0, the body. Any other ball has bent 0,
                    // so the chest's entry has no share.
                    corners.Add(new MeshVertex(at * turned, normal, default)
                    {
                        Color = MeshVertex.Pack(shown), Bones = (uint)Math.Max(bone, 0) | 1 << 8, Shares = new(1 - bent, bent, 0, 0),
                        Outline = normal, Ink = MeshVertex.Pack(shown * new Color(0.55f, 0.42f, 0.5f)),
                    });
                    // The last row and column have no neighbour beyond them, so they give corners
                    // but no triangles.
                    if (row == c_ROWS || column == c_COLUMNS) continue;
                    // b is the corner one row further on in the same column; the two triangles
                    // fill the square between a and b + 1.
                    int a = first + row * (c_COLUMNS + 1) + column, b = a + c_COLUMNS + 1;
                    triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
                }
            }
        }
    }

    private static byte[] Write(MeshVertex[] corners, int[] triangles)
    {
        var cat = new ModelNode("cat");
        var body = cat.Add("body");
        // Places count from the parent: the head's joint is at 0.55 + 0.4 = 0.95, the arms' at
        // 0.75. OnFrame moves the body alone and only turns the others, so these offsets stay.
        var chest = body.Add("chest", new Vector3(0, 0.55f, 0));
        var head = chest.Add("head", new Vector3(0, 0.4f, 0));
        ModelNode left = chest.Add("left", new Vector3(-0.36f, 0.2f, 0)), right = chest.Add("right", new Vector3(0.36f, 0.2f, 0));
        // The order of the bones gives the numbers used in Make: body 0, chest 1, head 2, left 3,
        // right 4.
        cat.Parts.Add(new ModelPart(corners, triangles, new ModelMaterial("Figure")) { Bones = [body, chest, head, left, right] });
        return ModelWriter.Write(cat);
    }
}
