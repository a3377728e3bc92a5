namespace Troupe.Client;

/// <summary>Counts down to a stage's end in its object's text. At 0:00 it stays, and nothing happens.</summary>
public class KvStageClock : Component
{
    private long endAt;
    private int limitSeconds = -1;

    public bool IsOver => endAt <= KvDef.GetCurrentClientTime();

    public void Show(KvResponseEventStageInfo pStage)
    {
        endAt = pStage.endAt;
        OnFrame();
    }

    protected override void OnFrame()
    {
        int left = (int)Math.Max(endAt - KvDef.GetCurrentClientTime(), 0);
        if (left == limitSeconds) return;
        KvDef.DevideSecondToMinuteAndSeconds(limitSeconds = left, out int minutes, out int seconds);
        Get<Text>()!.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__LIMIT_TILE, minutes, seconds);
    }
}
