namespace Troupe;

/// <summary>Each kind of set of the 3D show, from the intro into the first chorus.</summary>
internal static class SetsScenarios
{
    private static readonly double[] Seconds = [4, 12, 28.5, 33];

    public static void Theatre(Driver game) => game.Start().Film(1, Seconds).Picture();

    public static void Street(Driver game) => game.Start().Film(11, Seconds).Picture();

    public static void Dream(Driver game) => game.Start().Film(6, Seconds).Picture();

    public static void Garden(Driver game) => game.Start().Film(9, Seconds).Picture();

    public static void Neon(Driver game) => game.Start().Film(17, Seconds).Picture();

    public static void WinterInTheLightShow(Driver game) => game.Start().Film(8, Seconds, light: true).Picture();
}
