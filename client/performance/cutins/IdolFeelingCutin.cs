/*
 * Loads an idol's picture, line and voice, then runs a clip that stands still until the player has
 * had time to read. Play leads: it waits for the clip's Wait event or an early tap, pauses the
 * clip, and lets it run out after a further tap. The clip's events only set flags or start the
 * voice; the pause itself is made in Play.
 */
namespace Kv.CutinEffect;

/// <summary>An idol says how she feels about a kind of work.</summary>
public class IdolFeelingCutin : TemplateCutin
{
    [Set] private KvClipAnimation cutinAnimation;
    [Set] private Image idolImage;
    [Set] private Graphic frameImage;
    [Set] private Text idolNameText, idolNameRomanText, serifText;

    /// <summary>Where an early tap takes the clip.</summary>
    [Set] private float skipTo;

    /// <summary>For how long taps do not count once the clip stands, so that her line can be read.</summary>
    [Set] private int waitMilliSec = 1000;

    private int characterId, workType;
    private Color frameColor;
    private Observable<Unit> clickSource;
    private KvMasterWords? masterWord;
    private bool hasWaited, playedVoice;

    public static IdolFeelingCutin Create(SceneObject parent, int characterId, int workType, Color frameColor, Observable<Unit> clickSource)
    {
        // Made inactive, so nothing shows until Play has loaded all and calls Show.
        var cutin = Instantiate<IdolFeelingCutin>(parent, nameof(IdolFeelingCutin));
        cutin.characterId = characterId;
        cutin.workType = workType;
        cutin.frameColor = frameColor;
        cutin.clickSource = clickSource;
        return cutin;
    }

    /// <summary>For the clip.</summary>
    public void Wait() => hasWaited = true;

    /// <summary>For the clip; she speaks once only.</summary>
    public void PlayVoice()
    {
        // Both the clip and an early tap can ask for the voice; whichever comes second is ignored.
        if (playedVoice) return;
        playedVoice = true;
        if (masterWord is not null) KvUIAudioPlayer.PlayVoice(masterWord.fileName, masterWord.cueName, false, 0, 0);
    }

    protected override async Task Play(CancellationToken ct)
    {
        using (CutinSteps.ShowLoading()) await Load(ct);
        var clip = Show(cutinAnimation);
        bool isTapped = false;
        // This subscription ends with the wait, so the tap that cuts the entrance short is not
        // also the one that closes the cut-in.
        using (clickSource.Subscribe(_ => isTapped = true)) await Frames.Until(() => hasWaited || isTapped, ct);
        // If the clip has reached its Wait event by now, it stays where it is, even when a tap
        // came too.
        if (!hasWaited)
        {
            // The jump may pass over the clip's voice event, so the voice is started here.
            clip.Time = skipTo;
            PlayVoice();
        }
        cutinAnimation.Pause();
        // Dividing by 1000.0 keeps fractions: 1500 gives 1.5 s, where whole numbers would give 1.
        await Frames.Seconds(waitMilliSec / 1000.0, ct);
        await KvAwait.Next(clickSource, ct);
        cutinAnimation.Resume();
        await HideAtEnd(cutinAnimation, ct);
    }

    private async Task Load(CancellationToken ct)
    {
        var character = CutinSteps.Character(characterId);
        await KvAwait.Done(done => character.GetSpriteStanding(idolImage.Expect(cbThen: done), false), ct);
        // Throws when the idol has no row for this kind of work, which ends the play before
        // anything shows.
        var line = KvMasterManager.GetMasterData<KvMasterCharacterWorkType>().Values
            .First(row => row.characterId == characterId && row.workType == workType);
        masterWord = KvMasterManager.GetMasterData<KvMasterWords>()[line.wordId];
        // The voice is requested before the clip starts, so that PlayVoice can follow the clip's
        // timing.
        await KvAwait.Done(done => KvUIAudioPlayer.RequestVoice(masterWord.fileName, done, Object.Name), ct);
        frameImage.Color = frameColor;
        serifText.Content = masterWord.GetText(KvIdolScout.c_LINE_LENGTH, true);
        idolNameText.Content = character.name;
        idolNameRomanText.Content = character.nameRoman.ToUpperInvariant();
    }
}
