namespace Troupe.Client;

/// <summary>An idol cheers for her new level of trust.</summary>
public class KvLevelUpTrust : KvLevelUpPerformance
{
    public void Play(KvWorkPartIdolModel pIdolModel) =>
        Play(pIdolModel.GetUserCharacter().GetTrustLevel(), (pIdolModel, objectChibiCharaParent));
}
