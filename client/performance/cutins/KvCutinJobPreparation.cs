/*
 * Holds the pictures, texts and animations of an idol's entrance, and leaves the order of steps to
 * its host. The host fills in pictures, names and line, hooks up the balloon and the finish, and
 * then calls PlayAnimation. The balloon works as a chain: the end of its move starts its opening.
 */
namespace Troupe.Client;

/// <summary>An idol enters with her name and a line. Its host drives it step by step.</summary>
public class KvCutinJobPreparation : Component
{
    [Set] public KvAnimPlayer bgAnimation, charAnimation, balloonMoveAnimation, balloonOpenAnimation, nameAnimation;
    [Set] public Image characterImage, bgImage;
    [Set] public Text textWord, textCharaNameFirst, textCharaNameFromSecond, textCharaNameYomiFirst, textCharaNameYomiFromSecond;

    public void SetCharacter(Sprite? sprite) => Show(characterImage, sprite);

    public void SetBG(Sprite? sprite) => Show(bgImage, sprite);

    /// <param name="color">Of its first letter.</param>
    public void SetCharacterName(string charaName, Color color) => Split(charaName, color, textCharaNameFirst, textCharaNameFromSecond);

    /// <inheritdoc cref="SetCharacterName"/>
    public void SetCharacterNameYomi(string charaNameYomi, Color color) =>
        Split(charaNameYomi, color, textCharaNameYomiFirst, textCharaNameYomiFromSecond);

    public void SetWord(string text) => textWord.Content = text;

    /// <summary>Lets the balloon open once it has arrived, after the callback.</summary>
    public void SetBalloonOpenAnimation(Action? pCallback) => balloonMoveAnimation.SetOnEndAll(() =>
    {
        // Called before the opening starts, so the host can still change the line in time.
        pCallback?.Invoke();
        balloonOpenAnimation.PlayAll();
    });

    /// <summary>
    /// The background's animation alone decides when the cut-in counts as finished; the others are
    /// not asked.
    /// </summary>
    public void OnFinished(Action? cbFinished) => bgAnimation.SetOnEndAll(cbFinished);

    public void PlayAnimation()
    {
        // The balloon's opening is left out on purpose: it starts only through the handler from
        // SetBalloonOpenAnimation, which must therefore be set before this.
        foreach (var animation in new[] { bgAnimation, charAnimation, balloonMoveAnimation, nameAnimation }) animation.PlayAll();
    }

    private static void Show(Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        // The size comes from the sprite, so this has to follow the assignment.
        image.UseNativeSize();
    }

    private static void Split(string name, Color color, Text first, Text rest)
    {
        // Zero for an empty name, which leaves both texts empty instead of cutting out of range.
        // "Anna" becomes "A" and "nna"; a single letter leaves the rest empty.
        int cut = Math.Min(name.Length, 1);
        first.Content = name[..cut];
        first.Color = color;
        rest.Content = name[cut..];
    }
}
