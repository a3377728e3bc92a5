/*
 * Shows one special mission with its reward and, if there is one, the song it releases. The opener
 * leaves the mission in a handover before requesting the dialog. OnCreated takes it, looks up the
 * rewards and starts loading the song's pictures; OnStarted fills the texts and switches from
 * those fields.
 */
namespace Troupe.Client;

/// <summary>A special mission, and the song that it releases.</summary>
public class KvDialogWorkGroupProduceSpMission : Component
{
    private static readonly KvHandover<KvMasterMainQuestConditionMission> s_mission = new();

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public KvDialogProduceMissionItem missionItem;
    [Set] public SceneObject songArea, songReleaseImage, songReleasedImage;
    [Set] public Image songBgImage, songJacketImage;
    [Set] public Text songNameText, artistListText;

    private KvMasterMainQuestConditionMission mbrMission;
    private KvMainQuestMissionRewardSet mbrRewardSet;
    private KvMasterSong? mbrRewardSong;

    public static void SetMissionData(KvMasterMainQuestConditionMission mission) => s_mission.Leave(mission);

    protected override void OnCreated()
    {
        mbrMission = s_mission.Take();
        mbrRewardSet = KvDef.CreateMainQuestMissionRewardSet(mbrMission);
        // A reward set without a song looks up id 0; an id that the table lacks gives null.
        mbrRewardSong = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(mbrRewardSet.rewardSong?.itemId ?? 0);
        if (mbrRewardSong is not { } song) return;
        // The pictures load one after the other: the jacket's callback requests the background,
        // and the background's callback ends the loading.
        KvLoadingManager.SetLoadingProcessOnAwake(() => song.GetSpriteJacket(songJacketImage.Expect(false, () =>
            KvSpriteManager.RequestSprite(song.backgroundImagePath, songBgImage.Expect(false, KvLoadingManager.EndLoading),
                nameof(KvDialogWorkGroupProduceSpMission)))));
    }

    protected override void OnStarted()
    {
        bool isCleared = KvDialogWorkGroupProduceMission.IsCleared(mbrMission);
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        missionItem.SetMissionData(mbrMission, mbrRewardSet.rewardItem, isCleared);
        songArea.Active = mbrRewardSong is not null;
        // The two pictures are opposites, so one of them is active whether or not the mission is
        // cleared.
        songReleaseImage.Active = !isCleared;
        songReleasedImage.Active = isCleared;
        songNameText.Content = mbrRewardSong?.title ?? "";
        artistListText.Content = mbrRewardSong?.GetFormattedAdditionalDescription() ?? "";
    }
}
