/*
 * Pairs the path of each picture with a function that draws it and a cost. Named yields them one
 * by one from the roster and the house's own lists, and List puts them under "Sprite/"; World
 * calls the functions later, for files that its cache lacks. Paths have to be unique, as World
 * throws when two files share one, and it adds up the costs to decide whether to wait for its
 * turn.
 */
using SkiaSharp;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Art;

/// <summary>Lists every picture of the sample world. Each is drawn for itself, so they may be made side by side.</summary>
public sealed class ArtMaker : IMaker
{
    public string[] RuleFolders => ["art", "cast"];

    public IEnumerable<WorldFile> List() => Named().Select(x => WorldFile.Asset("Sprite/" + x.Path, x.Make, x.Cost));

    /// <summary>
    /// World calls this once the work is over, even if it failed or was cancelled.
    /// </summary>
    public void Release() => Canvas.ForgetPlaces();

    private static IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var card in Roster.Cards)
            for (var costume = 1; costume <= 2; costume++)
            {
                // The costume is handed over at once and not captured: the loop has one variable
                // for both rounds, so a lambda that read it later would see 3.
                var art = new CardArt(card, costume);
                var folder = $"03_Card/{card.Id}/{costume:00}/";
                yield return (folder + "thumbnail.png", art.Thumbnail, 30);
                yield return (folder + "tanzaku.png", art.Strip, 60);
                yield return (folder + "standing.png", art.Standing, 110);
                // From SR up a costume costs 30 + 60 + 110 + 250 = 450, so a card costs 900; below
                // SR it is 200 and 400.
                if (card.Rarity >= Rarity.SR) yield return (folder + "mydesk.png", art.Desk, 250);
            }
        foreach (var idol in Roster.Idols)
        {
            foreach (var (kind, make) in new IdolArt(idol).All())
                yield return ($"99_System/01_UI/01_Idol/01_Character/{idol.Id:000}/Illust/{kind}.png", make, 70);
            yield return (Pictures.LiveCostume(IdolRows.UnitDress(idol)), () => IdolArt.LiveCostume(idol, false), 70);
            yield return (Pictures.LiveCostume(IdolRows.StageDress(idol)), () => IdolArt.LiveCostume(idol, true), 70);
            yield return (Pictures.Present(idol.Id), () => ItemArt.Icon("gift " + idol.Colour.ToRgba()[..6]), 10);
            // Ids are places counted from 1, so Skip leaves only the idols after her and each pair
            // comes once, the lower id first in the path: four idols give 3 + 2 + 1 = 6 pictures.
            foreach (var other in Roster.Idols.Skip(idol.Id))
                yield return ($"images/kizuna/kiz_text_ch{idol.Id:000}ch{other.Id:000}_001_00.png", () => HouseArt.Bond(idol, other), 15);
        }
        foreach (var unit in Roster.Units)
        {
            foreach (var (kind, make) in new UnitArt(unit).All()) yield return ($"Unit/{unit.Id:00}/{kind}.png", make, 200);
            yield return ($"99_System/01_UI/01_Idol/02_Unit/{unit.Id:00}/cake.png", () => UnitArt.Cake(unit), 30);
        }
        foreach (var song in Roster.Songs)
        {
            yield return (Pictures.Jacket(song.Id), new SongArt(song).Jacket, 330);
            yield return (Pictures.SongThumbnail(song.Id), new SongArt(song).Thumbnail, 140);
            yield return (Pictures.SongBackground(song.Id), new SongArt(song).Background, 200);
        }
        var story = Roster.Chapters.SelectMany(x => (Poster[])[Poster.Of(x), .. x.Areas.Select(Poster.Of)]);
        foreach (var poster in Roster.Posters.Concat(story))
            foreach (var (path, make) in new PosterArt(poster).All()) yield return (path, make, 150);
        foreach (var page in RuleArt.All) yield return (Pictures.Rule(page.Name), page.Make, 120);
        foreach (var (path, make) in HouseArt.All()) yield return (path, make, 50);
    }
}
