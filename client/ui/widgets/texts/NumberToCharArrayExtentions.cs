using System.Globalization;

namespace Pexa.StyledText;

/// <summary>Numbers as characters, without a string between.</summary>
public static class NumberToCharArrayExtentions
{
    /// <summary>The number of decimal digits, without a sign.</summary>
    public static int GetDigitsSize(this int self)
    {
        int count = 1;
        while ((self /= 10) != 0) count++;
        return count;
    }

    /// <summary>Writes the decimal form and returns its length, sign included.</summary>
    public static int ToCharsNonAlloc(this int self, char[] output, int start) =>
        self.TryFormat(output.AsSpan(start), out int length, default, CultureInfo.InvariantCulture) ? length
            : throw new ArgumentException($"{self} does not fit {output.Length - start} characters", nameof(output));
}
