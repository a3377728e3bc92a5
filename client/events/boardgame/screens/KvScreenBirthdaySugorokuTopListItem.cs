/*
 * Shows one board's name, laps, points and next reward, and opens that board on a tap. Initialize
 * must come before SetData, which needs the closing time, and both before a tap, which hands on
 * the store and the map's id. SetData may run again on the same row, as it keeps the icon and
 * thumbnail it has made.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>One board: whose it is, how far the player has come, and the way in while it is open.</summary>
public class KvScreenBirthdaySugorokuTopListItem : Component
{
    [Set] private SceneObject charaIconParent, itemIconParent, endEventTextObj;
    [Set] private KvButtonFast stageButton;
    [Set] private Text stageNameText, lapCountText, currentPointText, nextRewardPointText;
    [Set] private Sprite randomItemSprite;
    [Set] private Material? randomItemMatrial;

    private KvChibiCharaFaceIcon? charaIcon;
    private KvItemThumbnail? itemThumbnail;
    private DataStore dataStore = null!;
    private long endAt;
    private int mapId;

    /// <param name="endAt">The last second in which the boards can be played.</param>
    public void Initialize(DataStore dataStore, long endAt)
    {
        this.dataStore = dataStore;
        this.endAt = endAt;
    }

    public void SetData(SugorokuMap map)
    {
        // The tap handler reads this field only when it runs, so it opens the board that was set
        // last.
        mapId = map.MapId;
        stageNameText.Content = map.Name;
        lapCountText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_LAP_COUNT, map.LapCount);
        currentPointText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_POINT, map.Point);
        nextRewardPointText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_POINT, map.MissingPoints);
        (charaIcon ??= KvChibiCharaFaceIcon.Create(charaIconParent)).LoadChibiChara(map.FindMasterMap().characterId);
        charaIcon.ShowPlainly();
        (itemThumbnail ??= KvItemThumbnail.Load(itemIconParent)).ShowReward(mapId, map.NextReward, randomItemSprite, randomItemMatrial);
        // The end itself still counts as open: with an end of 100 the button is there at 100 and
        // gone at 101.
        endEventTextObj.Active = KvDef.GetCurrentClientTime() > endAt;
        stageButton.Object.Active = !endEventTextObj.Active;
    }

    protected override void OnStarted() => stageButton.OnClickUp(() =>
    {
        // Set before the screen is requested, so that it finds its input.
        KvScreenBirthdaySugoroku.SetInputParameter(new(mapId, dataStore));
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_STAGE);
    });
}
