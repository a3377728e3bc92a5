namespace Troupe.Client;

/// <summary>What the pages of a result do alike.</summary>
public static class KvRhythmResultEffects
{
    private const float c_TRANSITION_DELAY_TIME = 0.3f;

    /// <summary>Shows the effects of a new level from their beginning, with its sound.</summary>
    public static void KickLevelUp(params ReadOnlySpan<SceneObject> pEffects)
    {
        foreach (var effect in pEffects)
        {
            effect.Active = true;
            if (effect.GetBelow<ClipPlayer>() is not { } clips) continue;
            clips.Rewind();
            clips.Play();
        }
        KvUIAudioPlayer.PlaySe(SeCueType.UI_LVUP_001);
    }

    /// <summary>Lets a tap anywhere on the page press its button, which lies under all that can be pressed or scrolled itself.</summary>
    public static void TakeAnyTap(KvButtonFast pOk)
    {
        pOk.Object.PlaceFirst();
        var page = new SceneObject("page", pOk.Object) { Size = 3 * Screen.Size }.Add<Image>();
        page.Color = Color.Clear;
        page.TakesPointer = true;
    }

    /// <summary>Puts the OK button in the skip button's place. It waits a moment, lest a tap meant to skip leave the page.</summary>
    public static void OfferOk(KvButtonFast pSkip, KvButtonFast pOk)
    {
        pSkip.Object.Active = false;
        pOk.Object.Active = true;
        pOk.Enabled = false;
        KvWait.Release(c_TRANSITION_DELAY_TIME, () =>
        {
            if (pOk != null) pOk.Enabled = true;
        });
    }
}
