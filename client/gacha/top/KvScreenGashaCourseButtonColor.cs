namespace Troupe.Client;

/// <summary>One look of a course's button; the server chooses among them by number.</summary>
public class KvScreenGashaCourseButtonColor
{
    public Color colorText = Color.White;
    public Sprite? spriteBtn;

    public void Apply(KvScreenGashaCourseButton button) => button.SetButtonColor(spriteBtn, colorText);
}
