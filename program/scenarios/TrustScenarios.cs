using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>Gifts, and what an idol's trust releases.</summary>
internal static class TrustScenarios
{
    public static void DialogTrustLevelReward(Driver game) => game.Start(Who.Veteran)
        .Open(TRUST_LEVEL_REWARD, () => KvDialogTrustLevelReward.SetUserCharacter(KvUserData.GetUserCharacters().characters[2]));

    public static void DialogVoiceReleaseNotification(Driver game) => game.Start().Open(VOICE_RELEASE_NOTIFICATION, () =>
        KvDialogVoiceReleaseNotification.SetInputParameter(new(KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values.Take(7), null)));

    public static void DialogIdolMemoryReleaseNotification(Driver game)
    {
        game.Start();
        foreach (int count in (int[])[1, 5, 8])
            game.CloseDialogs().Open(IDOL_MEMORY_RELEASE_NOTIFICATION,
                () => KvDialogIdolMemoryReleaseNotification.SetInputParameter(new(count, Enumerable.Range(1, count), null))).Picture($"{count}");
    }
}
