/*
 * Lists and draws the pictures of the pieces for composed memorials. Named joins idols with the
 * faces in MemorialRows.Faces, drawn by Standing, and adds the things in Piece.All, drawn by
 * PieceArt. Ids come from Piece, as they do for the rows, so picture and row meet under one path.
 */
using Troupe.World.Cast;
using Troupe.World.Tables;
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.World.Art;

/// <summary>All that is placed on a composed memorial: each idol with six faces, and the things around her.</summary>
internal sealed class PiecePictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named() =>
    [
        .. from idol in Roster.Idols
           from x in MemorialRows.Faces
           select (Pictures.Memorial("piece", Piece.OfIdol(idol.Id, x.Face)), (Func<byte[]>)(() => Standing(idol, x.Face)), 25.0),
        .. Piece.All.Select(piece => (Pictures.Memorial("piece", piece.Id), (Func<byte[]>)(() => PieceArt.Make(piece.Motif)), 30.0)),
    ];

    private static byte[] Standing(Idol idol, Expression face) => Canvas.WebP(290, 400, canvas =>
    {
        // The last arm serves Zorvi, and would also take any face newly added to Faces.
        var (mood, pose) = face switch
        {
            Expression.Normal1 => (Mood.Normal, new Chibi.Pose(18, 18)),
            Expression.Normal2 => (Mood.Normal, new Chibi.Pose(18, 128, Head: 6)),
            Expression.Enjoy => (Mood.Smile, new Chibi.Pose(132, 132, 8, 8)),
            Expression.Surprise => (Mood.Surprised, new Chibi.Pose(72, 72, 10, 10, -3)),
            Expression.Wink => (Mood.Wink, new Chibi.Pose(128, 30, 0, 16, -7)),
            _ => (Mood.Sing, new Chibi.Pose(136, 84, 18, 0, 5)),
        };
        // Moved before scaling, so that 145 and 224 count in pixels: the middle across, and 24
        // below the middle down.
        canvas.Translate(145, 224);
        canvas.Scale(1.22f);
        Chibi.Of(idol, face != Expression.Normal2, mood).Draw(canvas, pose);
    });
}
