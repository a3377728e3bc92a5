/*
 * Treats the play type buttons of one prefab as a unit: KvMusicSelect loads the row, gives it one
 * callback, and has every button updated for each song or play type shown.
 */
namespace Troupe.Client;

/// <summary>The row of difficulties; the agency live's has the music video, too.</summary>
public class KvMusicSelectPlayTypeButtons : Component
{
    [Set] public KvMusicSelectPlayTypeButton[] buttons = [];

    public static KvMusicSelectPlayTypeButtons Load(KvMusicSelect.eMUSICINFO_UI_TYPE eType, SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvMusicSelectPlayTypeButtons>(eType == KvMusicSelect.eMUSICINFO_UI_TYPE.ZORVI_LIVE
            ? "Prefab/PlayTypeButtonsWithMV" : "Prefab/PlayTypeButtonsOnlyDifficulties", pParent)!;

    public void OnClickUp(Action<KvPlayType> callback)
    {
        foreach (var button in buttons) button.OnClickUp(callback);
    }

    public void SwitchToggle(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        foreach (var button in buttons) button.SwitchToggle(pSongSet, pPlayType);
    }

    /// <summary>
    /// Null when the row has no button for that type, such as the music video in a row of
    /// difficulties only.
    /// </summary>
    public KvMusicSelectPlayTypeButton? FindButton(KvPlayType pPlayType) => Array.Find(buttons, x => x.GetPlayType() == pPlayType);
}
