using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The banner that tells what a lesson has brought. It stays until the player goes on.</summary>
public class KvScreenSpecialLessonEndUI : Component
{
    private const string c_ANIM_NAME = "SpecialLesson_EndEffect";

    [Set] public KvClipAnimation bannerAnimation;
    [Set] public List<SceneObject> typeLabels = [];
    [Set] public Text beforeText, afterText, additionText;

    /// <summary>After the card's counts have been raised.</summary>
    public void PlayLessonEndEffect(eSP_LESSON_TYPE eType)
    {
        var rules = KvScreenSpecialLesson.I!;
        int after = rules.GetCurrentCardParam(eType);
        int gained = rules.FindLessonMenuList(eType).ElementAtOrDefault(rules.GetTotalLessonedCount(eType) - 1)?.additionalValue ?? 0;
        typeLabels.ShowOnly((int)eType);
        beforeText.ShowPlain(after - gained);
        afterText.ShowPlain(after);
        additionText.Content = $"(+{gained})";
        afterText.Color = additionText.Color = KvScreenSpecialLesson.GetTextColor(eType);
        bannerAnimation.Replay(null, c_ANIM_NAME);
    }

    public void StopLessonEndEffect() => bannerAnimation.Stop();
}
