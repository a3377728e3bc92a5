/*
 * Fetches a picture through the host's delegate, drops it in with a line of text, and hides itself
 * at the next tap. The picture is handed back through disposeSprite on destruction, not at the
 * tap, since the image still refers to it until then.
 */
namespace Kv.CutinEffect;

/// <summary>Somebody drops in and says a line. Her picture is the host's, which loads and releases it.</summary>
public class CharacterDropCutin : TemplateCutin
{
    public const string DorrowMiniSpritePath = "99_System/01_UI/02_sub_character/sugoroku_02.png";

    [Set] private Image characterImage;
    [Set] private KvClipAnimation dorrowAnimation;
    [Set] private Text serifText;
    [Set] private SceneObject touchAnimationRoot;

    private Observable<Unit> clickSource;
    private Action<Action<Sprite?>>? loadSpriteAsync;
    private Action? disposeSprite;

    public static CharacterDropCutin Create(SceneObject parent, Action<Action<Sprite?>> loadSpriteAsync, Action disposeSprite, string serif,
        Observable<Unit> clickSource)
    {
        var cutin = Instantiate<CharacterDropCutin>(parent, "ChibiCharaDropCutin");
        cutin.loadSpriteAsync = loadSpriteAsync;
        cutin.disposeSprite = disposeSprite;
        cutin.serifText.Content = serif;
        cutin.clickSource = clickSource;
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        touchAnimationRoot.Active = false;
        // The loading display lasts for this statement only, and is also taken down if the wait is
        // cancelled.
        using (CutinSteps.ShowLoading()) characterImage.Sprite = await KvAwait.Answer(loadSpriteAsync!, ct);
        // Needs the sprite in place, as the size is taken from it.
        characterImage.UseNativeSize();
        Show(dorrowAnimation);
        // Taps are listened for only after the drop has ended, so one made during it does not
        // close the cut-in.
        await Frames.Until(() => !dorrowAnimation.objAnim.IsPlaying, ct);
        touchAnimationRoot.Active = true;
        await KvAwait.Next(clickSource, ct);
        Object.Active = false;
    }

    protected override void OnDestroyed()
    {
        // Runs after a cancelled play as well. Clearing both delegates afterwards lets go of the
        // host they may hold.
        disposeSprite?.Invoke();
        loadSpriteAsync = null;
        disposeSprite = null;
    }
}
