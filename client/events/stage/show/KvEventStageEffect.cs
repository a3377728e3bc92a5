using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The main piece of a stage's show: the members appeal one by one, line up, and their voltage is totalled.</summary>
public class KvEventStageEffect : KvAnimSkipController
{
    /// <summary>By the kind of stage.</summary>
    [Set] public SceneObject[] titleCutins = [];

    // By slot. "Main" is a member's own moment, "back" her place in the line.
    [Set] public Image[] mainCharacter = [], backCharacter = [];
    [Set] public KvEventStageAppealEffect[] mainAppeals = [];
    [Set] public ClipPlayer[] mainCharacterAnimation = [], skipActiveAnimation = [];
    [Set] public KvStageNumber[] backAppeals = [], backAppealShadows = [];
    [Set] public SceneObject[] performanceCharaEffects = [];

    [Set] public KvStageNumber totalAppeal, totalAppealShadow;
    [Set] public Image[] bgImages = [];
    [Set] public SceneObject touchObj;

    /// <summary>For members whom the event favours.</summary>
    public KvStageTextMaterial eventEffectMaterial = new(), eventEffectShadowMaterial = new();

    /// <summary>The clip of a member's moment on an event stage, and on the others.</summary>
    public string eventAnimation = "", challengeAnimation = "";

    /// <summary>Members beyond the slots are left out. Their pictures are shown when they arrive.</summary>
    public void Init(KvEventStageEffectParam pStageParam, List<KvResponseEventStageScore> pStageScores, int sTotalScore,
        Sprite? pBackGround)
    {
        ShowOnly(titleCutins, (int)pStageParam.stageType);
        foreach (var (slot, score) in pStageScores.Take(mainAppeals.Length).Index()) InitMember(slot, score, pStageParam);
        totalAppeal.Value = totalAppealShadow.Value = sTotalScore;
        KvStage.Show(pBackGround, bgImages);
        string clip = pStageParam.stageType == eEVENT_STAGE_TYPE.EVENT_STAGE ? eventAnimation : challengeAnimation;
        foreach (var animation in mainCharacterAnimation) animation.Default = animation[clip]?.Clip;
    }

    private void InitMember(int slot, KvResponseEventStageScore score, KvEventStageEffectParam param)
    {
        var card = KvUserData.FindUserCardByID((ulong)score.userCardId);
        int bonus = param.GetSpecialEffectPercent(card);
        GetCardCostumeFromUserCard(card).GetSpriteStanding(sprite =>
        {
            if (!IsDestroyed) KvStage.Show(sprite, mainCharacter[slot], backCharacter[slot]);
        });
        mainAppeals[slot].Init(score, bonus, param.motivationDic.GetValueOrDefault(score.userCardId));
        mainAppeals[slot].SetCharacter(GetMasterCharacterByMasterCharacterId(card.GetMasterCard().characterId));
        backAppeals[slot].Value = backAppealShadows[slot].Value = score.GetScore() + score.GetPerformanceScore();
        if (bonus < 1) return;
        eventEffectMaterial.ApplyTo(backAppeals[slot].Get<Text>()!);
        eventEffectShadowMaterial.ApplyTo(backAppealShadows[slot].Get<Text>()!);
    }

    public void SetPerformanceCharacter(int sPerformanceIndex) => ShowOnly(performanceCharaEffects, sPerformanceIndex);

    /// <summary>Adds to what a slot shows.</summary>
    public void UpdatePerformanceScore(int sPerformanceIndex, int sPerformanceScore)
    {
        if (sPerformanceIndex >= backAppeals.Length) return;
        backAppealShadows[sPerformanceIndex].Value = backAppeals[sPerformanceIndex].Value += sPerformanceScore;
    }

    public void ActiveTouchObject() => touchObj.Active = true;

    /// <summary>Lines everybody up at once.</summary>
    public void SetActiveSkipAnimation()
    {
        foreach (var animation in skipActiveAnimation) animation.Object.Active = true;
    }

    internal static void ShowOnly(SceneObject[] objects, int chosen)
    {
        foreach (var (index, one) in objects.Index()) one.Active = index == chosen;
    }
}
