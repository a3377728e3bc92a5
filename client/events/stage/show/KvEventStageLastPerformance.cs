namespace Troupe.Client;

/// <summary>The performance that closes a stage, with its name and its score.</summary>
public class KvEventStageLastPerformance : KvAnimSkipController
{
    [Set] public Image backCharacter, performanceCharacter, bgImage;
    [Set] public Text performanceName;
    [Set] public KvStageNumber appealNumber, appealNumberShadow, appealNumberBlur;

    private int? speaker;

    public void Init(KvResponseEventStageScore pPerformanceScore, string pPerformanceName, Sprite? pBackGround)
    {
        var card = KvUserData.FindUserCardByID((ulong)pPerformanceScore.userCardId);
        int idol = card.GetMasterCard().characterId;
        KvDef.GetCardCostumeFromUserCard(card).GetSpriteStanding(sprite =>
        {
            if (!IsDestroyed) KvStage.Show(sprite, backCharacter, performanceCharacter);
        });
        KvUIAudioPlayer.RequestLiveVoice(idol, () => speaker = idol, Object.Name);
        performanceName.Content = pPerformanceName;
        appealNumber.Value = appealNumberShadow.Value = appealNumberBlur.Value = pPerformanceScore.GetPerformanceScore();
        KvStage.Show(pBackGround, bgImage);
    }

    /// <summary>Called by the clip. The show does not wait for a voice that has not arrived.</summary>
    public void PlayVoice(KvAcbManager.eLIVE_VOICE_CUE_ID eCueId)
    {
        if (speaker is { } idol) KvUIAudioPlayer.PlayLiveVoice(idol, eCueId, false);
    }
}
