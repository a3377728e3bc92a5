/*
 * Loads the pictures for an attempt's result and dresses the frame as a completion or a
 * continuation. LoadAsync finds the performer in the deck first, since her card decides which
 * standing picture is loaded. The public properties are filled along the way, so a reader must
 * wait for LoadAsync; until then the card index is -1 and the sprites are null.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What stands around the panels of an attempt's result, and the pictures that they need.</summary>
public class KvStageResultFrame : Component
{
    [Set] public Image backgroundImage, headerImage;
    [Set] public SceneObject grayoutImage, confettiEffect;
    [Set] public Text title;
    [Set] public Sprite continuationHeader, completionHeader;

    public Sprite? FocusIdolSprite { get; private set; }

    public Sprite? PerformanceIdolSprite { get; private set; }

    public int PerformanceCardIndex { get; private set; } = -1;

    public KvUserCharacter PerformanceCharacter { get; private set; }

    public async Task LoadAsync(KvChallengeStageDataSet pDataSet, CancellationToken ct)
    {
        var deck = KvStage.DeckAt(pDataSet.deckIndex);
        PerformanceCardIndex = KvStage.FindPerformer(deck, pDataSet.Result.stageData);
        var performer = deck.GetCard(PerformanceCardIndex);
        PerformanceCharacter = performer.GetUserCharacter()!;
        // The three loads run side by side, and the results keep the order of the arguments: 0
        // performer, 1 focus card, 2 background. A load put in front of these would shift the
        // indexes below.
        var pictures = await Task.WhenAll(KvStage.LoadStanding(performer, ct), KvStage.LoadStanding(pDataSet.GetFocusCardCostume(), ct),
            KvStage.LoadPicture(pDataSet.bgPath, Object.Name, ct));
        PerformanceIdolSprite = pictures[0];
        FocusIdolSprite = pictures[1];
        KvStage.Show(pictures[2], backgroundImage);
        KvUIAudioPlayer.UnloadAllVoice();

        bool isCleared = pDataSet.IsCleared;
        grayoutImage.Active = !isCleared;
        confettiEffect.Active = isCleared;
        headerImage.Object.Active = true;
        headerImage.Sprite = isCleared ? completionHeader : continuationHeader;
        title.Content =
            KvLocalizeManager.Format(isCleared ? c_MARATHON__CHALLENGE_STAGE_COMPLETION : c_MARATHON__CHALLENGE_STAGE_CONTINUATION);
    }
}
