using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>Announces a stage with its level and its host. Each kind of stage has a template.</summary>
public class KvEventStageOpeningEffect : KvAnimSkipController
{
    [Set] public Image idolImage;
    [Set] public Text V_LEVEL, V_LEVEL_SHADOW;
    public eEVENT_STAGE_TYPE stageType;

    /// <summary>The clip shows it at its end.</summary>
    [Set] public SceneObject touchObject;

    public bool IsEndAnimation() => touchObject.Active;

    public Task LoadResource(KvChallengeStageDataSet pStageDataSet, CancellationToken ct) =>
        LoadResource(pStageDataSet.stageData.stage.level, pStageDataSet.GetLevelFocusCardCostume(), ct);

    /// <summary>Without a costume the stage has no host.</summary>
    public async Task LoadResource(int stageLevel, KvMasterCardCostume? levelFocusCardCostume, CancellationToken ct)
    {
        V_LEVEL.Content = V_LEVEL_SHADOW.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__LV) + stageLevel.ToString(Culture);
        KvStage.Show(await KvStage.LoadStanding(levelFocusCardCostume, ct), idolImage);
    }

    /// <summary>Plays until the mark asks for a tap; until then each tap hurries it.</summary>
    public async Task PlayAsync(KvButtonFast pButton, CancellationToken ct)
    {
        Play();
        using var skipping = pButton.OnClickUpAsObservable().Subscribe(_ => Skip());
        await Frames.Until(IsEndAnimation, ct);
    }
}
