namespace Troupe.Client;

/// <summary>
/// Makes a dialog only as high as its list or text is long, between <see cref="least"/> and the height in its template. What stands
/// above or below that moves along.
/// </summary>
public class KvDialogFitter : Component
{
    private const float c_QUICKNESS = 16, c_AIR_AROUND_TEXT = 90;

    /// <summary>The first one that comes up in the dialog, unless set.</summary>
    [Set] public ScrollView? list;

    /// <summary>Instead of a list.</summary>
    [Set] public Text? text;
    public float least = 330;

    private SceneObject? filled, place;
    private float room, margin, height, spare;

    protected override void OnLateFrame()
    {
        bool isNew = filled is null;
        if (isNew && !Find()) return;
        float length = text is null ? list!.Content?.Size.Y ?? 0 : text.PreferredHeight + c_AIR_AROUND_TEXT;
        float way = Math.Clamp(room - length - margin, 0, height - least) - spare;
        if (way != 0) Lower(isNew || MathF.Abs(way) < 1 ? way : way * (1 - MathF.Exp(-c_QUICKNESS * Time.RealDelta)));
    }

    private bool Find()
    {
        if (text is null && (list ??= GetBelow<ScrollView>()) is null) return false;
        var shown = filled = text?.Object ?? list!.Object;
        // A list that stretches follows the box around it.
        while (filled.AnchorMin.Y != filled.AnchorMax.Y) filled = filled.Parent!;
        for (place = filled; place.Parent != Object; place = place.Parent!) { }
        room = filled.Size.Y;
        margin = filled.Size.Y - shown.Size.Y;
        height = Object.Size.Y;
        return true;
    }

    private void Lower(float step)
    {
        foreach (var child in Object.Children)
        {
            float distance = MiddleOf(child) - MiddleOf(place!);
            if (child.AnchorMin.Y != 0.5f || child.AnchorMax.Y != 0.5f || MathF.Abs(distance) < filled!.Size.Y / 2) continue;
            child.AnchoredPosition -= new Vector2(0, MathF.Sign(distance) * step / 2);
        }
        spare += step;
        Object.Size = Object.Size with { Y = height - spare };
        filled!.Size = filled.Size with { Y = room - spare };
        filled.AnchoredPosition += new Vector2(0, (0.5f - filled.Pivot.Y) * step);
        if (text is null && spare > 0) list!.NormalizedPosition = Vector2.UnitY;
    }

    private static float MiddleOf(SceneObject part) => part.AnchoredPosition.Y + (0.5f - part.Pivot.Y) * part.Size.Y;
}
