/*
 * Builds the list of trust rewards for one idol, left by SetUserCharacter before the dialog is
 * created. OnStarted gathers the events of her levels with the dramas and voices that give them
 * titles, and passes the same lists to each scroll row, which picks its entry by index.
 */
namespace Troupe.Client;

/// <summary>Lists what each level of an idol's trust releases.</summary>
public class KvDialogTrustLevelReward : Component
{
    private static readonly KvHandover<KvUserCharacter?> s_idol = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text idolNameText, trustLevelText;
    [Set] public KvScrollListFast scrollList;

    private KvUserCharacter? idol;

    public static void SetUserCharacter(KvUserCharacter pUserCharacter) => s_idol.Leave(pUserCharacter);

    protected override void OnCreated() => idol = s_idol.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(dialog.CloseDialog);
        if (idol is null) return;
        int reached = idol.GetTrustLevel();
        string name = idol.GetMasterCharacter().name;
        idolNameText.Content = name;
        trustLevelText.Content = $"{reached}";
        // Levels without an event are dropped, so a row's index is not its level. If she has
        // reached 3, the rewards of levels 1 to 3 count as cleared and that of 4 does not.
        var rewards = Enumerable.Range(1, idol.CalculateMaxTrustLevel()).Select(idol.FindTrustEvent).OfType<KvMasterCharacterTrustEvent>()
            .Select(row => new KvDialogTrustLevelRewardData(reached >= row.level, row)).ToList();
        var dramas = KvDef.FindDramaByCharacterId(idol.characterId).Values.ToList();
        // Keeps the voices tied to a listed event, so the rows search a short list.
        var voices = KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values
            .Where(voice => rewards.Exists(reward => reward.TrustEvent.keyId == voice.eventId)).ToList();
        scrollList.itemNumPerGroup = rewards.Count;
        scrollList.Create(0);
        foreach (var row in scrollList.GetScrollItems() ?? [])
            row.Get<KvDialogTrustLevelRewardItem>()!.Initialize(name, rewards, dramas, voices);
    }
}
