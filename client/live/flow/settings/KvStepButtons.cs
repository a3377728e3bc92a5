namespace Troupe.Client;

/// <summary>Minus and plus: one step for a tap, and a run of steps for as long as one of them is held.</summary>
public class KvStepButtons : Component
{
    private const float c_STEP_SECONDS = 0.02f;

    [Set] public KvButtonFast btnMinus, btnPlus;

    /// <summary>Seconds before a held button runs.</summary>
    public float holdThreshold = 1;

    private int heldWay;
    private float dueSeconds;

    /// <summary>With -1 or 1.</summary>
    public event Action<int>? Stepped;

    protected override void OnStarted()
    {
        foreach (var (button, way) in new[] { (btnMinus, -1), (btnPlus, 1) })
        {
            button.Enabled = true;
            button.OnClickUp(() => Stepped?.Invoke(way));
            button.OnHold(holdThreshold, () => { heldWay = way; dueSeconds = 0; });
        }
    }

    protected override void OnFrame()
    {
        if (!Input.PointerHeld()) heldWay = 0;
        if (heldWay == 0) return;
        for (dueSeconds += Time.Delta; dueSeconds >= c_STEP_SECONDS; dueSeconds -= c_STEP_SECONDS) Stepped?.Invoke(heldWay);
    }
}
