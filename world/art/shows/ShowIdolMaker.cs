using Troupe.Client;
using Troupe.World.Cast;
using static Troupe.Client.ZtAssetBundleDef;

namespace Troupe.World.Art;

/// <summary>The idols of the drawn show: a bundle for each of her two dresses, with her sheet and her actions.</summary>
internal sealed class ShowIdolMaker : IMaker
{
    public IEnumerable<WorldFile> List() =>
        from idol in Roster.Idols
        from dress in Enumerable.Range(1, 2)
        select WorldFile.OfBundle($"Resources/LiveVer2D/Chara/ch{idol.Id:000}_{dress:00}", () => Pack(idol, isUnitDress: dress == 1), 120);

    private static byte[] Pack(Idol idol, bool isUnitDress)
    {
        var look = Look.Of(idol);
        var outfit = Outfit.Stage(look, grand: !isUnitDress);
        // How much spring she has, and a little of her own within her temper.
        float verve = 0.02f * (idol.Id % 5) + idol.Temper switch
        {
            Temper.Lively => 1.3f,
            Temper.Sunny or Temper.Mischievous => 1.1f,
            Temper.Cool or Temper.Proud => 0.85f,
            _ => 0.65f,
        };
        bool twirls = idol.Temper is Temper.Mischievous or Temper.Cool or Temper.Proud or Temper.Dreamy;
        (string Name, ZtCharaActionParam Action)[] actions =
        [
            (c_pKEYNAME_PERFORMANCE + 0, Leap(1.2f, 0.2f * verve, 0.5f / verve, twirls)),
            (c_pKEYNAME_PERFORMANCE + 1, Leap(1.3f, 0.3f * verve, 0.3f, true)),
            (c_pKEYNAME_OUTRO + 0, Leap(1.1f, 0.05f, 0.9f, false)),
            (c_pKEYNAME_OUTRO + 1, Leap(1.2f, 0.16f * verve, 0.5f, false)),
            (c_pKEYNAME_OUTRO + 2, Leap(1.3f, 0.26f * verve, 0.3f, true)),
            // The same for everybody, so that any two jump as one.
            (c_pKEYNAME_KIZUNA + 0, Leap(1.2f, 0.18f, 0.4f, false)),
        ];
        return Bundle.Pack(
            [("sheet.png", new PuppetArt(look, outfit).Sheet()),
                .. actions.Select(x => (x.Name + ".txt", ZtCharaActionTxt.Export(x.Action)))]);
    }

    /// <summary>She stretches in the air, gives at the landing, and may twirl at the top of every second jump.</summary>
    private static ZtCharaActionParam Leap(float size, float height, float rest, bool twirls)
    {
        float air = 0.3f + height, give = 0.05f + height * 0.3f, cycle = air + rest, twirl = air * 0.7f, delay = cycle + air * 0.15f;
        return new()
        {
            scaleMultiply = size, jumpHeight = height, jumpDuration = air, jumpInterTime = rest,
            bounce_1 = new() { bounceScale = new(1 + give, 1 - give), duration = air },
            bounce_2 = new() { bounceScale = new(1 - give / 2, 1 + give / 2), duration = 0.08f },
            bounce_3 = new() { bounceScale = new(1 + give / 2, 1 - give / 2), duration = rest - 0.08f, easeIn = true },
            spin_ON = twirls, spinDelay = delay, spinDuration = twirl, spinInterTime = 2 * cycle - delay - twirl,
        };
    }
}
