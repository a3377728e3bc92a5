/*
 * Loads two chibis, then lets one clip run the scene: its events call the public methods below to
 * move the chibis, rewind or pause. Play only starts the clip and waits for its end, while taps
 * arrive through GoOn, subscribed in Create. The two sides meet in the flags: Wait raises them and
 * pauses, and GoOn lowers one and resumes. Both chibis must be in the list before the clip starts,
 * since its events reach them by index.
 */
namespace Kv.CutinEffect;

/// <summary>Two chibis celebrate their bond's new level. The clip directs them by its events.</summary>
public class IdolFriendshipLevelUpCutin : TemplateCutin
{
    /// <summary>What is left of the clip after the tap, in seconds.</summary>
    private const float Leaving = 0.5f;

    [Set] private KvClipAnimation cutinAnimation;
    [Set] private SceneObject leftParent, rightParent;
    [Set] private Text beforeLevelText, afterLevelText;

    /// <summary>The left one, then the right one.</summary>
    private readonly List<KvChibiChara> chibis = [];
    private int leftCharacterId, rightCharacterId;
    /// <summary>
    /// The first holds only from the pause to the tap; the second stays true, so that the clip
    /// pauses once in all.
    /// </summary>
    private bool waiting, hasWaited;

    public static IdolFriendshipLevelUpCutin Create(SceneObject parent, int leftCharacterId, int rightCharacterId, int level,
        Observable<Unit> clickSource)
    {
        var cutin = Instantiate<IdolFriendshipLevelUpCutin>(parent, nameof(IdolFriendshipLevelUpCutin), isActive: true);
        cutin.leftCharacterId = leftCharacterId;
        cutin.rightCharacterId = rightCharacterId;
        // For level 5 the texts read 4 and 5.
        cutin.beforeLevelText.Content = $"{level - 1}";
        cutin.afterLevelText.Content = $"{level}";
        // Tied to the object's lifetime, so taps no longer arrive once it is destroyed.
        clickSource.Subscribe(_ => cutin.GoOn()).RegisterTo(cutin.Lifetime);
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        try
        {
            // Hidden while the chibis load; Show activates it again.
            Object.Active = false;
            using (CutinSteps.ShowLoading())
            {
                chibis.Add(await CutinSteps.LoadChibi(leftParent, leftCharacterId, ct));
                chibis.Add(await CutinSteps.LoadChibi(rightParent, rightCharacterId, ct));
            }
            Show(cutinAnimation);
            await HideAtEnd(cutinAnimation, ct);
        }
        finally
        {
            // Runs after a cancelled or failed play too, when the object may already be gone.
            if (!IsDestroyed) Object.Active = false;
            // If the second load fails, the first chibi is here alone and still gets cleaned up.
            foreach (var chibi in chibis.Where(chibi => chibi != null))
            {
                chibi.Unload();
                Destroy(chibi);
            }
            // OnFrame and the clip's events walk this list, so it must not keep chibis that were
            // destroyed.
            chibis.Clear();
        }
    }

    protected override void OnFrame()
    {
        foreach (var chibi in chibis) chibi.MainUpdate();
    }

    private void GoOn()
    {
        // Taps count only during the pause; an earlier one does not shorten the clip.
        if (!waiting || !Object.Active) return;
        waiting = false;
        // Skips to the closing part: a clip of 3 s goes on from 2.5 s.
        cutinAnimation.State!.Time = cutinAnimation.State.Length - Leaving;
        cutinAnimation.Resume();
    }

    // ---- for the clip --------------------------------------------------------------------------------------

    public void Wait()
    {
        // A clip that is rewound can pass this event again; it then runs on without a second
        // pause.
        if (hasWaited) return;
        waiting = hasWaited = true;
        cutinAnimation.Pause();
    }

    public void Rewind(float time)
    {
        cutinAnimation.State!.Time = time;
        cutinAnimation.objAnim.ApplyNow();
    }

    public void PlayHightTouch()
    {
        // The left chibi reaches to the right and the right one to the left, so that their hands
        // meet.
        chibis[0].Play(eCHIBICHARA_ANIM.HIGHTOUCH_RIGHT_IN, null, ClipWrap.Once);
        chibis[1].Play(eCHIBICHARA_ANIM.HIGHTOUCH_LEFT_IN, null, ClipWrap.Once);
    }

    public void PlayChibiChara(eCHIBICHARA_ANIM eAnim) => chibis.ForEach(chibi =>
    {
        chibi.StopImmediate();
        chibi.Play(eAnim);
    });

    public void StopChibiChara() => chibis.ForEach(chibi => chibi.Stop(true));

    /// <summary>
    /// If the play has ended by then, the list is empty and nothing happens.
    /// </summary>
    public void StopChibiCharaAfter(int sFrame) => KvWait.WaitFrame(sFrame, StopChibiChara);
}
