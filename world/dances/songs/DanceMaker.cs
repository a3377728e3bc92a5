/*
 * Turns each song on the roster into two bundles, which are put together only when their delegates
 * are called. For the data, the choreography is filmed into takes, a Director frames shots against
 * them, and takes and shots together become script, dance clips and camera clips. The faces come
 * from choreographies built anew from the same song, so the bundles have only the name prefix and
 * the numbering of places in common.
 */
using System.Numerics;
using System.Text;
using System.Xml.Linq;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Troupe.World.Music;
using Troupe.World.Stages;

namespace Troupe.World.Dances;

/// <summary>Each song's bundles for the 3D show: settings, dances, cameras and script in one, the faces in another.</summary>
internal sealed class DanceMaker : IMaker
{
    public IEnumerable<WorldFile> List()
    {
        foreach (var song in Roster.Songs)
        {
            string name = $"song{song.Id:000}", source = $"{song} {song.Unit} {Decor.Of(song)} {SongText.Source($"songs/{song.Id}")}";
            // The delegate runs later, but song and name belong to this turn of the loop, so each
            // bundle keeps its own.
            yield return WorldFile.OfBundle($"Resources/Live/Data/{name}", () => Bundle.Pack(DataOf(song, name)), 700) with { Source = source };
            yield return WorldFile.OfBundle($"Resources/Live/DataEx/{name}_face", () => Bundle.Pack(FacesOf(song, name))) with { Source = source };
        }
    }

    public void Release() => Art.Canvas.ForgetPlaces();

    /// <summary>A song's whole script.</summary>
    public static Script ScriptOf(Choreography dance, Take[] takes, List<Shot> shots)
    {
        // Both writers add to this one script. The shots must be those the camera clip is made
        // from, or script and picture cut at different times.
        var script = new Script();
        CameraPlot.Write(script, dance, takes, shots);
        new LightPlot(script, dance, shots).Write();
        return script;
    }

    private static IEnumerable<(string, byte[])> FacesOf(Song song, string name)
    {
        // The unit's choreography is built even for a song without a unit; UnitPlaces is then
        // empty and no unit clip follows.
        Choreography dance = new(song), units = new(song, UnitDance.Of(song));
        return Enumerable.Range(0, song.Dancers).Select(place => ($"{name}_face_{place}.clip", ClipFile.Write(dance.Act(place).ToClip())))
            .Concat(UnitPlaces(song).Select(place => ($"{name}_face_unit{place}.clip", ClipFile.Write(units.Act(place).ToClip()))));
    }

    private static IEnumerable<int> UnitPlaces(Song song) => Enumerable.Range(0, song.Unit is null ? 0 : UnitDance.Places);

    private static IEnumerable<(string, byte[])> DataOf(Song song, string name)
    {
        var dance = new Choreography(song);
        var takes = dance.Film();
        // Needs the finished takes, since every wish is framed against them.
        var director = new Director(dance, takes);
        var shots = director.Main();
        var units = new Choreography(song, UnitDance.Of(song));
        // Order counts: the first place is filmed as the left half. Files are named by place, not
        // by order, so places 3 and 4 give _half3 and _half4.
        int[] halves = CameraPlot.HalvesOf(dance);
        return
        [
            Xml($"settings/{name}_settings", SettingsOf(song, name, halves)),
            Xml($"{name}_script", ScriptOf(dance, takes, shots).ToXml()),
            ($"{name}_intro.xml", ShowData.TitleCard(song)),
            .. StageParts.DataOf(Decor.Of(song)),
            .. takes.Select((take, place) => ($"{name}_chmot_{place}.clip", Dance(take, place))),
            .. UnitPlaces(song).Select(place => ($"{name}_chmot_unit{place}.clip", Dance(units.Film(units.Dancers[place]), place))),
            .. Reel.Files($"{name}_camera", Reel.ToClip(shots, takes)),
            .. Reel.Files($"{name}_screen", Reel.ToClip(director.Screen(), takes)),
            .. halves.SelectMany((place, i) => Reel.Files($"{name}_half{place}", Reel.ToClip(director.Half(place, isLeft: i == 0), takes))),
        ];
    }

    /// <summary>
    /// Paths here repeat, without extension, the names DataOf gives its entries; change both
    /// together. Dancers are listed by place, so place 1, in column -1, gets "-0.98,0,0".
    /// </summary>
    private static XElement SettingsOf(Song song, string name, int[] halves) => new(nameof(ZlSettings),
        new XAttribute(nameof(ZlSettings.timelineScriptPath), $"{name}_script"),
        new XAttribute(nameof(ZlSettings.cameraTemplatePath), $"{name}_camera"),
        new XAttribute(nameof(ZlSettings.BackScreen_CamAnimPath), $"{name}_screen"),
        new XAttribute(nameof(ZlSettings.charaFootLBoneName), Skeleton.Left.Foot.Name),
        new XAttribute(nameof(ZlSettings.charaFootRBoneName), Skeleton.Right.Foot.Name),
        new XAttribute(nameof(ZlSettings.charaFacialBoneName), Skeleton.Facial.Name),
        StageParts.Settings(),
        new XElement(nameof(ZlSettings.charaPackList), Enumerable.Range(0, song.Dancers).Select(place => new XElement(nameof(ZlSettingsChara),
            new XAttribute(nameof(ZlSettingsChara.vPos), Numbers(Formation.OriginOf(place)))))),
        new XElement(nameof(ZlSettings.viewSliceCameras), halves.Select(place => new XElement(nameof(ZlSettingsViewSliceCamera),
            new XAttribute(nameof(ZlSettingsViewSliceCamera.cameraTemplateObjPath), $"{name}_half{place}")))),
        new XElement(nameof(ZlSettings.effect_INTRO), new XAttribute(nameof(ZlSettingsIntro.pTemplate2D_Path), $"{name}_intro"),
            new XAttribute(nameof(ZlSettingsIntro.fStartTime), 0.2), new XAttribute(nameof(ZlSettingsIntro.fDuration), 3.4)));

    /// <summary>
    /// Starts from the same origin as vPos in the settings, but at height zero. A unit's clip takes
    /// its origin from the place within the unit.
    /// </summary>
    private static byte[] Dance(Take take, int place) => ClipFile.Write(take.ToClip(Formation.OriginOf(place) with { Y = 0 }));

    /// <summary>
    /// With a decimal comma, -0.98 would fall apart into two numbers.
    /// </summary>
    private static string Numbers(Vector3 place) => FormattableString.Invariant($"{place.X},{place.Y},{place.Z}");

    private static (string, byte[]) Xml(string name, XElement content) => ($"{name}.xml", Encoding.UTF8.GetBytes(content.ToString()));
}
