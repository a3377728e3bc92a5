namespace Troupe.Client;

/// <summary>What screens ask of a button, whatever its kind. Callbacks add up.</summary>
public interface KvButtonBase
{
    void SetEnabled(bool enabled);

    /// <summary>The object in its role as a rectangle.</summary>
    SceneObject GetRectTransform();

    SceneObject GetSceneObject();

    SceneObject? GetObjectA();

    SceneObject? GetObjectB();

    /// <summary>When pressed.</summary>
    void OnClickDown(Action pCallback);

    /// <summary>When released over the button.</summary>
    void OnClickUp(Action onClickUp);

    /// <summary>Once, after being held for so long.</summary>
    void OnHold(double dSeconds, Action pCallback);

    /// <summary>Shows object A when on, object B when off.</summary>
    void SwitchToggle(bool isOn);
}
