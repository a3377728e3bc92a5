/*
 * Plays a stage's show and ends on a tap. Create only stores what it is given; InitAsync prepares
 * the player, activates the object and ties taps to Skip, and Play then runs the show and waits
 * for the closing tap. The auto mode flag feeds the skipping, while the click source feeds only
 * the closing wait.
 */
using Kv.Work;
using Task = System.Threading.Tasks.Task;

namespace Kv.CutinEffect;

/// <summary>Plays a stage's show, which each tap hurries, and waits at its end. <see cref="InitAsync"/> comes first.</summary>
public class EventStageCutin : TemplateCutin
{
    [Set] private KvButtonFast nextButton, autoModeButton;
    [Set] private MarathonStageEffectPlayer effectPlayer;
    [Set] private int autoNextIntervalMillisec = 500;

    private KvEventStageEffectParam effectParam;
    private AutoModeFlag? autoModeFlag;
    private Observable<Unit>? alternativeClickSource;

    /// <param name="autoModeFlag">Without one there is no switch.</param>
    /// <param name="clickSource">Stands in for the last tap only.</param>
    public static EventStageCutin Create(SceneObject parent, KvEventStageEffectParam effectParam, AutoModeFlag? autoModeFlag,
        Observable<Unit>? clickSource)
    {
        var cutin = Instantiate<EventStageCutin>(parent, nameof(EventStageCutin));
        cutin.effectParam = effectParam;
        cutin.autoModeFlag = autoModeFlag;
        cutin.alternativeClickSource = clickSource;
        return cutin;
    }

    public async Task InitAsync(CancellationToken ct)
    {
        await effectPlayer.InitAsync(effectParam, ct);
        Object.Active = true;
        autoModeButton.Object.Active = autoModeFlag is not null;
        // Stays null without a flag, and then only real taps hurry the show. With one, ticks at
        // the set interval, 500 ms by default, skip as taps do.
        Observable<Unit>? ticks = null;
        if (autoModeFlag is { } flag)
        {
            flag.Bind(autoModeButton);
            ticks = flag.TicksEvery(autoNextIntervalMillisec);
        }
        KvStage.Taps(nextButton, ticks).Subscribe(_ => effectPlayer.Skip()).RegisterTo(Lifetime);
    }

    protected override async Task Play(CancellationToken ct)
    {
        await effectPlayer.PlayAsync(ct);
        // This wait begins when the player has finished, so the click source cannot cut the show
        // short.
        await KvAwait.Next(KvStage.Taps(nextButton, alternativeClickSource), ct);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
    }
}
