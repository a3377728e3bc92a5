namespace Troupe.Client;

/// <summary>How a button yields under the finger.</summary>
public abstract class KvButtonPushAction
{
    public enum eButtonPushAction { NONE, SCALE, POSITION, TOGGLE_WITH_POSITION }

    public float floatParam;
    public Vector2 vector2Param;
    public Color colorParam = Color.Black;

    /// <summary>Takes the button's look at rest; the parameters are set before.</summary>
    public abstract void Init(KvButtonBase pButton);

    public abstract void OnButtonPressed(SceneObject pTransform);

    public abstract void OnButtonReleased(SceneObject pTransform);

    /// <summary>Made for a button, whose look at rest it takes.</summary>
    public static KvButtonPushAction Create(eButtonPushAction eAction, KvButtonBase pButton, float fScaleOnPressed,
        Vector2 vShadowDistance, Color shadowColor)
    {
        var action = Create(eAction);
        action.floatParam = fScaleOnPressed;
        action.vector2Param = vShadowDistance;
        action.colorParam = shadowColor;
        action.Init(pButton);
        return action;
    }

    public static KvButtonPushAction Create(eButtonPushAction eAction) => eAction switch
    {
        eButtonPushAction.SCALE => new KvButtonPushActionScale(),
        eButtonPushAction.POSITION => new KvButtonPushActionPosition(),
        eButtonPushAction.TOGGLE_WITH_POSITION => new KvButtonPushActionToggleWithPosition(),
        _ => new KvButtonPushActionNone(),
    };
}
