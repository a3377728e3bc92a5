namespace Troupe.Client;

/// <summary>A card that has joined the player greets her producer. Its template is "Prefab/IdolScout".</summary>
public class KvIdolScout : KvRewardDrop
{
    public const string c_CHARA_WORD_SCENE = "Work";

    /// <summary>Letters in a line of an idol's speech bubble.</summary>
    public const int c_LINE_LENGTH = 16;

    private const int c_TYPES = 3;

    [Set] public Image imageIdol, imageRarity;
    [Set] public Text textCardName, textCharaName, textSerif;

    /// <summary>By rarity, and within it by the idol's type.</summary>
    [Set] public List<Sprite> spritesRarity = [];

    private KvMasterWords? mbrMstWords;
    private KvAudioSource? mbrVoiceSource;
    private bool mbrHasSpoken;

    /// <summary>Auto mode lets her finish her line.</summary>
    protected override bool HearsTouchSource => mbrMstWords is null || mbrHasSpoken && !IsSpeaking;

    private bool IsSpeaking => mbrVoiceSource?.IsPlaying(KvAudioManager.eAUDIOTYPE.VOICE) == true;

    public override void SetUp()
    {
        base.SetUp();
        mbrMstWords = null;
        mbrVoiceSource = null;
        mbrHasSpoken = false;
    }

    public void SetIdol(KvMasterCard pMstCard, KvMasterWords? pMstWords, Sprite? pSprite)
    {
        imageRarity.Sprite = spritesRarity[pMstCard.FindElement() + c_TYPES * pMstCard.rarity];
        imageRarity.UseNativeSize();
        imageIdol.Expect(bNativeSize: true)(pSprite);
        string[] names = pMstCard.GetSplitNames(false);
        textCardName.Content = names[0];
        textCharaName.Content = names[1];
        textSerif.Content = pMstWords?.GetText(c_LINE_LENGTH, true) ?? "";
        mbrMstWords = pMstWords;
        mbrIsSet = true;
    }

    /// <summary>For the clip.</summary>
    public void PlayVoice()
    {
        mbrHasSpoken = true;
        if (mbrMstWords is not null) mbrVoiceSource = KvUIAudioPlayer.PlayVoice(mbrMstWords.fileName, mbrMstWords.cueName, false, 0, 0);
    }

    protected override void OnLeaving()
    {
        if (mbrMstWords is not null) KvUIAudioPlayer.StopVoice(0);
    }
}
