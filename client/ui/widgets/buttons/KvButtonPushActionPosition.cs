/*
 * Init gathers the drop shadows and shadowed boxes of the button and its two looks, and gives them
 * the configured offset and colour. A press moves the object by that same offset and hides the
 * shadows; a release moves it back and shows them again. The move is relative, so mbrIsPress makes
 * sure that presses and releases alternate.
 */
namespace Troupe.Client;

/// <summary>The button sinks onto the place of its shadow, which vanishes meanwhile.</summary>
public class KvButtonPushActionPosition : KvButtonPushAction
{
    private readonly List<DropShadow> mbrShadowList = [];

    /// <summary>A box casts its shadow itself.</summary>
    private readonly List<Box> mbrBoxList = [];

    protected bool mbrIsPress { get; private set; }

    public override void Init(KvButtonBase pButton)
    {
        SceneObject?[] looks = [pButton.GetSceneObject(), pButton.GetObjectA(), pButton.GetObjectB()];
        // Objects A and B may be the same object, or the button itself; Distinct keeps its shadows
        // from being listed twice.
        foreach (var look in looks.Distinct())
        {
            if (look == null) continue;
            if (look.Get<DropShadow>() is { } shadow)
            {
                shadow.Distance = vector2Param;
                shadow.Color = colorParam;
                mbrShadowList.Add(shadow);
            }
            if (look.Get<Box>() is not { ShadowSize: > 0 } box) continue;
            box.ShadowOffset = vector2Param;
            box.ShadowColor = colorParam;
            mbrBoxList.Add(box);
        }
    }

    public override void OnButtonPressed(SceneObject pTransform) => Press(pTransform, true);

    public override void OnButtonReleased(SceneObject pTransform) => Press(pTransform, false);

    private void Press(SceneObject pTransform, bool isPress)
    {
        // Without this check, with an offset of (0, -3), two presses and one release would leave
        // the button displaced by (0, -3) for good.
        if (mbrIsPress == isPress) return;
        mbrIsPress = isPress;
        pTransform.AnchoredPosition += isPress ? vector2Param : -vector2Param;
        foreach (var shadow in mbrShadowList) shadow.Enabled = !isPress;
        foreach (var box in mbrBoxList) box.ShadowColor = isPress ? Color.Clear : colorParam;
    }
}
