/*
 * Shows a run's single special mission with the song it rewards. OnCreated takes the context left
 * by the opener and registers LoadAsync as the loading process, which fills the mission row and
 * texts first and then waits for the two pictures. The background's sprite cache is kept in a
 * field so that OnDestroyed can unload it.
 */
namespace Kv.Work;

/// <summary>A run's only mission, a special one, and the song that it releases.</summary>
public class WorkMissionDialogWithSpecialMission : Component
{
    public record Parameter(IWorkContext Context);

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] private KvDialog dialog;
    [Set] private KvButtonFast closeButton;
    [Set] private WorkMissionDialogListItem missionItem;
    [Set] private Text songNameText, artistListText;
    [Set] private Image songJacketImage, songBackgroundImage;
    [Set] private SceneObject songReleaseIconObject, songReleasedIconObject;

    /// <summary>
    /// Null until LoadAsync reaches the background, so a dialog that goes earlier has nothing to
    /// unload.
    /// </summary>
    private KvSpriteCache? backgroundSpriteCache;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        var context = s_input.Take().Context;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(LoadAsync(context, Lifetime).AsTask()));
    }

    protected override void OnStarted() => closeButton.OnClickUp(dialog.CloseDialog);

    protected override void OnDestroyed() => backgroundSpriteCache?.Unload();

    private async ValueTask LoadAsync(IWorkContext context, CancellationToken ct)
    {
        try
        {
            var missions = context.SubContextRegistry.Find<WorkMissionContext>()!;
            // Throws unless there is exactly one mission; the menu's choice of dialog relies on
            // the same rule.
            var mission = missions.Missions.Single();
            missionItem.Initialize(context, mission);
            // The two icons are opposites: before the mission is cleared the first shows,
            // afterwards the second.
            songReleaseIconObject.Active = !missions.IsCleared(mission);
            songReleasedIconObject.Active = missions.IsCleared(mission);
            // The rest of the dialog is about the song, so a mission without a song reward stops
            // the load here.
            var reward = KvDef.CreateMainQuestMissionRewardSet(mission.FindMasterMission()!).rewardSong
                ?? throw new WorkPartException($"スペシャルミッションの報酬に楽曲が設定されていません : {mission}");
            var song = KvMasterManager.GetMasterData<KvMasterSong>()[reward.itemId];
            songNameText.Content = song.title;
            artistListText.Content = song.GetFormattedAdditionalDescription();
            songJacketImage.Sprite = await KvAwait.Answer<Sprite?>(song.GetSpriteJacket, ct);
            backgroundSpriteCache = new(song.backgroundImagePath, true);
            songBackgroundImage.Sprite = await KvAwait.Answer<Sprite?>(backgroundSpriteCache.GetAsync, ct);
        }
        finally
        {
            // Also ends the loading when a step above throws, unless the dialog's token was
            // cancelled.
            if (!ct.IsCancellationRequested) KvLoadingManager.EndLoading();
        }
    }
}
