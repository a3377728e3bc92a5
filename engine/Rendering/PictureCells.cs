using System.Buffers;
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>
/// Small pictures that a picture can lay over places of its own, as shut eyes over open ones. They follow it in the same file, where
/// whoever reads just the picture does not see them, and go to the graphics as a part of it: it is drawn as ever.
/// </summary>
public sealed class PictureCells
{
    /// <summary>One look of one place: where it lies in the picture, in pixels from the lower left.</summary>
    public readonly record struct Cell(byte Place, byte Look, ushort X, ushort Y, ushort Width, ushort Height)
    {
        internal Rect Area => new(X, Y, Width, Height);
    }

    private const uint Mark = 0x6C6C6543;
    private const int CellSize = 10, EndSize = 16;

    /// <summary>What is replaced ends at multiples of this: at whole pixels also of the smaller versions, down to an eighth.</summary>
    internal const int Grid = 8;

    private static List<PictureCells> seen = [], seenBefore = [];

    private readonly Cell[] cells;
    private readonly byte[][] looks;

    /// <summary>What the picture itself has around its cells.</summary>
    private readonly byte[] own;
    private readonly int x, y, width, height;

    /// <summary>By place, the cell that lies there; -1 for none.</summary>
    private readonly int[] shown = [-1, -1];
    private bool isStale;

    /// <summary>The pictures with cells that the last drawing showed.</summary>
    public static IReadOnlyList<PictureCells> InSight => seen;

    /// <summary>A number by which the maker of the picture says whom it shows.</summary>
    public int Subject { get; }

    /// <summary>When it came in sight, on real time. It comes as it was painted.</summary>
    public double Since { get; private set; }

    private PictureCells(int subject, Cell[] cells, Texture sheet, ReadOnlySpan<byte> rows, int stride)
    {
        Subject = subject;
        this.cells = cells;
        x = cells.Min(cell => cell.X) / Grid * Grid;
        y = cells.Min(cell => cell.Y) / Grid * Grid;
        width = Math.Min(stride / 4, (cells.Max(cell => cell.X + cell.Width) + Grid - 1) / Grid * Grid) - x;
        height = Math.Min(rows.Length / stride, (cells.Max(cell => cell.Y + cell.Height) + Grid - 1) / Grid * Grid) - y;
        own = new byte[width * height * 4];
        Copy(rows, stride, x, y, own, width, height);
        looks = new byte[cells.Length][];
        byte[] all = sheet.ReadRows();
        int top = sheet.Height;
        foreach (var (i, cell) in cells.Index())
        {
            looks[i] = new byte[cell.Width * cell.Height * 4];
            Copy(all, sheet.Width * 4, 0, top -= cell.Height, looks[i], cell.Width, cell.Height);
        }
    }

    private static void Copy(ReadOnlySpan<byte> from, int stride, int x, int y, Span<byte> to, int width, int height)
    {
        for (int row = 0; row < height; row++) from.Slice((y + row) * stride + x * 4, width * 4).CopyTo(to[(row * width * 4)..]);
    }

    // ---- the file ----------------------------------------------------------------------------------------

    /// <summary>Puts cells behind a picture's file. Their sheet shows one below the other, each as large as it will be.</summary>
    public static byte[] Append(byte[] picture, int subject, IReadOnlyCollection<Cell> cells, byte[] sheet)
    {
        byte[] end = new byte[cells.Count * CellSize + EndSize];
        foreach (var (i, cell) in cells.Index()) MemoryMarshal.Write(end.AsSpan(i * CellSize), cell);
        var last = end.AsSpan(^EndSize..);
        BinaryPrimitives.WriteInt32LittleEndian(last, subject);
        BinaryPrimitives.WriteInt32LittleEndian(last[4..], cells.Count);
        BinaryPrimitives.WriteInt32LittleEndian(last[8..], sheet.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(last[12..], Mark);
        return [.. picture, .. sheet, .. end];
    }

    /// <summary>Null for a picture without any, and for cells that do not fit it.</summary>
    internal static PictureCells? Read(ReadOnlySpan<byte> file, ReadOnlySpan<byte> rows, int width, int height, string name)
    {
        if (file.Length < EndSize || BinaryPrimitives.ReadUInt32LittleEndian(file[^4..]) != Mark) return null;
        var last = file[^EndSize..];
        long count = BinaryPrimitives.ReadUInt32LittleEndian(last[4..]), length = BinaryPrimitives.ReadUInt32LittleEndian(last[8..]);
        long start = file.Length - EndSize - count * CellSize;
        if (count == 0 || start - length < 0) return null;
        var cells = MemoryMarshal.Cast<byte, Cell>(file[(int)start..^EndSize]).ToArray();
        var sheet = Texture.Decode(file[(int)(start - length)..(int)start].ToArray(), name);
        bool fit = cells.All(cell => cell.Place < 2 && cell.X + cell.Width <= width && cell.Y + cell.Height <= height
            && cell.Width <= sheet.Width) && cells.Sum(cell => cell.Height) <= sheet.Height;
        return fit ? new PictureCells(BinaryPrimitives.ReadInt32LittleEndian(last), cells, sheet, rows, width * 4) : null;
    }

    // ---- what it shows -----------------------------------------------------------------------------------

    /// <summary>Gives a place, 0 or 1, a look. One for which there is no cell is that of the picture.</summary>
    public void Show(int place, int look)
    {
        int cell = Find(place, look);
        if (shown[place] == cell) return;
        shown[place] = cell;
        isStale = true;
        Renderer.Touch();
    }

    /// <summary>The look that lies over a place; null for the picture's own.</summary>
    internal int? LookAt(int place) => shown[place] < 0 ? null : cells[shown[place]].Look;

    public bool Has(int place, int look) => Find(place, look) >= 0;

    private int Find(int place, int look)
    {
        for (int i = 0; i < cells.Length; i++)
            if (cells[i].Place == place && cells[i].Look == look) return i;
        return -1;
    }

    /// <summary>A new drawing begins.</summary>
    internal static void LookAgain()
    {
        (seen, seenBefore) = (seenBefore, seen);
        seen.Clear();
    }

    /// <summary>Brings the graphics' copy up to date, which is bound and has this picture or its cells.</summary>
    internal void Draw(TextureHandle picture, bool hasSmaller)
    {
        if (!seen.Contains(this))
        {
            seen.Add(this);
            if (!seenBefore.Contains(this))
            {
                Since = Time.Real;
                isStale |= shown is not [-1, -1];
                shown.AsSpan().Fill(-1);
            }
        }
        if (!isStale) return;
        isStale = false;
        byte[] room = ArrayPool<byte>.Shared.Rent(own.Length);
        var mixed = room.AsSpan(0, own.Length);
        own.CopyTo(mixed);
        foreach (int cell in shown)
            if (cell >= 0) Lay(cells[cell], looks[cell], mixed);
        picture.Update(x, y, width, height, mixed);
        if (hasSmaller) picture.UpdateSmaller(x, y, width, height, mixed);
        ArrayPool<byte>.Shared.Return(room);
    }

    private void Lay(Cell cell, ReadOnlySpan<byte> look, Span<byte> mixed)
    {
        for (int row = 0; row < cell.Height; row++)
        {
            var to = mixed.Slice(((cell.Y - y + row) * width + cell.X - x) * 4, cell.Width * 4);
            var from = look.Slice(row * cell.Width * 4, cell.Width * 4);
            for (int i = 0; i < from.Length; i += 4)
            {
                int rest = 255 - from[i + 3];
                if (rest == 255) continue;
                for (int part = i; part < i + 4; part++) to[part] = (byte)(from[part] + (to[part] * rest + 127) / 255);
            }
        }
    }
}
