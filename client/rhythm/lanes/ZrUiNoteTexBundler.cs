namespace Troupe.Client;

/// <summary>
/// The pictures of one look of the notes: tap, up, down, left, right, held, double, triple, held double, double up,
/// left and right.
/// </summary>
public class ZrUiNoteTexBundler
{
    public List<Sprite> noteTexList = [];
}
