namespace Troupe.Client;

/// <summary>A tear-off calendar of the weeks until the live.</summary>
public class KvCalendarIcon : Component
{
    [Set] public Text textWeekLast, textWeekCurrent;
    [Set] public ClipPlayer animTurn;

    /// <summary>Shows last week's page, until <see cref="Play"/>.</summary>
    public void SetUp(int sRemainingWeeks)
    {
        textWeekLast.ShowPlain(sRemainingWeeks + 1);
        textWeekCurrent.ShowPlain(sRemainingWeeks);
        animTurn.Stop();
        animTurn.Rewind();
        animTurn.ApplyNow();
    }

    public void Play() => animTurn.Play();

    /// <summary>Shows this week's page at once.</summary>
    public void Show(int sRemainingWeeks) => textWeekLast.ShowPlain(sRemainingWeeks);
}
