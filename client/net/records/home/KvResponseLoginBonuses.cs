namespace Troupe.Client;

/// <summary>One login bonus and what its screen shows. It keeps the pictures and the voice that it has loaded.</summary>
public class KvResponseLoginBonuses
{
    public const string c_NORMAL = "LoginBonus::Normal", c_EVENT = "LoginBonus::Event", c_COMEBACK = "LoginBonus::Comeback",
        c_BIRTHDAY = "LoginBonus::Birthday", c_TEMPORARY = "LoginBonus::Temporary";

    private const int c_LINE_LENGTH = 21;

    public string type = "";
    public List<KvResponseLoginBonusItem> receivedItems = [];
    public string backgroundImagePath = "";
    public string voiceFilePath = "";
    public string characterImagePath = "";
    public int wordId; // the line and voice, 0 or less for none
    public long startAt;
    public long endAt;
    public KvResponseLoginBonusStampCard stampCard = new();
    public bool isScheduleDisplayed;
    public string title = "";
    public string description = "";
    public string cardImagePath = "";
    public string birthdayImagePath = "";
    public int characterId; // 0 or less for the stage manager
    public string moviePath = "";

    private KvSpriteCache? mbrBackground, mbrCharacterImage, mbrCardImage, mbrBirthdayImage;

    private KvMasterWords? Word => KvMasterManager.GetMasterData<KvMasterWords>().GetValueOrDefault(wordId);

    // ---- pictures; where there is none, the callback gets null at once -----------------------------------

    public void LoadBackGround(Action<Sprite?> callback) =>
        KvResponseEventPromotion.LoadOptional(ref mbrBackground, backgroundImagePath, callback);

    public void LoadCharacterImageSprite(Action<Sprite?> callback) =>
        KvResponseEventPromotion.LoadOptional(ref mbrCharacterImage, characterImagePath, callback);

    public void LoadCardImageSprite(Action<Sprite?> callback) =>
        KvResponseEventPromotion.LoadOptional(ref mbrCardImage, cardImagePath, callback);

    public void LoadBirthdayImageSprite(Action<Sprite?> callback) =>
        KvResponseEventPromotion.LoadOptional(ref mbrBirthdayImage, birthdayImagePath, callback);

    // ---- the line ----------------------------------------------------------------------------------------

    public bool HasVoice() => Word is { HasVoice: true };

    public string GetMessage() => Word?.GetText(c_LINE_LENGTH, true) ?? "";

    /// <summary>Calls back at once where there is no voice.</summary>
    public void LoadLoginBonusVoice(Action callback, string screenName)
    {
        if (HasVoice()) KvUIAudioPlayer.RequestVoice(Word!.fileName, callback, screenName);
        else callback();
    }

    public void PlayLoginBonusesVoice()
    {
        if (HasVoice()) KvUIAudioPlayer.PlayVoice(Word!.fileName, Word.cueName, false, 0, 0);
    }

    /// <summary>Lets go of its pictures and its voice.</summary>
    public void Unload()
    {
        foreach (var cache in new[] { mbrBackground, mbrCharacterImage, mbrCardImage, mbrBirthdayImage }) cache?.Unload();
        mbrBackground = mbrCharacterImage = mbrCardImage = mbrBirthdayImage = null;
        if (KvMasterManager.I is not null && HasVoice()) KvUIAudioPlayer.UnloadVoice(Word!.fileName);
    }
}
