namespace Troupe.Client;

/// <summary>A number in its object's text that a clip counts up, so that it stays in step when the clip jumps.</summary>
public class KvStageNumber : Component
{
    public int Value
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>How much of the value is shown, from 0 to 1.</summary>
    [Set]
    public float Share
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
        }
    } = 1;

    private void Show() => Get<Text>()?.ShowNumber((int)Math.Round((double)Value * Share));
}
