/*
 * Fills the panel of the chosen song. ChangeSong in the ring's part calls ShowSong, which renews
 * everything; a change of play type alone goes to ShowPlayType, which renews only what depends on
 * it. Both need playTypeButtons, so InitWidgets must have run first. The marks gathered here take
 * turns through flashingIcon, which OnFrame drives.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>The panel beside the ring: all about the chosen song.</content>
public partial class KvMusicSelect
{
    private static readonly Vector3 c_MISSION_TARGET_DIFFICULTY_ICON_POS = new(17, 35, 0);

    [Set] public Image imageJacket;
    [Set] public Text textMusicName, textArtist, scoreUpValue, textEventLiveLevel;
    [Set] public KvTicker tickerMusicName;
    [Set] public KvSongRecordView record;
    [Set] public ClipPlayer songChangeAnim;
    [Set] public SceneObject pickUpPanel, campaignPickUpIcon, missionSongIcon, missionDifficultyIcon, newPanel;
    [Set] public SceneObject labelNotDownloadedYet, objLiveLevel;

    private readonly KvFlashingIcon flashingIcon = new(c_MARK_SECONDS);
    /// <summary>
    /// Null until the first locked song is shown; from then on the one veil is kept and switched on
    /// or off.
    /// </summary>
    private KvMusicSelectLockedItem? lockedThumb;

    public void SetHiScoreVisible(bool bVisible) => record.objHiScore.Active = bVisible;

    public void SetEventLiveLevel(int sLevel) => textEventLiveLevel.ShowPlain(sLevel);

    /// <summary>Looks again whether the chosen song's data are on this machine.</summary>
    public void RefreshDownloadState() => labelNotDownloadedYet.Active =
        !KvTutorialManager.IsInTutorial() && GetCurrentSong() is { bIsLocked: false } song && !song.IsAssetExistentInLocal(assetResolver);

    /// <summary>
    /// Runs once, from InitWidgets, so the kind must be set before that. The high score is only
    /// ever hidden here: for other kinds it stays as the owner left it.
    /// </summary>
    private void HidePanelsOfKind()
    {
        objLiveLevel.Active = musicInfoUiType == eMUSICINFO_UI_TYPE.EVENT_LIVE;
        record.objRank.Active = musicInfoUiType == eMUSICINFO_UI_TYPE.ZORVI_LIVE;
        if (objLiveLevel.Active) SetHiScoreVisible(false);
    }

    private void ShowSong(KvSongSet pSongSet)
    {
        ShowPlayType(pSongSet);
        imageJacket.Sprite = pSongSet.pJacketSprite;
        textMusicName.Content = pSongSet.pMaster.title;
        textArtist.Content = pSongSet.pMaster.artist;
        tickerMusicName.SetTickerMode(KvTicker.eTickerMode.Auto);
        // The factor becomes a percentage of bonus: 1.15 gives 15. Rounding is needed because 1.15
        // as a float lies slightly below its value, and a bare cast would show 14.
        scoreUpValue.Content = KvLocalizeManager.Format(c_MUSICSELECT__FORMAT_PICKUP, (int)Math.Round((pSongSet.fScoreEnhance - 1) * 100));
        RefreshDownloadState();
        ShowMissionDifficulty(pSongSet);
        if (pSongSet.bIsLocked) lockedThumb ??= KvMusicSelectLockedItem.LoadLarge(imageJacket.Object);
        lockedThumb?.Object.Active = pSongSet.bIsLocked;
        lockedThumb?.SetConditionText(pSongSet.pMaster.releaseConditionText.Replace("<br>", "\n"));
        songChangeAnim.Rewind();
        songChangeAnim.Play();
    }

    private void ShowPlayType(KvSongSet pSongSet)
    {
        // Null for the music video or a missing chart: then nothing is marked as new and the
        // record shows dashes.
        var chart = pSongSet.FindChart(currentPlayType);
        playTypeButtons.SwitchToggle(pSongSet, currentPlayType);
        newPanel.Active = !pSongSet.bIsLocked && chart is { bIsNew: true };
        record.Show(chart);
        // The campaign mark depends on the play type, so the marks are gathered afresh each time;
        // otherwise those of the previous song or type would stay in the cycle.
        flashingIcon.ClearIcon();
        if (pSongSet.bIsPickup) flashingIcon.AddIcon(pickUpPanel);
        if (pSongSet.IsCampaignTargetPlayType(currentPlayType)) flashingIcon.AddIcon(campaignPickUpIcon);
        if (IsMissionTarget(pSongSet)) flashingIcon.AddIcon(missionSongIcon);
    }

    /// <summary>Flags the button of the difficulty that the song's first such mission asks for.</summary>
    private void ShowMissionDifficulty(KvSongSet pSongSet)
    {
        // A mission with difficulty -1 accepts any chart, so it flags no button, though the song
        // still gets its mission mark.
        var asked = missionList.Find(mission => mission.songId == pSongSet.sSongID && mission.difficulty != -1);
        // Play types compare by value, so one made here matches the one that the button holds.
        var button = asked is null ? null : playTypeButtons.FindButton(KvPlayType.CreateDifficulty((ZrDef.eDIFFICULTY)asked.difficulty));
        missionDifficultyIcon.Active = button != null;
        if (button == null) return;
        missionDifficultyIcon.SetParent(button.Object);
        // Set after the parent, because the position is relative to the button that now carries
        // the icon.
        missionDifficultyIcon.LocalPosition = c_MISSION_TARGET_DIFFICULTY_ICON_POS;
    }
}
