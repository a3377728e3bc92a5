using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>
/// The house around a stage, by size: a playhouse, a concert hall, a dome. Its tiers curve round behind the set, and the first rows stand
/// before the apron, too low to hide a foot.
/// </summary>
internal sealed class Hall(int size)
{
    /// <summary>Of the glow sticks' colours.</summary>
    private const int Slots = 4;

    private const float TierHeight = 2.5f, TierDepth = 2.6f, Around = 2.1f;

    private readonly Random random = new(size);

    private float Radius => size switch { 1 => 9.5f, 2 => 12, _ => 16 };
    private int Tiers => size + 1;

    /// <summary>Of each tier on each side.</summary>
    private int Seats => size switch { 1 => 150, 2 => 240, _ => 330 };

    public IEnumerable<(string, byte[])> Files() =>
    [
        .. Glows.Files, .. Waves.Files(),
        .. ((ModelNode[])[Walls(), HouseLights(), Audience()]).Select(part => ($"{part.Name}.glb", ModelWriter.Write(part))),
    ];

    /// <param name="turn">Radians from straight behind the stage.</param>
    /// <param name="tier">Its whole part is the tier, the rest how far up in it.</param>
    private Vector3 Seat(float turn, float tier)
    {
        float radius = Radius + tier * TierDepth;
        return new Vector3(MathF.Sin(turn) * radius, Deck.Ground + 0.9f + tier * TierHeight, MathF.Cos(turn) * radius);
    }

    private ModelNode Walls()
    {
        SKColor dark = new(10, 8, 26), lit = new(52, 42, 104);
        var walls = new Mould();
        for (int tier = -1; tier < Tiers; tier++)
        {
            // The seats lie in the dark, and the light of the stage catches the front of the next balcony.
            foreach (var (from, to, low, high) in ((float, float, float, float)[])[(0, 0.78f, 0.55f, 0), (0.78f, 1, 0.5f, 1)])
                walls.Sheet(28, 1, (u, v) => Mould.Vertex(Seat((2 * u - 1) * Around, tier + float.Lerp(from, to, v)),
                    dark.Mix(lit, float.Lerp(low, high, v) * (1 - 0.14f * tier) * (tier < 0 ? 0.6f : 1))));
        }
        walls.Sheet(28, 1, (u, v) => Mould.Vertex(Seat((2 * u - 1) * Around, Tiers) + Vector3.UnitY * 14 * v,
            lit.Mix(dark, 0.5f + 0.5f * v)));
        walls.Sheet(2, 2, (u, v) => Mould.Vertex(new Vector3(u - 0.5f, 0, v - 0.5f) * 3 * Radius + Vector3.UnitY * Deck.Ground, dark));
        return walls.Node(StageParts.Hall, new ModelMaterial("SceneryPlain"));
    }

    private ModelNode HouseLights()
    {
        var lamps = new Mould();
        for (int tier = 0; tier <= Tiers; tier++)
        {
            int count = 22 + 7 * size;
            for (int i = -count; i <= count; i++)
                lamps.Lamp(Seat(i * Around / count, tier - 0.1f), 0.5f + 0.1f * size, Glow.Bulb, SKColors.White.Fade(0.8f),
                    new(0.6f, 2.4f, i * 0.7f));
        }
        for (int i = 0; i < 70 * size; i++)
        {
            var at = Seat((2 * random.NextSingle() - 1) * Around, Tiers - 0.1f) + Vector3.UnitY * (1 + 7 * random.NextSingle());
            lamps.Lamp(at, 0.4f + 0.5f * random.NextSingle(), Glow.Glint, SKColors.White, new(0.9f, 1 + i % 5 * 0.4f, i));
        }
        return lamps.Node(StageParts.HouseLights, Glows.Lamps(new SKColor(190, 160, 255)), Order.BehindTheSet);
    }

    private ModelNode Audience()
    {
        var material = Waves.Begin(new ModelMaterial("GlowSticks").With("_MainTex", Glows.Picture));
        var audience = FirstRows().Node(StageParts.Audience, material, Order.FirstRows);
        audience.Components.Add(new XElement(nameof(ZlCyalumeClip), new XAttribute("parameter", Waves.Parameter)));
        // In blocks, since a camera sees few of them at a time; the light show keeps every other one of each.
        for (int block = 0; block < 12; block++)
        {
            var stand = new Mould();
            for (int i = 0; i < Seats * Tiers / 6; i++)
            {
                float turn = (block % 2 * 2 - 1) * float.Lerp(0.2f, 1.6f, (block / 4 + random.NextSingle()) / 3);
                var at = Seat(turn, random.Next(Tiers) + 0.7f * random.NextSingle());
                Sprite(stand, at * new Vector3(0.97f, 1, 0.97f), Glow.Stick, new Vector2(0.17f, 0.34f) * (0.9f + 0.1f * size), 0.1f,
                    Fan(turn / 9, 0.8f));
            }
            audience.Children.Add(stand.Node($"stand{block}", material, Order.BehindTheSet));
            if (block / 2 % 2 == 1) audience.Children[^1].Components.Add(new XElement(nameof(ZlLowSpecHideTarget)));
        }
        return audience;
    }

    /// <summary>Those nearest to the stage first, as the cameras see them from behind.</summary>
    private Mould FirstRows()
    {
        var rows = new Mould();
        for (int row = 0; row < 3 + size; row++)
        {
            for (float x = -7.5f + row % 2 * 0.25f; x < 7.5f; x += 0.42f + 0.2f * random.NextSingle())
            {
                var shoulder = new Vector3(x, -0.52f + 0.085f * row + 0.12f * random.NextSingle(), -2.4f - row * 0.6f + 0.03f * x * x);
                var fan = Fan(x / 90, 0.7f);
                Sprite(rows, shoulder + Vector3.UnitX * (random.Next(2) - 0.5f) * 0.3f, Glow.Arm, new Vector2(0.22f, 0.7f), -0.02f, fan);
                Sprite(rows, shoulder, Glow.Spectator, new Vector2(0.66f, 0.72f), -0.42f, fan with { Z = 0.06f });
            }
        }
        return rows;
    }

    /// <summary>A colour slot, a lateness and a swing.</summary>
    private Vector3 Fan(float late, float swing) =>
        new((float)random.Next(Slots) / Slots, late + 0.07f * random.NextSingle(), swing * (0.7f + 0.5f * random.NextSingle()));

    private void Sprite(Mould mould, Vector3 pivot, Glow glow, Vector2 extent, float lift, Vector3 fan)
    {
        var light = SKColors.White.Fade(0.65f + 0.35f * random.NextSingle());
        mould.Sheet(1, 1, (u, v) => Mould.Vertex(pivot, light, Glows.Uv(glow, u, 0.01f + 0.98f * v)) with
        {
            Outline = new Vector3((u - 0.5f) * extent.X, lift + v * extent.Y, 0),
            Normal = fan,
        });
    }
}
