/*
 * Fills the start banner with the colour, icon and title of a lesson type and replays its clip,
 * whose end runs the callback that leads on to the training.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The banner that announces a lesson.</summary>
public class KvScreenSpecialLessonStartUI : Component
{
    private const string c_ANIM_NAME = "SpecialLesson_Start";

    [Set] public KvClipAnimation bannerAnimation;
    [Set] public Graphic band;
    [Set] public Text typeText;
    [Set] public Image lessonIcon;
    [Set] public Sprite[] iconSprites = [];

    public void PlayLessonStartEffet(eSP_LESSON_TYPE eType, Action cbEffectCompleted)
    {
        band.Color = lessonIcon.Color = KvScreenSpecialLesson.GetTextColor(eType);
        // The type's value is the index, so the sprites must stand in the enum's order.
        lessonIcon.Sprite = iconSprites[(int)eType];
        typeText.Content = KvScreenSpecialLesson.GetLessonTitle(eType);
        bannerAnimation.Replay(cbEffectCompleted, c_ANIM_NAME);
    }

    /// <summary>Its callback does not run.</summary>
    public void StopEffect()
    {
        bannerAnimation.Reset();
        bannerAnimation.Stop();
    }
}
