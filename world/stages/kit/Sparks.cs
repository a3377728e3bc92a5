/*
 * Builds the particle node of a stage from a song's Decor, and the pictures its particles are
 * drawn with. Part writes the systems as XML text filled in with the set's colours and bar length,
 * and Item wraps those that are switched under a StageParticles id. Pictures and materials meet
 * only by name: "_MainTex=paper" goes with "paper.png", so a rename has to be made in both places.
 */
using System.Xml.Linq;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stages;

/// <summary>The particles of a set; see <see cref="StageParticles"/>.</summary>
internal static class Sparks
{
    /// <summary>
    /// Clear at both ends and white between, so a mote fades in and out instead of popping.
    /// </summary>
    private const string Fading = """usesColorOverLife="true" colorOverLife="#ffffff00 #ffffff #ffffff #ffffff00" """;

    public static IEnumerable<(string, byte[])> Pictures =>
        [("mote.png", Motifs.Mote()), ("spark.png", Motifs.Picture(Motifs.Of("glint"))), ("paper.png", Motifs.Picture(Paper))];

    /// <summary>
    /// Centred on the origin, since 1.8 from -0.9 ends at 0.9 and 1.1 from -0.55 at 0.55.
    /// </summary>
    public static SkiaSharp.SKPath Paper => Shapes.Box(-0.9f, -0.55f, 1.8f, 1.1f, 0.08f);

    public static ModelNode Part(Decor decor)
    {
        string key = decor.Key.ToRgba();
        string second = decor.Second.ToRgba();
        string trim = decor.Trim.ToRgba();
        var part = new ModelNode(StageParts.Particles);
        // Texts with numbers in them go through FormattableString.Invariant, because a culture
        // with a decimal comma would turn the place "3.6,0.2" into "3,6,0.2". The cannons mirror
        // by side: -1 stands at x -3.6 with a sideways pull of 0.5, and 1 at 3.6 with -0.5, so
        // both drift towards the middle.
        part.Components.AddRange(
        [
            Item(StageParticles.Motes, true, $"""
                <SpaceParticles name="air" at="0,1.5" z="1.7" rate="9" life="5,8" ahead="8" shapeBox="10,2.6,1.2" startSize="0.04,0.15"
                                startSpeed="0.03,0.12" shapeAngle="50" startColor="#{key[..6]}70,#{trim[..6]}90" {Fading}>
                  <MeshView material="Additive _MainTex=mote"/>
                </SpaceParticles>
                """),
            Item(StageParticles.Fountains, false, [.. from x in (float[])[-4.4f, -2.6f, 2.6f, 4.4f] select FormattableString.Invariant($"""
                <SpaceParticles name="fountain" at="{x},0" z="{Flat.Bent(x, 0, 1.9f).Z}" rate="70" life="0.7,1.15" startSize="0.07,0.2"
                                startSpeed="4,6.4" shapeAngle="7" gravity="0,-5.5,0" startColor="#ffc060,#fff4d8"
                                usesSizeOverLife="true" sizeOverLife="1 1 0.8 0">
                  <MeshView material="Additive _MainTex=spark"/>
                </SpaceParticles>
                """)]),
            Item(StageParticles.Cannons, false, [.. from side in (int[])[-1, 1] select FormattableString.Invariant($"""
                <SpaceParticles name="cannon" at="{side * 3.6},0.2" z="0.4" loop="false" rate="0" burst="170" life="3,5.5"
                                startSize="0.06,0.12" startSpeed="5,13" shapeAngle="30" gravity="{-side * 0.5},-1.7,0" drag="2" tumble="1.6"
                                usesSpin="true" spin="-4,4" startColor="#{key},#{second}"
                                usesSizeOverLife="true" sizeOverLife="1 1 1 1 1 0">
                  <MeshView material="AlphaBlend _MainTex=paper"/>
                </SpaceParticles>
                """)]),
            // It begins by itself after the first two bars, wherever the show is taken up.
            XElement.Parse(FormattableString.Invariant($"""
                <SpaceParticles name="glitter" at="0,2.4" z="2.2" startDelay="{2 * decor.Bar}" rate="16" life="0.7,1.4" shapeBox="10,3.6,1"
                                startSize="0.08,0.24" startColor="#{trim},#ffffff" usesSizeOverLife="true" sizeOverLife="0 1 0">
                  <MeshView material="Additive _MainTex=spark"/>
                  <{nameof(ZlParticleStartHack)}/>
                </SpaceParticles>
                """)),
        ]);
        return part;
    }

    /// <summary>
    /// Writes the id twice, as the enum's name and as its number. The systems come as separate
    /// strings because XElement.Parse takes a single root element and throws on two.
    /// </summary>
    private static XElement Item(StageParticles id, bool shows, params string[] systems) => new(nameof(ZlParticleControlCollectItem),
        new XAttribute("name", id), new XAttribute("id", (int)id), new XAttribute("playOnAwake", shows), systems.Select(XElement.Parse));
}
