namespace Kv;

/// <summary>Answers that a drama has laid out by itself, in a template of its own.</summary>
public class CharagekiSelector : CharagekiSelectorBase
{
    public List<KvButtonFast> selectKvButtons = [];

    public static CharagekiSelector? I { get; private set; }

    public static void SetVisibility(bool bShow) => I?.InternalSetVisibility(bShow);

    /// <param name="sId">From 0.</param>
    public static void SetTextInsideButton(int sId, string pText) => I?.SetText(sId, pText);

    public static void EndAndDestroy() => Destroy(I?.Object);

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        foreach (var (index, button) in selectKvButtons.Index())
        {
            button?.OnClickUp(() => Choose(index + 1));
            button?.SetEnabled(true);
        }
        SetSelection(0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ReferenceEquals(I, this)) I = null;
    }
}
