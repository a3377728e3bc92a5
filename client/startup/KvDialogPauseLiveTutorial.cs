namespace Troupe.Client;

/// <summary>The pause of a live that belongs to the tutorial.</summary>
public class KvDialogPauseLiveTutorial : KvDialogPauseLiveExitConfirm
{
    /// <summary>Set before it opens.</summary>
    public static string? pSongTitleStr;
    public static ZrDef.eDIFFICULTY eSongDifficulty;
}
