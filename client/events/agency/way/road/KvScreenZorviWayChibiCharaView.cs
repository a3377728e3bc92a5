namespace Troupe.Client;

/// <summary>An idol on her step. Until she is scouted only a balloon stands there, saying what it takes.</summary>
public sealed class KvScreenZorviWayChibiCharaView : KvScreenZorviWayChibiCharaViewBase
{
    private const string c_SHOW_ACHIVEMENT_ICON_ANIM_NAME = "Zizera_top_pickup",
        c_LOOP_ACHIVEMENT_ICON_ANIM_NAME = "Zizera_top_pickup_roop";

    [Set] public ClipPlayer? jumpAnim;
    [Set] public KvClipAnimation achievementAnim;

    /// <summary>A tap on the waiting reward is as good as one on its idol.</summary>
    [Set] public KvButtonFast sign;
    [Set] public Text? firstMissionConditionText;

    protected override void OnCreated() => achievementAnim.Object.Active = false;

    public void PlayRootJumpAnim() => jumpAnim?.Play();

    /// <summary>The sign that a reward waits.</summary>
    public void SetActiveAchivementIcon(bool bIsActive)
    {
        if (achievementAnim.Object.Active == bIsActive) return;
        achievementAnim.Object.Active = bIsActive;
        if (!bIsActive) return;
        achievementAnim.Play(() => achievementAnim.Play(null, c_LOOP_ACHIVEMENT_ICON_ANIM_NAME), c_SHOW_ACHIVEMENT_ICON_ANIM_NAME);
    }

    public void SetActiveFirestMissionCondition(bool bIsActive) => firstMissionConditionText?.Object.Parent!.Active = bIsActive;

    public void SetTextFirestMissionCondition(string pCondition) => firstMissionConditionText?.Content = pCondition;

    public override void DisplayName()
    {
        if (chibiCharaParent.Active) base.DisplayName();
    }
}
