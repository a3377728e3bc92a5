namespace Troupe.Client;

/// <summary>Announces an appeal time.</summary>
public class KvScreenMarathonAppealTime : Component
{
    /// <summary>There is one to announce.</summary>
    public static bool IsElectedAppealTime => false;

    public static void SetInputParam(KvScreenDef.eSCREENPATHTYPE eNextScreen, KvResponseEventAppealTime? pBeforeAppealTime,
        KvResponseEventAppealTime pAfterAppealTime, KvDef.eEVENT_STAGE_TYPE eStageType) { }
}
