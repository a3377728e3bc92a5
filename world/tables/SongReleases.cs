namespace Troupe.World;

/// <summary>The songs that a new player has yet to earn.</summary>
public static class SongReleases
{
    public const int Encore = 18;

    /// <summary>The producer level from which a song can be played.</summary>
    public static int LevelOf(int song) => song == Encore ? 5 : 1;

    public static string Describe(int song) => LevelOf(song) > 1 ? $"プロデューサーLv.{LevelOf(song)}<br>になるか交換所で解放" : "はじめから歌えます";
}
