/*
 * Lists a jacket, a thumbnail and a background for each song. Each delegate has a SongArt of its
 * own, so the three share no instance.
 */
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Jackets and backgrounds of the songs.</summary>
internal sealed class SongPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var song in Roster.Songs)
        {
            yield return (Pictures.Jacket(song.Id), new SongArt(song).Jacket, 330);
            yield return (Pictures.SongThumbnail(song.Id), new SongArt(song).Thumbnail, 140);
            yield return (Pictures.SongBackground(song.Id), new SongArt(song).Background, 200);
        }
    }
}
