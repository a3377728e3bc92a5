using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>A memorial card that the player lays out, with what she holds for it.</summary>
public class KvResponseUserCustomMemorial
{
    public Memorial memorial = new();

    public class Memorial
    {
        public CustomCard customCard = new();
    }

    public class CustomCard
    {
        public int id;
        public int customCardId; // in the master data
        public string layout = ""; // the layout record as JSON
        public KvResponseCustomItem[] customItems = [];
    }

    private KvResponseCustomItem[] Items => memorial.customCard.customItems;

    private KvMasterMemorialCustomCard Master =>
        KvMasterManager.GetMasterData<KvMasterMemorialCustomCard>()[memorial.customCard.customCardId];

    private KvMasterMemorial MasterMemorial => KvMasterManager.GetMasterData<KvMasterMemorial>()[Master.memorialId];

    public int GetQuantity(int customItemId) => Array.Find(Items, item => item.CustomItemId == customItemId)?.Quantity ?? 0;

    public int GetQuantityByCharacterIdAndExpression(int characterId, Expression expression) =>
        Array.Find(Items, item => item.GetCharacterId() == characterId && item.GetExpression() == expression)?.Quantity ?? 0;

    /// <summary>The faces of an idol that the player can use.</summary>
    public KvResponseCustomItem[] GetExpressions(int characterId) =>
        Array.FindAll(Items, item => item.Quantity > 0 && item.GetCharacterId() == characterId);

    /// <summary>Also those of which the player has none.</summary>
    public KvResponseCustomItem[] GetCustomItems(CustomItemType customItemType) =>
        Array.FindAll(Items, item => item.GetCustomItemType() == customItemType);

    public KvResponseCustomItem[] GetSortedCustomItems(CustomItemType customItemType) =>
        [.. GetCustomItems(customItemType).OrderByDescending(item => item.GetPriority())];

    public string GetBgImagePath() => Master.imagePath;

    public KvCustomMemorialLayout GetDefaultLayout() => KvCustomMemorialLayout.Parse(Master.defaultLayout) ?? new();

    /// <summary>Null when the text is damaged.</summary>
    public KvCustomMemorialLayout? GetSaveData() => KvCustomMemorialLayout.Parse(memorial.customCard.layout);

    public string GetBackupFileName() => $"CustomMemorialBackUp_{memorial.customCard.customCardId}";

    public int GetMemorialCategoryId() => MasterMemorial.categoryId;

    public int GetShareMessageId() => MasterMemorial.frontShareMessageId;
}
