/*
 * Turns an action's settings into UTF-8 text and back. The format has no field names, so a value
 * is known only by its line, and Import and Export must list the same values in the same order.
 * Both use the invariant culture, so a decimal point stays a point on a machine set to another
 * language.
 */
using System.Globalization;
using System.Text;

namespace Troupe.Client;

/// <summary>The text of an action: its version, then one value on each of 23 lines.</summary>
public static class ZtCharaActionTxt
{
    /// <summary>
    /// Import compares the whole first line with this, and Export writes it. A change to the list
    /// of lines needs a new version here, or older text would be read into the wrong fields.
    /// </summary>
    private const string c_LATEST_VERSION = "v1.0";

    /// <summary>Null for another version.</summary>
    /// <exception cref="FormatException">A line is missing, or is not what belongs there.</exception>
    public static ZtCharaActionParam? Import(byte[] pBytes)
    {
        using var lines = new StreamReader(new MemoryStream(pBytes), Encoding.UTF8);
        // The members of an initializer are evaluated as written, and each call takes the next
        // line, so reordering them changes what is read. Empty input has no first line and gives
        // null too.
        return lines.ReadLine() != c_LATEST_VERSION ? null : new()
        {
            scaleMultiply = Number(), jump_ON = Flag(), jumpHeight = Number(), jumpDuration = Number(), jumpInterTime = Number(),
            bounce_ON = Flag(), bounce_1 = Key(), bounce_2 = Key(), bounce_3 = Key(), bounceInterTime = Number(),
            spin_ON = Flag(), spinDelay = Number(), spinDuration = Number(), spinInterTime = Number(),
        };

        string Line() => lines.ReadLine() ?? throw new FormatException("the action ends too early");
        bool Flag() => bool.Parse(Line());
        float Number() => Parse(Line());
        ZtBounceParam Key() => new() { enabled = Flag(), duration = Number(), bounceScale = Pair(), easeIn = Flag() };
        // Both numbers share one line, as in "1.2,0.8". With fewer than two parts the result is
        // (0, 0), and parts after the second are ignored.
        Vector2 Pair() => Line().Split(',', StringSplitOptions.RemoveEmptyEntries) is [var x, var y, ..]
            ? new(Parse(x), Parse(y)) : default;
        static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    public static byte[] Export(ZtCharaActionParam p)
    {
        object[] values =
        [
            c_LATEST_VERSION, p.scaleMultiply, p.jump_ON, p.jumpHeight, p.jumpDuration, p.jumpInterTime,
            p.bounce_ON, .. Key(p.bounce_1), .. Key(p.bounce_2), .. Key(p.bounce_3), p.bounceInterTime,
            p.spin_ON, p.spinDelay, p.spinDuration, p.spinInterTime,
        ];
        return Encoding.UTF8.GetBytes(string.Concat(values.Select(value => Write(value) + "\n")));

        // Gives four values, which the spread in the list above turns into four lines; the scale
        // is one of them.
        static object[] Key(ZtBounceParam key) =>
            [key.enabled, key.duration, $"{Write(key.bounceScale.X)},{Write(key.bounceScale.Y)}", key.easeIn];
        static string? Write(object value) => Convert.ToString(value, CultureInfo.InvariantCulture);
    }
}
