/*
 * Places the four rank marks between the two ends of the voltage gauge, each in proportion to its
 * rank's minimum score.
 */
namespace Troupe.Client;

/// <summary>The marks of the ranks along a gauge.</summary>
public class KvMarathonEventStageResultVoltage : Component
{
    [Set] public SceneObject minVoltageTransform, maxVoltageTransform;
    [Set] public SceneObject rankBVoltageRectTrans, rankAVoltageRectTrans, rankSVoltageRectTrans, rankSSVoltageRectTrans;

    public void UpdateRankScalePosition(KvMasterMarathonQuest pQuest, int sMaxVoltageScore)
    {
        float left = minVoltageTransform.LocalPosition.X;
        float right = maxVoltageTransform.LocalPosition.X;
        Place(rankBVoltageRectTrans, 0);
        Place(rankAVoltageRectTrans, pQuest.rankAMinScore);
        Place(rankSVoltageRectTrans, pQuest.rankSMinScore);
        Place(rankSSVoltageRectTrans, pQuest.rankSsMinScore);

        // With ends at 0 and 600 and a maximum of 12000, a minimum of 3000 lands at 150. The
        // divisor is at least 1, so a maximum of zero causes no division by zero.
        void Place(SceneObject mark, float score) =>
            mark.LocalPosition = new Vector3(float.Lerp(left, right, score / Math.Max(sMaxVoltageScore, 1)), 0, 0);
    }
}
