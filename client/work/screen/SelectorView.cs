namespace Kv.Work;

/// <summary>What the two choices of a week share: the office behind them, calendar, appeal time, the auto switch and the menu.</summary>
public abstract class SelectorView : Component
{
    [Set] protected WeekCalendarIcon weekCalendarIcon;
    [Set] protected KvAppealTimeWindow appealTimeWindow;
    [Set] protected KvButtonFast autoModeButton, menuButton;

    /// <summary>The week's choice is made, or not open yet: no other counts.</summary>
    protected bool isSelected = true;

    protected IFadeEffect fadeEffect;

    private int autoInputDelayMilliSec;
    private double? shownAt;

    /// <summary>The view has been there long enough for the player to see what auto mode chooses from.</summary>
    protected bool PassAutoInput => Time.Now - shownAt >= autoInputDelayMilliSec / 1000.0;

    public async ValueTask HideAsync(CancellationToken ct)
    {
        shownAt = null;
        await fadeEffect.FadeOutAsync(ct);
        Object.Active = false;
        KvCommonBgManager.I!.HideImageBackground();
    }

    protected void Initialize(AutoModeFlag autoModeFlag, int autoInputDelayMilliSec, IFadeEffect fadeEffect,
                              WorkMenuDialog.Parameter menuDialogParameter, IWorkViewSettings settings)
    {
        this.autoInputDelayMilliSec = autoInputDelayMilliSec;
        this.fadeEffect = fadeEffect;
        weekCalendarIcon.Initialize(settings.GoalName);
        appealTimeWindow.SetAutoDestory(false);
        autoModeFlag.Bind(autoModeButton);
        menuButton.OnClickUp(() =>
        {
            if (!isSelected) WorkMenuDialog.Open(menuDialogParameter, autoModeFlag);
        });
    }

    protected async ValueTask SetSceneAsync(IWorkContext context, CancellationToken ct)
    {
        if (await KvAwait.Answer<Sprite?>(KvDef.GetMypageSprite, ct) is { } office) KvCommonBgManager.I!.ShowImageBackground(office);
        this.PlayWorkBgm();
        weekCalendarIcon.SetRemainWeek(context.Remain);
        appealTimeWindow.HideSelf();
    }

    protected void OpenChoice()
    {
        isSelected = false;
        shownAt = Time.Now;
    }
}
