/*
 * Paints two pictures, an atlas of lamp and audience cells and a band for running light, and
 * supplies the materials and texture coordinates that use them. Files renders both through Png on
 * first use, while the materials refer to them by name alone, so a bundle whose meshes wear them
 * needs these files too. The numbers of Glow tie Atlas, which paints each cell by them, to Uv,
 * which finds it again.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;
using Curve = Troupe.World.Art.Curve;

namespace Troupe.World.Stages;

/// <summary>The cells of <see cref="Glows"/>.</summary>
internal enum Glow { Bulb, Disc, Glint, Haze, Flare, Stick, Arm, Spectator }

/// <summary>The one picture of all lamps and of the audience. Its red takes a colour, its green burns white, its blue hides.</summary>
internal static class Glows
{
    private const string Name = "glows", BandName = "band";
    /// <summary>
    /// The grid has exactly one cell for each member of Glow; a ninth would land in a row below the
    /// picture.
    /// </summary>
    private const int Cell = 192, Columns = 4, Rows = 2;

    private static readonly SKColor Tinted = new(255, 0, 0), Dark = new(0, 0, 255);
    /// <summary>
    /// Painted once, on first use; callers share the same arrays, so none may write into them.
    /// </summary>
    private static readonly Lazy<(string, byte[])[]> Made = new(() => [($"{Name}.png", Atlas()), ($"{BandName}.png", Band())]);

    public static ModelPicture Picture => new(Name) { Filter = TextureFilter.Linear };

    /// <summary>For each bundle that has lamps.</summary>
    public static (string, byte[])[] Files => Made.Value;

    public static ModelMaterial Lamps(SKColor colour) =>
        new ModelMaterial("Lamps").With("_MainTex", Picture).With("_GlobalColor", Mould.ColorOf(colour));

    /// <summary>A line of light with a pulse in it, to be repeated along its length.</summary>
    public static ModelMaterial Running(SKColor colour) => new ModelMaterial("RunningLight").With("_GlobalColor", Mould.ColorOf(colour))
        .With("_MainTex", new ModelPicture(BandName) { Filter = TextureFilter.Linear, Repeats = true });

    /// <summary>
    /// Rows count from the top but v runs upwards, hence the flip. Stick is 5, so column 1 of row
    /// 1: u runs from 0.25 to 0.5, and v from 0 at its foot to 0.5.
    /// </summary>
    public static Vector2 Uv(Glow glow, float u, float v) =>
        new(((int)glow % Columns + u) / Columns, 1 - ((int)glow / Columns + 1 - v) / Rows);

    /// <summary>An opaque picture without loss, from its colours by place, 0 to 1 from the upper left.</summary>
    public static byte[] Png(int width, int height, Func<float, float, Vector3> colourAt, Action<SKCanvas>? draw = null)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        bitmap.Pixels = [.. Enumerable.Range(0, width * height).Select(i =>
        {
            // Taken at pixel centres, so u and v stay below 1 and Atlas never reaches a column or
            // row past the last. Sums above 1 are clamped, since they would not fit the bytes.
            var parts = Vector3.Clamp(colourAt((i % width + 0.5f) / width, (i / width + 0.5f) / height), default, Vector3.One) * 255;
            return new SKColor((byte)(parts.X + 0.5f), (byte)(parts.Y + 0.5f), (byte)(parts.Z + 0.5f));
        })];
        using (var canvas = new SKCanvas(bitmap)) draw?.Invoke(canvas);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    private static float Bell(float away, float width) => MathF.Exp(-away * away / (width * width));

    /// <summary>
    /// A ramp as wide as soft, centred on the edge: with 0.24 and 0.12 it is 1 up to 0.18, a half
    /// at 0.24 and 0 from 0.3.
    /// </summary>
    private static float Within(float away, float edge, float soft) => Math.Clamp((edge - away) / soft + 0.5f, 0, 1);

    private static byte[] Band() => Png(128, 64, (u, v) =>
    {
        // The pulse climbs from 0.5 to about 0.9 at u = 0.94, then drops to 0.5 again at u = 1,
        // where Within is 0, so the repeats join without a seam.
        float away = MathF.Abs(v * 2 - 1), pulse = 0.5f + 0.5f * MathF.Pow(u, 3) * Within(u, 0.97f, 0.06f);
        return new Vector3((0.8f * Bell(away, 0.2f) + 0.5f * (1 - away) * (1 - away)) * pulse,
            0.8f * Bell(away, 0.11f) * pulse * pulse * pulse, 0);
    });

    private static byte[] Atlas() => Png(Cell * Columns, Cell * Rows, (u, v) =>
    {
        var glow = (Glow)((int)(v * Rows) * Columns + (int)(u * Columns));
        float x = MathF.Abs(u * Columns % 1 * 2 - 1), y = MathF.Abs(v * Rows % 1 * 2 - 1), r = MathF.Sqrt(x * x + y * y);
        // Reaches 0 at r = 0.98, just inside the cell, so that linear filtering draws no light
        // from a neighbour.
        float fade = MathF.Max(0, 1 - r * 1.02f), cross = Bell(x, 0.035f) + Bell(y, 0.035f);
        float rod = MathF.Sqrt(x * x + MathF.Pow(MathF.Max(0, y - 0.55f) * 2.2f, 2));
        // Arm and Spectator take the last case and stay black here, because the canvas paints them
        // afterwards.
        var (tinted, white) = glow switch
        {
            Glow.Bulb => (0.62f * fade * fade + 0.6f * Within(r, 0.24f, 0.12f), 0.8f * Within(r, 0.16f, 0.14f)),
            Glow.Disc => (Within(r, 0.86f, 0.14f) * (0.7f + 0.3f * r * r), 0.1f * Within(r, 0.86f, 0.14f)),
            Glow.Glint => (fade * (cross + 0.5f * Bell(r, 0.3f)), fade * fade * cross * 0.8f + Bell(r, 0.09f)),
            Glow.Haze => (fade * fade * (3 - 2 * fade), 0),
            Glow.Flare =>
                (fade * (fade * fade + 0.6f * Bell(y, 0.04f) + 0.3f * Bell(x, 0.03f)), Bell(r, 0.13f) + 0.4f * fade * Bell(y, 0.02f)),
            Glow.Stick => (0.45f * MathF.Pow(MathF.Max(0, 1 - rod), 2) + Within(rod, 0.3f, 0.2f), 0.2f * Within(rod, 0.16f, 0.2f)),
            _ => (0f, 0f),
        };
        return new Vector3(tinted, white, 0);
    }, canvas =>
    {
        var pen = new Pen(canvas);
        // Both stand on the lower edge of a cell 2 across. The arm's quad is a third as wide as it is high.
        pen.At(2.5f * Cell, 1.5f * Cell, 0, Cell / 2f, Cell / 2f, () =>
        {
            pen.Soft(Shapes.Box(-0.42f, -0.82f, 0.84f, 0.8f, 0.3f), Tinted.Fade(0.6f), 0.07f);
            pen.Fill(Shapes.Box(-0.15f, -0.78f, 0.3f, 0.7f, 0.06f), Tinted);
            pen.Soft(Shapes.Box(-0.07f, -0.73f, 0.14f, 0.6f, 0.04f), Tinted.Mix(new SKColor(255, 255, 0), 0.3f), 0.02f);
            // Painted after the stick, whose lower end at -0.08 it overlaps from -0.12 on, so the
            // hand closes over it.
            pen.Fill(Curve.Mirror((0, -0.12f), (0.24f, -0.06f), (0.15f, 0.16f), (0.3f, 0.9f), (0, 0.96f)), new SKColor(70, 0, 255), Dark);
        });
        pen.At(3.5f * Cell, 1.5f * Cell, 0, Cell / 2f, Cell / 2f, () =>
        {
            var body = Curve.Mirror((0, -0.9f), (0.26f, -0.76f), (0.29f, -0.46f), (0.15f, -0.2f, 1), (0.5f, -0.04f), (0.62f, 0.4f),
                (0.62f, 0.97f, 1), (0, 0.97f, 1));
            pen.Fill(body, new SKColor(110, 14, 255), Dark, -0.9f, 0.2f);
            // A dark copy, slightly narrower and 0.05 lower, covers the inside and leaves a thin
            // lit rim on head and shoulders.
            pen.Inside(body, () => pen.At(0, 0.05f, 0, 0.95f, 1, () => pen.Soft(body, Dark, 0.03f)));
        });
    });
}
