/*
 * Fills the texts, numbers and hearts for one member and picks one of two displays by her bonus.
 * Init sets the scores and motivation, SetCharacter the name; neither depends on the other.
 */
namespace Troupe.Client;

/// <summary>A member's name, appeal and motivation in her moment of the show.</summary>
public class KvEventStageAppealEffect : Component
{
    /// <summary>Without and with the event's favour.</summary>
    [Set] public SceneObject appealObject, additionalAppealObject;

    [Set] public List<KvStageNumber> V_APPEAL_LIST = [], V_ADDITIONAL_APPEAL_LIST = [];
    [Set] public List<KvEventStageAppealMotivation> motivationList = [];
    [Set] public Text nameText, additionalPercentText;

    public void Init(KvResponseEventStageScore pScore, int sAdditional, KvMotivation? pMotivation)
    {
        // The two conditions are opposites for whole numbers, so exactly one display is on: 0
        // shows the plain one, 5 the other.
        appealObject.Active = sAdditional < 1;
        additionalAppealObject.Active = sAdditional > 0;
        additionalPercentText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__STATUS_UP_FORMAT, sAdditional);
        // Both lists are filled whichever is shown, this one from the score fields and the next
        // from the score methods.
        V_APPEAL_LIST.ForEach(number => number.Value = pScore.cardScore + pScore.performanceCardScore);
        V_ADDITIONAL_APPEAL_LIST.ForEach(number => number.Value = pScore.GetScore() + pScore.GetPerformanceScore());
        motivationList.ForEach(gauge => gauge.Init(pMotivation));
    }

    public void SetCharacter(KvMasterCharacter pCharacter) => nameText.Content = pCharacter.name;
}
