using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>
/// The four lesson buttons of the screen or the dialog: three types, and the one that takes their place when they are done.
/// </summary>
public class KvSpecialLessonButtons : Component
{
    /// <summary>By type; the last two may be the same place.</summary>
    [Set] public SceneObject[] parents = [];

    private KvSpecialLessonButton[] buttons = [];

    public KvSpecialLessonButton this[eSP_LESSON_TYPE eType] => buttons[(int)eType];

    public void Load(Action<eSP_LESSON_TYPE> cbOnPress)
    {
        buttons = [.. parents.Select((parent, i) => KvSpecialLessonButton.LoadLessonButton(parent, (eSP_LESSON_TYPE)i)!)];
        foreach (var (i, button) in buttons.Index()) button.SetOnClickUpCallback(() => cbOnPress((eSP_LESSON_TYPE)i));
    }

    /// <param name="eSelected">NON for none.</param>
    public void Show(eSP_LESSON_TYPE eSelected)
    {
        bool isBeyond = KvScreenSpecialLesson.I!.IsCompletedNormalLesson();
        foreach (var (i, button) in buttons.Index())
        {
            var type = (eSP_LESSON_TYPE)i;
            button.Object.Active = isBeyond == (type == eSP_LESSON_TYPE.LIMITBREAK);
            button.UpdateButtonUi(isBeyond ? eSelected != eSP_LESSON_TYPE.NON : type == eSelected, type);
        }
    }
}
