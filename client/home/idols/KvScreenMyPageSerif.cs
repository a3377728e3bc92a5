namespace Troupe.Client;

/// <summary>
/// The bubble of one line on the home screen. It is as high as its text, says the line again when it is tapped, and counts as speaking
/// for a while even where the voice is missing.
/// </summary>
public class KvScreenMyPageSerif : Component
{
    /// <summary>Where its tail is.</summary>
    public enum eSERIF_WINDOW_TYPE
    {
        TYPE_BOTTOM_WINDOW, TYPE_RIGHT_BOTTOM_WINDOW, TYPE_LEFT_BOTTOM_WINDOW, TYPE_RIGHT_UP_WINDOW, TYPE_LEFT_UP_WINDOW,
    }

    public enum eSERIF_ANIM_TYPE { TYPE_POPUP, TYPE_CLOSE }

    private const float c_DEFAULT_PUPUP_TIME = 2.5f, c_SMALLEST_FONT_SIZE = 20;
    private const string c_TEMPLATE_PATH = "Prefab/MyPageSerif";

    private static readonly string[] TemplateEndings = ["Center", "RightButtom", "LeftButtom", "RightUp", "LeftUp"];
    private static readonly Vector3 s_INIT_SCALE = new(0, 1, 1);

    /// <summary>A finger lies on one of the bubbles.</summary>
    public static bool s_BUTTON_CLICKING { get; private set; }

    /// <summary>All that takes the colour of a single line or of a talk.</summary>
    [Set] public Box selfImage, serifNozzleImage, namePlate;

    [Set] public Text V_CHARACTER_NAME, V_MESSAGE;
    [Set] public SceneObject rarityParent, voicePlayIcon;
    [Set] public KvButtonFast btnPlayVoice;
    [Set] public KvAnimPlayer popUpAnim, closeAnim, voicePlayAnim, voiceEndAnim;
    public Color singleSerifColor, talkSerifColor;
    public int commentLineLength = 11;

    private Action? cbStopAutoVoice;
    private KvRarityIcon? rarityIcon;
    private KvAudioSource? audioSource;
    private KvAnimPlayer? lastAnim;
    private float silentTimeLeft;
    private bool isPlayVoice;

    public KvScreenMyPageCutinData cutinData { get; private set; }

    /// <summary>A bubble that is still closed.</summary>
    public static KvScreenMyPageSerif LoadSerif(eSERIF_WINDOW_TYPE eType, SceneObject pParent)
    {
        string ending = TemplateEndings.ElementAtOrDefault((int)eType) ?? TemplateEndings[0];
        var serif = KvDef.LoadObjectTemplate<KvScreenMyPageSerif>(c_TEMPLATE_PATH + ending, pParent)!;
        serif.Object.Scale = s_INIT_SCALE;
        serif.SetSerifAnim(KvScreenMyPage.I!);
        return serif;
    }

    /// <summary>Gives it a line, or another one.</summary>
    /// <param name="cbStopAuto">Runs when it is tapped, before it speaks.</param>
    public void SetData(KvScreenMyPageCutinData pData, Vector2 vPosition, KvScreenMyPageCutinSelectManager.eWORD_TYPE eWordType,
        Action cbStopAuto)
    {
        cutinData = pData;
        cbStopAutoVoice = cbStopAuto;
        var card = pData.cardData;
        var word = pData.characterWord!;
        var home = KvScreenMyPage.I!;
        V_CHARACTER_NAME.Content = card.GetMasterCard().GetCharacterName(card.isChanged);
        V_MESSAGE.FontSize = home.paramSerifFontSize;
        V_MESSAGE.LineSpacing = home.paramSerifFontLineSpacing;
        V_MESSAGE.Content = word.GetText(commentLineLength, true);

        // A line that is a little too long is set smaller rather than broken before its last letters.
        float fitting = MathF.Floor(V_MESSAGE.FontSize * V_MESSAGE.Object.Width / MathF.Max(1, V_MESSAGE.PreferredWidth));
        if (fitting >= c_SMALLEST_FONT_SIZE) V_MESSAGE.FontSize = MathF.Min(V_MESSAGE.FontSize, fitting);
        Object.Height += MathF.Ceiling(V_MESSAGE.PreferredHeight) - V_MESSAGE.Object.Height;
        Object.LocalPosition = new(vPosition, 0);
        (rarityIcon ??= KvRarityIcon.Load(rarityParent)).SetCardData(card, false, false);

        var color = eWordType == KvScreenMyPageCutinSelectManager.eWORD_TYPE.WORD_SINGLE ? singleSerifColor : talkSerifColor;
        selfImage.BorderColor = serifNozzleImage.BorderColor = namePlate.Color = color;
        voicePlayIcon.Active = word.HasVoice && KvUIAudioPlayer.IsLoadedVoice(word.fileName);
        btnPlayVoice.SetEnabled(voicePlayIcon.Active && !KvTutorialManager.IsInTutorial());
    }

    public void PlayAnimation(eSERIF_ANIM_TYPE eType) =>
        InternalPlayAnimation(eType == eSERIF_ANIM_TYPE.TYPE_POPUP ? popUpAnim : closeAnim);

    /// <summary>It neither pops up nor closes.</summary>
    public bool IsEndAnimation() => popUpAnim.IsEnd() && closeAnim.IsEnd();

    public void PlayVoice()
    {
        audioSource = KvUIAudioPlayer.PlayVoice(cutinData.characterWord!.fileName, cutinData.characterWord.cueName, false, 0, 0);
        // The sheet of a talk belongs to all who take part.
        if (audioSource != null) audioSource.speakerId = cutinData.cardData.GetMasterCard().characterId;
        isPlayVoice = true;
        silentTimeLeft = c_DEFAULT_PUPUP_TIME;
        InternalPlayAnimation(voicePlayAnim);
    }

    /// <summary>It no longer counts as speaking; the sound is not touched.</summary>
    public void EndVoice()
    {
        if (isPlayVoice && lastAnim == voicePlayAnim) InternalPlayAnimation(voiceEndAnim);
        isPlayVoice = false;
    }

    public bool IsEndVoice() => !isPlayVoice;

    protected override void OnStarted()
    {
        s_BUTTON_CLICKING = false;
        btnPlayVoice.OnClickDown(() => s_BUTTON_CLICKING = true);
        btnPlayVoice.OnClickUp(() =>
        {
            cbStopAutoVoice?.Invoke();
            PlayVoice();
        });
    }

    protected override void OnFrame()
    {
        if (Input.PointerReleased()) s_BUTTON_CLICKING = false;
        if (!isPlayVoice) return;
        if (voicePlayAnim.IsEnd()) silentTimeLeft -= Time.Delta;
        if (audioSource == null ? silentTimeLeft <= 0 : audioSource.IsPlayEndVoice || audioSource.IsStopVoice) EndVoice();
    }

    private void SetSerifAnim(KvScreenMyPage home)
    {
        List<KvAnimKey> Keys(List<KvScreenMyPageTemplateSerifAnimParam> motions) => motions.ConvertAll(motion => motion.MakeKey(Object));
        popUpAnim.animKeys = Keys(home.paramSerifAnimParamList);
        closeAnim.animKeys = Keys(home.paramSerifReverseAnimParamList);
        voicePlayAnim.animKeys = Keys(home.paramVoicePlayAnimParamList);
        voiceEndAnim.animKeys = Keys(home.paramVoiceEndAnimParamList);
    }

    /// <summary>One at a time.</summary>
    private void InternalPlayAnimation(KvAnimPlayer player)
    {
        lastAnim?.ResetAll();
        (lastAnim = player).PlayAll();
    }
}
