/*
 * Shows chibi figures in motion, in a crowd, and as icons and magnets. Line is the common base: it
 * opens a blank screen, loads a figure per idol id into a grid and returns the figures in the
 * order of the ids once loading is done. The scenarios then play motions on the returned array and
 * depend on that order.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;

namespace Troupe;

/// <summary>The chibis by themselves, on an empty screen.</summary>
internal static class ChibiScenarios
{
    /// <summary>Every motion side by side, at six moments.</summary>
    public static void Motions(Driver game)
    {
        var motions = Enum.GetValues<eCHIBICHARA_ANIM>();
        // Gives motion 0 idol 1, motion 3 idol 7 and so on. The figures are later indexed by the
        // motion's value, which holds while the enum runs from 0 without gaps.
        var chibis = Line(game.Start(), [.. motions.Select(x => (int)x * 2 + 1)], columns: 7, scale: 0.7f);
        foreach (var motion in motions)
        {
            var label = KvChibiCharaName.Create(chibis[(int)motion].Object, motion.ToString(), false);
            label.Object.LocalPosition = new(0, -26, 0);
            label.Object.Width = 262;
            chibis[(int)motion].Play(motion);
        }
        for (int moment = 1; moment <= 6; moment++) game.Step(5).Picture($"{moment}");
    }

    public static void Everybody(Driver game)
    {
        var chibis = Line(game.Start(), [.. Enumerable.Range(1, 45)], columns: 12, scale: 0.58f);
        // Even places wave and odd ones dance, so neighbours in a row differ.
        foreach (var (i, chibi) in chibis.Index()) chibi.Play(i % 2 == 0 ? eCHIBICHARA_ANIM.WAVEHAND : eCHIBICHARA_ANIM.DANCE_SONG);
    }

    public static void BirthdayIconsAndMagnets(Driver game)
    {
        // Taken from the same moment at which the game starts below, since the tap is expected to
        // bring confetti for her birthday.
        int idol = Calendar.Birthdays(Calendar.Moment("birthday").ToUnixTimeSeconds()).First().Id;
        var chibi = Line(game.Start(at: "birthday"), [idol], columns: 1, scale: 1.3f)[0];
        chibi.OnClickUp(chibi.DisplayName);
        chibi.Play(eCHIBICHARA_ANIM.WAVEHAND_SMILE);
        game.Tap("buttonImage").Expect("confettiParticle").Expect(chibi.GetMasterCharacter().name);

        var screen = KvUIManager.GetCurrentScreen()!.Object;
        Action<KvChibiCharaFaceIcon>[] looks =
            [_ => { }, x => x.SetChibiCharaVisibleAsSilhouette(true), x => x.SetUsingMaskVisible(true),
                x => x.SetSelectedMaskVisible(true)];
        foreach (var (i, look) in looks.Index())
        {
            var icon = KvChibiCharaFaceIcon.Create(i + 1, screen);
            var magnet = KvChibiCharaMagnet.Create(screen);
            look(icon);
            // The four looks stand in rows at 240, 80, -80 and -240, with the icon on the left and
            // the magnet of the same idol on the right.
            icon.Object.LocalPosition = new(-420, 240 - 160 * i, 0);
            magnet.Object.LocalPosition = new(420, 240 - 160 * i, 0);
            magnet.LoadData(i + 1, KvServiceLocator.GetOrCreateInstance().pMasterDataService);
            magnet.SetTransform(magnet.CalcRandomTransform(new(0, 10), new(-12, 12)));
        }
    }

    private static KvChibiChara[] Line(Driver game, int[] idols, int columns, float scale)
    {
        game.Open(KvScreenDef.eSCREENPATHTYPE.BLANK);
        var chibis = new KvChibiChara[idols.Length];
        // The row count is rounded up: 45 idols in 12 columns give (45 + 11) / 12 = 4 rows.
        var cell = Screen.Reference / new Vector2(columns, (idols.Length + columns - 1) / columns);
        foreach (var (i, idol) in idols.Index())
        {
            // Centre of the cell, measured from the middle of the screen. Here y still grows
            // downwards, which is why it is negated for LocalPosition.
            var middle = (new Vector2(i % columns, i / columns) + new Vector2(0.5f)) * cell - Screen.Reference / 2;
            var place = new SceneObject("place", KvUIManager.GetCurrentScreen()!.Object)
            {
                LocalPosition = new(middle.X, -middle.Y - 125 * scale, 0), Scale = new(scale),
            };
            // The callback writes to the slot of its own index, so the order holds even if loads
            // finish out of turn.
            KvChibiChara.Load(place, KvDef.GetMasterCharacterByMasterCharacterId(idol), chibi => chibis[i] = chibi, true, true);
        }
        // Callers use the array at once, so no slot may still be null when it is returned.
        game.Until(() => chibis.All(chibi => chibi is not null));
        return chibis;
    }
}
