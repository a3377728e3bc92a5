/*
 * Paints the texture sheets of a face when the object is made, and keeps them encoded. Sheet draws
 * the bare skin one time and copies it under every eye or mouth cell, while brows are drawn with
 * no skin beneath. EachCell places the cells, and Grid.At gives the matching texture coordinates
 * for a mesh.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;
using static Troupe.World.Figures.Expression;

namespace Troupe.World.Figures;

/// <summary>The pictures of a face: a cell for each of its <see cref="Figures.Eyes"/>, mouths and brows.</summary>
internal sealed class FaceSheets(Look look)
{
    /// <summary>Cells from the top left, each showing the same area of the drawn face.</summary>
    public sealed record Grid(SKRect Area, int Width, int Height)
    {
        /// <summary>A point of the face in the first cell, well within its edges.</summary>
        public Vector2 At(float x, float y) => new(
            Math.Clamp((x - Area.Left) / Area.Width, 0.015f, 0.985f) / Columns,
            1 - Math.Clamp((y - Area.Top) / Area.Height, 0.015f, 0.985f) / Rows);
    }

    /// <summary>
    /// Eyes and Mouth both have 5.12 pixels to a unit. Their areas overlap from y = 25 to 33, so
    /// the head's cut at 29 lies inside both.
    /// </summary>
    public static readonly Grid Eyes = new(new(-50, -42, 50, 33), 512, 384);
    public static readonly Grid Mouth = new(new(-50, 25, 50, 53.125f), 512, 144);
    public static readonly Grid Brows = new(new(-38, -30, 38, -8), 256, 80);

    public byte[] EyeSheet { get; } = Sheet(look, Eyes, (face, cell) => face.DrawEyes((Eyes)cell));
    public byte[] MouthSheet { get; } = Sheet(look, Mouth, (face, cell) => face.DrawMouth((Mouth)cell));

    /// <summary>
    /// Only the top row of cells is drawn, but the sheet is Rows high because Grid.At divides by
    /// Rows for any grid.
    /// </summary>
    public byte[] BrowSheet { get; } = Canvas.WebP(Brows.Width * Columns, Brows.Height * Rows, canvas =>
        EachCell(canvas, Brows, Columns, cell => new Face(new Pen(canvas), look, Mood.Normal).DrawBrows((Brows)cell)));

    private static byte[] Sheet(Look look, Grid grid, Action<Face, int> draw)
    {
        static SKSurface Surface(int width, int height) =>
            SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var one = Surface(grid.Width, grid.Height);
        EachCell(one.Canvas, grid, 1, _ =>
        {
            var pen = new Pen(one.Canvas);
            var face = new Face(pen, look, Mood.Normal);
            face.DrawBareSkin();
            new Hair(pen, look).DrawFringeShadow(face.Shadow);
        });
        using var skin = one.Snapshot();
        using var all = Surface(grid.Width * Columns, grid.Height * Rows);
        EachCell(all.Canvas, grid, Columns * Rows, cell =>
        {
            // The area fills the cell under the current transform, so the skin lands pixel for
            // pixel.
            all.Canvas.DrawImage(skin, grid.Area, SKSamplingOptions.Default);
            draw(new Face(new Pen(all.Canvas), look, Mood.Normal), cell);
        });
        return Swatches.Encode(all);
    }

    private static void EachCell(SKCanvas canvas, Grid grid, int count, Action<int> draw)
    {
        for (int cell = 0; cell < count; cell++)
        {
            canvas.Save();
            canvas.Translate(cell % Columns * grid.Width, cell / Columns * grid.Height);
            // The clip is in pixels and has to be set before the scale. A point then has the
            // area's corner taken off, is scaled, and is moved to its cell.
            canvas.ClipRect(new SKRect(0, 0, grid.Width, grid.Height));
            canvas.Scale(grid.Width / grid.Area.Width, grid.Height / grid.Area.Height);
            canvas.Translate(-grid.Area.Left, -grid.Area.Top);
            draw(cell);
            canvas.Restore();
        }
    }
}
