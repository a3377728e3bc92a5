/*
 * Adds a change of look to the sinking: off while pressed, on when released. Both overrides check
 * mbrIsPress before the base call changes it, so the look switches only when the state does.
 */
namespace Troupe.Client;

/// <summary>The button sinks and shows its other look.</summary>
public class KvButtonPushActionToggleWithPosition : KvButtonPushActionPosition
{
    private KvButtonBase? mbrButton;

    public override void Init(KvButtonBase pButton)
    {
        base.Init(pButton);
        mbrButton = pButton;
    }

    public override void OnButtonPressed(SceneObject pTransform)
    {
        if (mbrIsPress) return;
        base.OnButtonPressed(pTransform);
        mbrButton!.SwitchToggle(false);
    }

    public override void OnButtonReleased(SceneObject pTransform)
    {
        if (!mbrIsPress) return;
        base.OnButtonReleased(pTransform);
        // The look from before the press is not remembered; a release ends in the "on" look.
        mbrButton!.SwitchToggle(true);
    }
}
