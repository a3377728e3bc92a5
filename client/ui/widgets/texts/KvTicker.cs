namespace Troupe.Client;

/// <summary>
/// Lets a one-line text run through its own rectangle without end, or stand still when it fits. It works on the first
/// frame after each change of the mode.
/// </summary>
public class KvTicker : Component
{
    public enum eDirection { LeftToRight = 1, RightToLeft = -1 }

    public enum eTickerMode { Moving, Still, Auto }

    /// <summary>In hundreds of units a second.</summary>
    public float moveSpeed = 10;

    /// <summary>Between the end of the text and its next beginning.</summary>
    public float itemSpace = 50;

    /// <summary>The next text jumps behind the last one wherever it is.</summary>
    public bool isResetPosition;
    [Set] public SceneObject targetObject;
    public eDirection direction = eDirection.LeftToRight;
    public eTickerMode tickerMode;

    private bool mbrIsInit, mbrInitPosCenter;
    private readonly List<SceneObject> mbrTargetRects = [];
    private float mbrEndPosition;

    private int DirectionValue => direction == eDirection.LeftToRight ? 1 : -1;

    private float HalfWidth => GetActualWidth(Object) / 2;

    /// <param name="bInitPosCenter">A text that stands still does so in the middle.</param>
    public void SetTickerMode(eTickerMode eMode, bool bInitPosCenter = false)
    {
        tickerMode = eMode;
        mbrInitPosCenter = bInitPosCenter;
        mbrIsInit = false;
    }

    protected override void OnFrame() => MoveTicker();

    public virtual void Init()
    {
        DestroyAllCloneObjects();
        if (tickerMode == eTickerMode.Auto)
            tickerMode = GetActualWidth(targetObject) > GetActualWidth(Object) ? eTickerMode.Moving : eTickerMode.Still;
        if (tickerMode == eTickerMode.Still && mbrInitPosCenter)
        {
            float toCentre = GetActualWidth(targetObject) * (targetObject.Pivot.X - 0.5f);
            targetObject.LocalPosition = targetObject.LocalPosition with { X = toCentre };
        }
        else targetObject.AnchoredPosition = targetObject.AnchoredPosition with { X = 0 };
        if (tickerMode == eTickerMode.Moving)
        {
            mbrTargetRects.Add(targetObject);
            CloneObjects();
        }
        mbrIsInit = true;
    }

    /// <summary>Only the text itself is left.</summary>
    public void DestroyAllCloneObjects()
    {
        foreach (var copy in mbrTargetRects)
            if (copy != targetObject) DestroyNow(copy);
        mbrTargetRects.Clear();
    }

    /// <summary>Lines up as many copies behind the text as fill the rectangle.</summary>
    public void CloneObjects()
    {
        float width = GetActualWidth(targetObject);
        mbrEndPosition = GetEndPosition();
        if (width <= 0) return;
        var first = targetObject.LocalPosition;
        int count = (int)(GetActualWidth(Object) / width) + 2;
        for (int i = 1; i <= count; i++)
        {
            var copy = targetObject.Copy(targetObject.Parent);
            copy.LocalPosition = first with { X = first.X - DirectionValue * i * (width + itemSpace) };
            mbrTargetRects.Add(copy);
        }
    }

    public static float GetActualWidth(SceneObject rect) => rect.Width * rect.Scale.X;

    public float CalcStartPosition(SceneObject rect) => (GetActualWidth(rect) + itemSpace) * rect.Pivot.X;

    public float CalcEndPosition(SceneObject rect) => (GetActualWidth(rect) + itemSpace) * (1 - rect.Pivot.X);

    /// <summary>Where a text has left the rectangle.</summary>
    public float GetEndPosition()
    {
        float pivot = targetObject.Pivot.X;
        return direction == eDirection.LeftToRight
            ? HalfWidth * (1 - pivot) + CalcStartPosition(targetObject)
            : -(HalfWidth * pivot + CalcEndPosition(targetObject));
    }

    private void MoveTicker()
    {
        if (!mbrIsInit)
        {
            Init();
            return;
        }
        float way = Time.Delta * 100 * moveSpeed * DirectionValue;
        foreach (var rect in mbrTargetRects) rect.LocalPosition += new Vector3(way, 0, 0);
        for (int i = 0; i < mbrTargetRects.Count; i++)
        {
            var rect = mbrTargetRects[i];
            var at = rect.LocalPosition;
            float next = mbrTargetRects[(i + 1) % mbrTargetRects.Count].LocalPosition.X;
            bool isOut = isResetPosition || (next - mbrEndPosition) * DirectionValue > 0;
            if (!isOut || (at.X - next) * DirectionValue <= 0) continue;
            rect.LocalPosition = at with { X = LastPosition() - DirectionValue * (GetActualWidth(rect) + itemSpace) };
            isResetPosition = false;
        }
    }

    /// <summary>Of the text that comes last into the rectangle.</summary>
    private float LastPosition()
    {
        float last = mbrTargetRects[0].LocalPosition.X;
        foreach (var rect in mbrTargetRects)
        {
            float x = rect.LocalPosition.X;
            if ((x - last) * DirectionValue < 0) last = x;
        }
        return last;
    }
}
