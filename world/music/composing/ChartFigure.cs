using System.Globalization;

namespace Troupe.World.Music;

/// <summary>How a song feels in the hands, as <c>figures.txt</c> tells it.</summary>
/// <param name="Claps">What it is clapped to: an x for each eighth on which its charts lean.</param>
/// <param name="Title">How the syllables of its title are hit, wherever the title is sung.</param>
internal sealed record ChartFigure(string Claps, string Title)
{
    private static readonly Dictionary<int, ChartFigure> All = TextTable.Read("music/figures", f => f).ToDictionary(
        f => int.Parse(f[0], CultureInfo.InvariantCulture), f => new ChartFigure(f[1].Replace(" ", ""), f[2].Replace(" ", "")));

    /// <summary>A song of which nothing is told is clapped as it comes.</summary>
    public static ChartFigure Of(int song) => All.GetValueOrDefault(song) ?? new(".", "");

    /// <param name="step">From the beginning of a passage.</param>
    public bool Leans(int step) => step % 2 == 0 && Claps[step / 2 % Claps.Length] == 'x';

    /// <summary>A "." leaves it to the chart.</summary>
    public char SignOf(int syllable) => syllable < Title.Length ? Title[syllable] : '.';
}
