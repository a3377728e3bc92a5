namespace Kv;

/// <summary>The game's own answers: as many copies of one button as are asked for.</summary>
public class CharagekiSelectorDefault : CharagekiSelectorBase
{
    private const string TemplatePath = CommonDef.commonBasePath + "Selector/CharagekiDefaultSelector";
    private const int MostAnswers = 32;

    [Set] public KvButtonFast buttonClone;
    public Vector2 posTopLeft;
    public float padding = 5;

    /// <summary>Buttons in a row; with 0 all stand in one place, with -1 each above the one before.</summary>
    public int amountRowX = 1;

    /// <summary>When set, the answers of a row share it around posTopLeft, and fewer ones are wider.</summary>
    public float rowWidth;

    private readonly List<KvButtonFast> selectButtons = [];

    public static CharagekiSelectorDefault? I { get; private set; }

    public static CharagekiSelectorDefault? Create(int selectionNum)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(selectionNum, MostAnswers);
        var selector = Resources.Load<SceneObject>(TemplatePath)?.Copy().Get<CharagekiSelectorDefault>();
        selector?.Init(selectionNum);
        return selector;
    }

    public static void SetVisibility(bool bShow) => I?.InternalSetVisibility(bShow);

    /// <param name="sId">From 0.</param>
    public static void SetTextInsideButton(int sId, string pText) => I?.SetText(sId, pText);

    public static void EndAndDestroy() => Destroy(I?.Object);

    /// <returns>Its place from 0, or -1.</returns>
    public static int CheckButtonId(KvButtonFast theButton) => I?.selectButtons.IndexOf(theButton) ?? -1;

    private void Init(int selectionNum)
    {
        var first = posTopLeft;
        if (rowWidth > 0)
        {
            float width = (rowWidth + padding) / Math.Clamp(selectionNum, 1, amountRowX) - padding;
            buttonClone.Object.Size = buttonClone.Object.Size with { X = width };
            first.X += (width - rowWidth) / 2;
        }
        var stride = buttonClone.Object.Size + new Vector2(padding);
        for (int i = 0; i < selectionNum; i++)
        {
            var button = Copy(buttonClone, Object);
            var cell = amountRowX == 0 ? Vector2.Zero : new Vector2(i % amountRowX, -(i / amountRowX));
            button.Object.Name = $"BUTTON[{i}]";
            button.Object.Active = true;
            button.Object.AnchoredPosition = first + cell * stride;
            button.OnClickUp(() => Choose(selectButtons.IndexOf(button) + 1));
            button.SetEnabled(true);
            selectButtons.Add(button);
            if (button.Object.FindBelow("Text")?.Get<Text>() is not { } label) continue;
            label.Content = $"select={i + 1}";
            selectTexts.Add(label);
        }
        buttonClone.Object.Active = false;
        SetSelection(0);
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ReferenceEquals(I, this)) I = null;
    }
}
