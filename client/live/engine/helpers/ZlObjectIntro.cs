/*
 * Write fills whichever text fields are set, while AdjustForMVMode strips a card for a watched
 * song and accepts null or a card that lacks some of the parts.
 */
namespace Troupe.Client;

/// <summary>The title card over the beginning of a live.</summary>
public class ZlObjectIntro : Component
{
    private const float c_fPOSOFFSET_4MVMODE_TITLE = 29.7f;

    public Text? V_TITLE, V_DESC, V_PRODUCER;

    public void Write(ZethLiveParam_Intro pWords)
    {
        V_TITLE?.Content = Text.Plain(pWords.pSongTitle);
        V_DESC?.Content = Text.Plain(pWords.pSongDesc);
        V_PRODUCER?.Content = Text.Plain(pWords.pProducer);
    }

    /// <summary>A watched song names neither difficulty nor producer.</summary>
    public static void AdjustForMVMode(SceneObject? pObject)
    {
        if (pObject == null) return;
        if (pObject.Get<ZlSyncDifficulty>() is { } difficulty)
        {
            // Hiding the elements is not enough: the component's own OnFrame would show one of
            // them again once the game has started.
            difficulty.Enabled = false;
            difficulty.elements.ForEach(element => element.Active = false);
        }
        if (pObject.Get<ZlObjectIntro>() is not { } intro) return;
        if (intro.V_PRODUCER != null) intro.V_PRODUCER.Object.Active = false;
        // The offset is added to the current position, so a second call on the same card would
        // raise it again.
        foreach (var text in (Text?[])[intro.V_TITLE, intro.V_DESC])
            if (text != null) text.Object.Position += new Vector3(0, c_fPOSOFFSET_4MVMODE_TITLE, 0);
    }
}
