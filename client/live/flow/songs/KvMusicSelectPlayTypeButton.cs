namespace Troupe.Client;

/// <summary>Chooses one way of playing a song; it is out of use where the song cannot be played that way.</summary>
public abstract class KvMusicSelectPlayTypeButton : Component
{
    public enum eSTATE { DISABLE, ENABLE_NOT_SELECTED, ENABLE_SELECTED }

    [Set] public KvButtonFast button;

    /// <summary>The look of each state.</summary>
    [Set] public SceneObject[] objsForEachState = [];

    private KvPlayType? mbrPlayType;

    public KvPlayType GetPlayType() => mbrPlayType ??= InitPlayType();

    public void OnClickUp(Action<KvPlayType> callback) => button.OnClickUp(() => callback(GetPlayType()));

    public void SwitchToggle(KvSongSet pSongSet, KvPlayType pChosen)
    {
        var state = !pSongSet.IsPossibleToPlay(GetPlayType()) ? eSTATE.DISABLE
            : pChosen == GetPlayType() ? eSTATE.ENABLE_SELECTED : eSTATE.ENABLE_NOT_SELECTED;
        for (int i = 0; i < objsForEachState.Length; i++) objsForEachState[i].Active = i == (int)state;
        button.Enabled = state != eSTATE.DISABLE && !KvTutorialManager.IsInTutorial();
    }

    protected abstract KvPlayType InitPlayType();
}
