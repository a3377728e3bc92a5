namespace Troupe.Client;

/// <summary>Lets the button beside it repeat its action while it is held, faster after a second.</summary>
public class KvButtonLongTapAdapter : Component
{
    private const float c_HOLD_START_SECOND = 0.2f, c_HOLD_BOOST_SECOND = 1;
    private const float c_HOLD_EVENT_INTERVAL_DEFAULT = 0.1f, c_HOLD_EVENT_INTERVAL_BOOST = 0.02f;

    private Action? mbrAction;
    private bool mbrLongTap;
    private float elapsedTime, elapsedTimeSinceLongTapStarted;

    /// <summary>The release after a long tap is a click too, so the action then runs once more.</summary>
    public void Initialize(KvButtonBase pButton, Action pAction)
    {
        mbrAction = pAction;
        pButton.OnClickUp(pAction);
        pButton.OnHold(c_HOLD_START_SECOND, () => StartLongTap(0));
    }

    /// <summary>Only the repeating, for a button that has its own answer to a press. Its second counts from the press.</summary>
    public void RepeatWhileHeld(KvButtonBase pButton, Action pAction)
    {
        mbrAction = pAction;
        pButton.OnHold(c_HOLD_START_SECOND, () => StartLongTap(c_HOLD_START_SECOND));
    }

    private void StartLongTap(float held)
    {
        mbrLongTap = true;
        elapsedTime = 0;
        elapsedTimeSinceLongTapStarted = held;
    }

    protected override void OnFrame()
    {
        if (!mbrLongTap) return;
        // Not only the frame of the release: a button that was hidden meanwhile has missed it.
        if (!Input.PointerHeld())
        {
            mbrLongTap = false;
            elapsedTimeSinceLongTapStarted = 0;
            return;
        }
        elapsedTime += Time.Delta;
        elapsedTimeSinceLongTapStarted += Time.Delta;
        bool isBoosted = elapsedTimeSinceLongTapStarted > c_HOLD_BOOST_SECOND;
        if (elapsedTime < (isBoosted ? c_HOLD_EVENT_INTERVAL_BOOST : c_HOLD_EVENT_INTERVAL_DEFAULT)) return;
        mbrAction?.Invoke();
        elapsedTime = 0;
    }
}
