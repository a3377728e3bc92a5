/*
 * Shows one idol and passes her on when she is chosen. Initialize binds the item to its idol once
 * and starts loading the picture; SetUp returns it to a neutral look at each entry, with the
 * feeling hidden until the screen calls PlayFeeling. A tap and auto mode both come in by
 * SelectIdol, which takes the one open choice and hands the item to the parent.
 */
namespace Troupe.Client;

/// <summary>One idol on offer: her picture, her motivation, and how she feels this week.</summary>
public class KvScreenWorkGroupSelectIdolItem : Component
{
    private const float c_SLIDE_HEIGHT = 70, c_SLIDE_SECONDS = 0.4f;

    [Set] public SceneObject body, objectKizunaIcon, objectMotivationGaugeParent;
    [Set] public KvFeelingIcons feelings;
    [Set] public Image imageIdol;
    [Set] public Box imageIdolBG, imageIdolFrame, frameEffect;
    [Set] public Text textIdolName, textIdolNameRoma;
    [Set] public KvButtonFast buttonSelectIdol;
    /// <summary>By the idol's element.</summary>
    public List<Color> defaultBGColors = [];
    public Color defaultIdolFrameColor = Color.White, defaultFrameEffectColor = Color.White;

    private KvScreenWorkGroupSelectIdol mbrParent;
    private KvWorkPartIdolModel mbrIdolModel;

    public KvWorkPartIdolModel GetIdolModel() => mbrIdolModel;

    public KvButtonFast GetSelectButton() => buttonSelectIdol;

    public void Initialize(int sIndex, KvScreenWorkGroupSelectIdol pParent)
    {
        var host = KvScreenWorkGroup.I!;
        mbrParent = pParent;
        mbrIdolModel = host.GetIdolModel(sIndex);
        var character = mbrIdolModel.GetMstChara();
        // Registered with the host's load helper, so the screen stays hidden until the picture has
        // come.
        character.GetSpriteStanding(host.GetAsyncLoadHelper().Register(imageIdol.Expect()), false);
        textIdolName.Content = character.name;
        textIdolNameRoma.Content = character.nameRoman;
        buttonSelectIdol.OnClickUp(SelectIdol);
    }

    public void SetUp(bool bShowsKizunaIcon)
    {
        // Undoes the colours that ShowFeelingColor may have left in an earlier week. The idol's
        // element is the index, so the list needs a colour for each.
        Paint(defaultBGColors[mbrIdolModel.GetMstChara().element], defaultIdolFrameColor, defaultFrameEffectColor);
        feelings.Hide();
        frameEffect.Object.Active = false;
        objectKizunaIcon.Active = bShowsKizunaIcon;
        KvScreenWorkGroup.I!.PlaceMotivationGauge(mbrIdolModel, objectMotivationGaugeParent, KvMotivationGauge.eMODE.NORMAL, 0).Play();
        if (KvTutorialManager.IsInTutorial()) feelings.special.SetIconLayerToTop();
    }

    public void PlaySlideIn(float fDelay)
    {
        // Moved away at once rather than when the tween starts, so the item does not stand in its
        // place during the delay.
        body.LocalPosition = new(0, -c_SLIDE_HEIGHT, 0);
        Tween.MoveLocal(body, Vector3.Zero, c_SLIDE_SECONDS).After(fDelay).With(Ease.OutBack);
    }

    public void PlayFeeling()
    {
        feelings.Show(mbrIdolModel.GetFeeling(), KvHappyIcon.c_OFFERED);
        frameEffect.Object.Active = mbrIdolModel.GetFeeling() == KvDef.eIDOL_FEELING.SPECIAL;
    }

    /// <summary>Only the week's first choice counts.</summary>
    public void SelectIdol()
    {
        if (!mbrParent.TryTakeChoice()) return;
        if (KvTutorialManager.IsInTutorial()) feelings.special.SetIconLayerToMain();
        int id = (int)mbrIdolModel.GetMstChara().keyId;
        // The voice is for GOOD only and is played from the request's callback; SPECIAL with a
        // wish gets the cut-in instead.
        if (mbrIdolModel.GetFeeling() == KvDef.eIDOL_FEELING.GOOD)
        {
            KvUIAudioPlayer.RequestSystemVoice(id,
                () => KvUIAudioPlayer.PlaySystemVoice(id, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM08001_PRODUCE_SELECT, false),
                KvScreenWorkGroup.c_SCREEN_NAME);
        }
        mbrParent.SelectIdol(this);
    }

    /// <summary>Takes on the colour of the work that she wishes for.</summary>
    public void ShowFeelingColor()
    {
        // Without a wish the neutral colours stay.
        if (mbrIdolModel.GetDesiredWorkModel()?.GetMainColor() is { } color) Paint(color, color, color);
    }

    private void Paint(Color ground, Color frame, Color effect)
    {
        imageIdolBG.Lower = ground;
        imageIdolFrame.BorderColor = frame;
        frameEffect.Color = effect;
        frameEffect.GlowColor = effect;
    }
}
