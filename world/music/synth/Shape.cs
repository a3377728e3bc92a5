namespace Troupe.World.Music;

/// <summary>What mouth and throat do to a sound: the pitches that they favour, in hertz, for a voice of middle size.</summary>
internal readonly record struct Shape(double First, double Second, double Third)
{
    public static readonly Shape Lips = new(280, 900, 2350), Teeth = new(290, 1800, 2800), Palate = new(300, 2250, 2900),
        Tongue = new(360, 1500, 2250);

    private static readonly Shape[] Vowels =
        [new(870, 1400, 2850), new(330, 2650, 3350), new(400, 1300, 2650), new(560, 2150, 2950), new(530, 900, 2800), new(290, 1150, 2450)];

    public static Shape Of(Mora mora) => Vowels[(int)mora.Vowel];

    public Shape Toward(Shape other, double part) =>
        new(First + (other.First - First) * part, Second + (other.Second - Second) * part, Third + (other.Third - Third) * part);

    /// <summary>How much it lets through at a pitch. Singers open the mouth further as the tone rises.</summary>
    public double At(double hertz, double size, double tone)
    {
        double first = Math.Max(First * size, tone * 1.45);
        return Peak(hertz, first, 130) * Peak(hertz, Math.Max(Second * size, first + 250), 130) * Peak(hertz, Third * size, 190)
            * Peak(hertz, 4000 * size, 280) * Peak(hertz, 5100 * size, 400);
    }

    private static double Peak(double hertz, double middle, double width)
    {
        double square = middle * middle, rest = square - hertz * hertz, wide = width * hertz;
        return square / Math.Sqrt(rest * rest + wide * wide * 2.2);
    }
}
