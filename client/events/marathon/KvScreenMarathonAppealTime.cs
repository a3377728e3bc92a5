namespace Troupe.Client;

/// <summary>Announces an appeal time.</summary>
public class KvScreenMarathonAppealTime : Component
{
    public static void SetInputParam(KvScreenDef.eSCREENPATHTYPE eNextScreen, KvResponseEventAppealTime? pBeforeAppealTime,
        KvResponseEventAppealTime pAfterAppealTime, KvDef.eEVENT_STAGE_TYPE eStageType) { }
}
