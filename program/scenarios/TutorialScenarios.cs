using System.Numerics;
using Troupe.Client;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe;

/// <summary>The first half hour of a new player.</summary>
internal static class TutorialScenarios
{
    public static void Guide(Driver game)
    {
        game.StartInTutorial(UNIT_EDIT);
        KvTutorialManager.I!.ShowTutorialExplanation(1, null);
        game.Wait(1).Picture("Typing").Wait(3).Picture("Line");
    }

    public static void Finger(Driver game)
    {
        game.StartInTutorial(UNIT_EDIT);
        foreach (var (name, way) in new[] { ("Above", Vector3.UnitY), ("Below", -Vector3.UnitY), ("Right", Vector3.UnitX) })
        {
            KvTutorialManager.I!.ShowFocusingPointer(game.Find("btnProduce"), way);
            game.Wait(0.5).Picture(name);
        }
        KvTutorialManager.I!.ShowDragDropAnimation(new(-400, 100, 0), new(-400, -100, 0));
        game.Wait(1.3).Picture("Drag");
    }
}
