/*
 * Builds the bundles from which the screens play chibi animations. List pairs bundle names with
 * functions that pack them; Figure and Shadow each turn the keys from Motions into clips, and
 * Model wraps the clips and the drawn parts in XML. Both read the same keys, so a shadow keeps
 * time with its figure.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml.Linq;
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The moving chibis of the screens: for each idol a bundle with her sheet and her clips, and one for all shadows.</summary>
internal sealed class ChibiMaker : IMaker
{
    public IEnumerable<WorldFile> List() =>
    [
        .. Roster.Idols.Select(x => WorldFile.OfBundle(string.Format(KvChibiChara.c_ASSET_BUNDLE_FORMAT, x.Id), () => Figure(x), 120)),
        WorldFile.OfBundle(KvChibiCharaShadow.c_ASSETBUNDLE_NAME, Shadow),
    ];

    private static byte[] Figure(Idol idol)
    {
        var look = Look.Of(idol);
        const float Height = KvChibiSheet.c_HEIGHT;
        byte[] model = Model(Enum.GetValues<eCHIBICHARA_ANIM>().Select(x => Clip(KvChibiChara.GetClipName(idol.Id, x), x, FigureTracks)),
            $"""<KvChibiPuppet name="figure" sheet="sheet" pivot="0.5,0" size="{Height},{Height}"/>""",
            $"""<Use template="Chibi/Signs" name="Effect" color="#{idol.Colour.ToRgba()}"/>""");
        return Bundle.Pack(
        [
            (string.Format(KvChibiChara.c_MAIN_TEMPLATE_FORMAT, idol.Id) + ".xml", model),
            ("sheet.png", new PuppetArt(look, Outfit.Stage(look)).Sheet()),
        ]);
    }

    private static byte[] Shadow()
    {
        // The shadow follows the pose sideways and shrinks with its height: at Y 118 the scale is
        // 1 - 118 / 220, about 0.464. A Y of 220 would bring it to zero.
        var clips = KvChibiCharaShadow.s_SUPPORTED_CHIBICHARA_ANIMS.Select(x => Clip(KvChibiCharaShadow.GetClipName(x), x, keys =>
        [
            Track("", "position.x", keys, key => Write(key.Pose.X)), Track("", "scale", keys, key => Write(1 - key.Pose.Y / 220)),
        ]));
        byte[] model = Model(clips, """<Image name="shade" sprite="Chibi/Shadow" at="0,3" size="124,36"/>""");
        return Bundle.Pack([(KvChibiCharaShadow.c_MAIN_TEMPLATE_NAME + ".xml", model)]);
    }

    /// <summary>
    /// Each child is parsed as XML, so it must be a well-formed element with a single root. The
    /// clips sit in the player on "root", which the animation refers to as "#root".
    /// </summary>
    private static byte[] Model(IEnumerable<XElement> clips, params string[] children) => Encoding.UTF8.GetBytes(new XElement("Object",
        XElement.Parse("""<KvClipAnimation objAnim="#root"/>"""),
        new XElement("Object", new XAttribute("name", "root"), new XElement("Canvas"),
            new XElement("ClipPlayer", new XAttribute("playsAutomatically", false), clips), children.Select(XElement.Parse))).ToString());

    /// <summary>
    /// The last key's time is the clip's length, so a motion needs at least one key and its keys in
    /// order of time.
    /// </summary>
    private static XElement Clip(string name, eCHIBICHARA_ANIM motion, Func<Motions.Key[], IEnumerable<XElement>> tracks)
    {
        var keys = Motions.Of(motion);
        return new("Clip", new XAttribute("name", name), new XAttribute("length", Write(keys[^1].Time)), tracks(keys));
    }

    /// <summary>Every clip sets everything, so that nothing is left over from the one before.</summary>
    private static IEnumerable<XElement> FigureTracks(Motions.Key[] keys)
    {
        XElement Of(string member, Func<KvChibiPose, string> value) =>
            Track("figure", $"{nameof(KvChibiPuppet)}.{member}", keys, key => value(key.Pose));
        // Each sign has its own on and off track. A key with an empty Sign matches none and
        // switches all of them off, so a sign that should stay must be repeated on the next key.
        return
        [
            Of(nameof(KvChibiPuppet.body), x => Write(x.body)), Of(nameof(KvChibiPuppet.limbs), x => Write(x.limbs)),
            Of(nameof(KvChibiPuppet.head), x => Write(x.head)), Of(nameof(KvChibiPuppet.eyes), x => $"{x.eyes}"),
            Of(nameof(KvChibiPuppet.mouth), x => $"{x.mouth}"), Of(nameof(KvChibiPuppet.hasMic), x => $"{x.hasMic}"),
            .. Motions.Signs.Select(sign => Track($"Effect/{sign}", "active", keys, key => $"{key.Sign == sign}")),
        ];
    }

    private static XElement Track(string path, string property, Motions.Key[] keys, Func<Motions.Key, string> value)
    {
        // A value that stays the same through the clip needs only its first key, which still sets
        // it when the clip starts.
        var needed = keys.DistinctBy(value).Count() > 1 ? keys : keys[..1];
        return new("Track", new XAttribute("path", path), new XAttribute("property", property),
            new XAttribute("keys", string.Join("; ", needed.Select(key => $"{Write(key.Time)} {value(key)} {key.Ease}"))));
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal mark; a comma would be mistaken for the one
    /// between the parts of a vector.
    /// </summary>
    private static string Write(double number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    private static string Write(Vector4 v) => $"{Write(v.X)},{Write(v.Y)},{Write(v.Z)},{Write(v.W)}";
}
