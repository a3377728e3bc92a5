namespace Kv;

/// <summary>Takes its object evenly from the colour it has to another.</summary>
public class ColorController : Component
{
    private float duration, fTimer;
    private bool bBeginLerp;
    private Color colFrom, colTo;
    private Tint tint;

    /// <summary>Begins as a "color" line says. A colour that cannot be read is black.</summary>
    public void ParseExecute(string[] args)
    {
        var line = new Arguments(args);
        duration = line.Float("duration", 1);
        colTo = Color.TryParse(Spell(line.Word("color", "ffffffff")), out var color) ? color : Color.Black;
        tint = new Tint(Object);
        colFrom = tint.Color;
        fTimer = 0;
        bBeginLerp = true;
    }

    /// <summary>Three or four digits stand for pairs of equal ones.</summary>
    private static string Spell(string digits) =>
        "#" + (digits.Length is 3 or 4 ? string.Concat(digits.Select(digit => new string(digit, 2))) : digits);

    public void EndTween(bool bSetToLastFrame)
    {
        if (bBeginLerp && bSetToLastFrame) tint.Color = colTo;
        fTimer = 0;
        bBeginLerp = false;
    }

    protected override void OnFrame()
    {
        if (!bBeginLerp) return;
        if ((fTimer += Time.Delta) >= duration) EndTween(true);
        else tint.Color = Color.Lerp(colFrom, colTo, fTimer / duration);
    }
}
