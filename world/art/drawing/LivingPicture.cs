using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Figures;
using static Troupe.Client.KvFaces;
using Lips = Troupe.World.Figures.Mouth;

namespace Troupe.World.Art;

/// <summary>
/// Makes pictures of an idol whose eyes blink and whose lips move: her face is drawn again in other guises, and where that differs
/// the picture gets cells, see <see cref="KvFaces"/>.
/// </summary>
/// <param name="subject">Whose voice moves the lips.</param>
internal sealed class LivingPicture(int subject, Look look, Mood mood)
{
    /// <param name="draw">Draws all of it, or just the figure and what lies over her where the guise says so.</param>
    public byte[] WebP(int width, int height, Action<SKCanvas, Guise> draw)
    {
        using var guise = new Guise();
        byte[] picture = Canvas.WebP(width, height, canvas => draw(canvas, guise));
        return AddCells(picture, new SKRectI(0, 0, width, height), guise, draw);
    }

    /// <inheritdoc cref="WebP"/>
    public byte[] Jpeg(int width, int height, Action<SKCanvas, Guise> draw)
    {
        using var guise = new Guise();
        byte[] picture = Canvas.Jpeg(width, height, canvas => draw(canvas, guise));
        return AddCells(picture, new SKRectI(0, 0, width, height), guise, draw);
    }

    /// <summary>A blink, lips that speak, and open eyes where the mood shuts them.</summary>
    private IEnumerable<(Eyes Eyes, eEYES Look, Lips? Lips, eLIPS LipsLook)> Guises()
    {
        // A mouth that is painted open shuts between the words.
        var (first, lips) = Face.HasOpenMouth(look, mood) ? (Lips.Closed, eLIPS.SHUT) : (Lips.E, eLIPS.SMALL);
        yield return (Eyes.Half, eEYES.HALF, first, lips);
        yield return (Eyes.Closed, eEYES.SHUT, Lips.A, eLIPS.WIDE);
        if (mood is Mood.Smile or Mood.Wink) yield return (Eyes.Open, eEYES.OPEN, null, eLIPS.FEELING);
    }

    private byte[] AddCells(byte[] picture, SKRectI whole, Guise guise, Action<SKCanvas, Guise> draw)
    {
        var area = SKRectI.Intersect(SKRectI.Ceiling(guise.Face.MapRect(Face.Features), true), whole);
        if (area.Width <= 0 || area.Height <= 0) return picture;
        guise.IsFaceOnly = true;
        using var painted = Paint(null, null);
        using var old = painted.PeekPixels();
        var before = old.GetPixelSpan<uint>();
        var toFace = guise.Face.Invert();
        var cells = new List<PictureCells.Cell>();
        var patches = new List<Patch>();
        foreach (var (eyes, eyesLook, lips, lipsLook) in Guises())
        {
            using var other = Paint(eyes, lips);
            using var pixels = other.PeekPixels();
            var after = pixels.GetPixelSpan<uint>();
            Patch onEyes = new(area.Size), onLips = new(area.Size);
            for (int i = 0; i < after.Length; i++)
            {
                if (after[i] == before[i]) continue;
                var (y, x) = Math.DivRem(i, area.Width);
                (toFace.SkewY * x + toFace.ScaleY * y + toFace.TransY < Face.LipLine ? onEyes : onLips).Cover(x, y);
            }
            Keep(ePLACE.EYES, (int)eyesLook, onEyes, after);
            Keep(ePLACE.LIPS, (int)lipsLook, onLips, after);
        }
        return patches.Count == 0 ? picture : PictureCells.Append(picture, subject, cells, Patch.Sheet(patches));

        void Keep(ePLACE place, int look, Patch patch, ReadOnlySpan<uint> from)
        {
            if (patch.Area.IsEmpty) return;
            patch.Cut(from);
            patches.Add(patch);
            cells.Add(new((byte)place, (byte)look, (ushort)(area.Left + patch.Area.Left),
                (ushort)(whole.Height - area.Top - patch.Area.Bottom), (ushort)patch.Area.Width, (ushort)patch.Area.Height));
        }

        SKSurface Paint(Eyes? eyes, Lips? lips)
        {
            guise.Eyes = eyes;
            guise.Lips = lips;
            return Canvas.Paint(area.Width, area.Height, canvas =>
            {
                canvas.Translate(-area.Left, -area.Top);
                draw(canvas, guise);
            });
        }
    }
}
