namespace Troupe.Client;

/// <summary>How far the tutorial's player is with the first deck. The pages of the deck editor share it.</summary>
public class KvUnitEditTutorial : Component
{
    public enum eUNIT_EDIT_TUTORIAL { SELECT_DECK_TYPE, SELECT_CENTER_IDOL_POSITION, SELECT_IDOL, AUTO_EDIT }

    [Set] public eUNIT_EDIT_TUTORIAL currentState;

    public static KvUnitEditTutorial? I { get; private set; }

    public void SetCurrentState(eUNIT_EDIT_TUTORIAL state) => currentState = state;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
