namespace Pexa.StyledText;

/// <summary>Shows numbers that change each frame and allocates nothing for it.</summary>
public static class StyledTextNonAllocUtil
{
    private const int LongestNumber = 11;

    private static char[] _chars = new char[20];

    /// <summary>Shows a number with its unit, if it has one.</summary>
    public static void SetCharNonAlloc(this Troupe.Engine.StyledText text, int number, string? unit = null)
    {
        int unitLength = unit?.Length ?? 0;
        Expand(LongestNumber + unitLength);
        int digits = number.ToCharsNonAlloc(_chars, 0);
        unit?.CopyTo(0, _chars, digits, unitLength);
        text.SetCharacters(_chars, 0, digits + unitLength);
    }

    /// <summary>Makes room for so many characters.</summary>
    public static void Expand(int size)
    {
        if (_chars.Length >= size) return;
        _chars = new char[size];
        Log.Plain($"Expand chars container => {size}");
    }
}
