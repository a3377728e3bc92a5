/*
 * Holds the filter, sort, order and position of lists in statics, so that a screen built anew can
 * start where the player left off. The fields are plain: nothing here checks a range or announces
 * a change.
 */
namespace Troupe.Client;

/// <summary>What lists keep between visits, until the program ends. Each number means what its screen says.</summary>
[KeptForPlayer]
public static class KvParamCache
{
    public static int s_JOBWEEKNUM, s_TOTAL_JOBWEEKNUM;
    public static bool s_PROLOGUEPLAYED;
    public static int s_MUSIC_ID;
    public static ZrDef.eDIFFICULTY s_eDIFFICULTY;

    public static int s_IDOL_LIST_FILTER = 1, s_IDOL_LIST_UNIT_FILTER = 1, s_IDOL_LIST_SORT = 4, s_IDOL_LIST_ORDER = 1;
    public static bool s_IDOL_LIST_SCROLL_TOGGLE;
    public static int s_IDOL_LIST_SINGLE_INDEX, s_IDOL_LIST_2ROW_INDEX;

    public static int s_OUTWORK_FILTER = 1, s_OUTWORK_UNIT_FILTER = 1, s_OUTWORK_SORT = 4, s_OUTWORK_ORDER = 1;

    /// <summary>
    /// The three builders are separate objects, so a choice made in one song selection does not
    /// show in another. They cannot be replaced, only changed in place.
    /// </summary>
    public static KvSongSetFilterBuilder MusicSelectFilterBuilderForZorviProduce { get; } = new();
    public static KvSongSetFilterBuilder MusicSelectFilterBuilderForZorviLive { get; } = new();
    public static KvSongSetFilterBuilder MusicSelectFilterBuilderForEventLive { get; } = new();

    public static int s_FRIEND_LIST_SORT = 1, s_FRIEND_LIST_ORDER;
    public static int s_FRIEND_SELECT_FILTER = 1, s_FRIEND_SELECT_SORT, s_FRIEND_SELECT_ORDER;

    /// <summary>Until the player has asked for an order, the friends have the server's.</summary>
    public static bool s_FRIEND_LIST_SORTED;

    public static int s_ALBUM_FILTER = 1, s_ALBUM_SORT, s_ALBUM_ORDER;
    public static int PresentBoxCategoryFilter = 1, PresentBoxOrder;

    /// <summary>
    /// Forgets the two positions only; filter, sort, order and the scroll toggle stay.
    /// </summary>
    public static void ClearIdolListCached() => s_IDOL_LIST_SINGLE_INDEX = s_IDOL_LIST_2ROW_INDEX = 0;

    public static void ClearAlbumCached()
    {
        // Repeats the starting values of the fields above, so both places must change together.
        s_ALBUM_FILTER = 1;
        s_ALBUM_SORT = 0;
        s_ALBUM_ORDER = 0;
    }

    public static void ClearPresentBoxFilterCache()
    {
        PresentBoxCategoryFilter = 1;
        PresentBoxOrder = 0;
    }
}
