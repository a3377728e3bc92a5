namespace Troupe.Client;

/// <summary>Offers to refill stamina or LP.</summary>
public class KvDialogStaminaLpRecovery : Component
{
    public static void SetRecoveryType(KvDef.eRECOVERY_TYPE eType) { }
}
