namespace Troupe.Client;

/// <summary>The party in a birthday's present: the idol, her cake, and balloons in her unit's colour.</summary>
public class KvScreenLoginBirthdayAnimView : KvAnimSkipController
{
    [Set] public Image standingImage, charaNameImage, cakeImage, cardImage, rewardImage;
    [Set] public List<Text> calenderTexts;

    /// <summary>Those that take the unit's colour; without a unit they keep their own.</summary>
    [Set] public List<Image> balloonImages;

    [Set] public Text rewardQuantity, characterNameText, messageText;
    [Set] public SceneObject voiceIcon;

    private Action? cbPlayVoice;

    /// <summary>All but the pictures.</summary>
    /// <param name="pCharacter">Null for the stage manager.</param>
    public void SetData(KvResponseLoginBonuses pBonus, KvMasterCharacter? pCharacter)
    {
        calenderTexts.ForEach(text => text.Content = KvDef.ConvertUnixTimeToString(pBonus.startAt, "M.d"));
        characterNameText.Content = pCharacter?.name ?? KvLocalizeManager.Format(KvLocalizeCode.c_SUPPORT__DORROW_TAM);
        messageText.Content = pBonus.GetMessage();
        rewardQuantity.Content = $"{pBonus.receivedItems.FirstOrDefault()?.quantity}";
        voiceIcon.Active = pBonus.HasVoice();
        cbPlayVoice = pBonus.PlayLoginBonusesVoice;
        if (KvMasterManager.GetMasterData<KvMasterUnit>().GetValueOrDefault(pCharacter?.unitId ?? 0) is { } unit)
            balloonImages.ForEach(balloon => balloon.Color = unit.GetUnitColor());
    }

    /// <summary>The clip calls this when she speaks.</summary>
    public void CbPlayVoiceAnimationEvent() => cbPlayVoice?.Invoke();
}
