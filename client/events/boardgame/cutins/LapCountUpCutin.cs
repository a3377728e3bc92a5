namespace Kv.CutinEffect;

/// <summary>Another lap is done. It ends by itself.</summary>
public class LapCountUpCutin : TemplateCutin
{
    /// <summary>How far a count of so many characters is shifted, to stand in the middle together with its word.</summary>
    public class Offset
    {
        public int digit;
        public float value;
    }

    [Set] private SceneObject lapCountRoot;
    [Set] private KvClipAnimation lapCountUpAnimation;
    [Set] private StyledText lapCount, lapCountShadow;
    [Set] private List<Offset> offsets = [];

    public static LapCountUpCutin Create(SceneObject parent, int count)
    {
        var cutin = Instantiate<LapCountUpCutin>(parent, nameof(LapCountUpCutin));
        string text = cutin.lapCount.Content = cutin.lapCountShadow.Content = $"{count}";
        cutin.lapCountRoot.AnchoredPosition += new Vector2(cutin.offsets.Find(offset => offset.digit == text.Length)?.value ?? 0, 0);
        return cutin;
    }

    protected override Task Play(CancellationToken ct)
    {
        Show(lapCountUpAnimation);
        return HideAtEnd(lapCountUpAnimation, ct);
    }
}
