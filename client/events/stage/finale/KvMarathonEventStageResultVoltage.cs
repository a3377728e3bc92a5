namespace Troupe.Client;

/// <summary>The marks of the ranks along a gauge.</summary>
public class KvMarathonEventStageResultVoltage : Component
{
    [Set] public SceneObject minVoltageTransform, maxVoltageTransform;
    [Set] public SceneObject rankBVoltageRectTrans, rankAVoltageRectTrans, rankSVoltageRectTrans, rankSSVoltageRectTrans;

    public void UpdateRankScalePosition(KvMasterMarathonQuest pQuest, int sMaxVoltageScore)
    {
        Place(rankBVoltageRectTrans, 0);
        Place(rankAVoltageRectTrans, pQuest.rankAMinScore);
        Place(rankSVoltageRectTrans, pQuest.rankSMinScore);
        Place(rankSSVoltageRectTrans, pQuest.rankSsMinScore);

        void Place(SceneObject mark, float score) => mark.LocalPosition = new Vector3(
            float.Lerp(minVoltageTransform.LocalPosition.X, maxVoltageTransform.LocalPosition.X, score / Math.Max(sMaxVoltageScore, 1)), 0, 0);
    }
}
