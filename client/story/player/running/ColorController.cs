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
        colTo = Color.TryParse("#" + line.Word("color", "ffffffff"), out var color) ? color : Color.Black;
        tint = new Tint(Object);
        colFrom = tint.Color;
        fTimer = 0;
        bBeginLerp = true;
    }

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
