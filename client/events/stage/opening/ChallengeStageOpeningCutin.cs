/*
 * Loads the effect and background for a challenge or an encore, plays the announcement with the
 * stage music, and closes on a tap. Create fills the fields that Play reads and ties the auto mode
 * button to the caller's flag, so a cut-in has to be made through it.
 */
using Kv.Work;
using static Troupe.Client.KvDef;
using Task = System.Threading.Tasks.Task;

namespace Kv.CutinEffect;

/// <summary>Announces a challenge or an encore in the midst of a run.</summary>
public class ChallengeStageOpeningCutin : TemplateCutin
{
    [Set] private KvEventStageOpeningEffect challengeStageEffect, encoreStageEffect;
    [Set] private Image backgroundImage;
    [Set] private KvButtonFast button, autoModeButton;

    private int stageLevel;
    private eEVENT_STAGE_TYPE stageType;
    private KvMasterCardCostume? levelFocusCardCostume;
    private string backgroundPath;
    private Observable<Unit>? alternativeClickSource;

    public Observable<Unit> InputSource => KvStage.Taps(button, alternativeClickSource);

    public static ChallengeStageOpeningCutin Create(SceneObject parent, int stageLevel, eEVENT_STAGE_TYPE stageType,
        KvMasterCardCostume? levelFocusCardCostume, string backgroundPath, AutoModeFlag autoModeFlag, Observable<Unit>? clickSource)
    {
        var cutin = Instantiate<ChallengeStageOpeningCutin>(parent, nameof(ChallengeStageOpeningCutin), true);
        cutin.stageLevel = stageLevel;
        cutin.stageType = stageType;
        cutin.levelFocusCardCostume = levelFocusCardCostume;
        cutin.backgroundPath = backgroundPath;
        cutin.alternativeClickSource = clickSource;
        autoModeFlag.Bind(cutin.autoModeButton);
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        // Any type but ENCORE_STAGE gets the challenge effect.
        var effect = stageType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? encoreStageEffect : challengeStageEffect;
        // Effect and picture are both loaded under the loading display, before the effect's object
        // is switched on.
        using (KvStage.ShowLoading())
        {
            await effect.LoadResource(stageLevel, levelFocusCardCostume, ct);
            KvStage.Show(await KvStage.LoadPicture(backgroundPath, Object.Name, ct), backgroundImage);
        }
        effect.Object.Active = true;
        using (KvStage.PlayStageBgmAfter(1, Object.Name))
        {
            await effect.PlayAsync(button, ct);
            // The wait for the closing tap starts after the effect has ended. It also accepts the
            // caller's click source, whereas PlayAsync is given the button alone.
            await KvAwait.Next(InputSource, ct);
        }
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        Object.Active = false;
    }
}
