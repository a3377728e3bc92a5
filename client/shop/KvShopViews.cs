using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What the shop's screens and dialogs all do with their widgets.</summary>
internal static class KvShopViews
{
    /// <summary>The ease with which a dialog pops down.</summary>
    public const float c_EASE = 5;

    public const string c_WARNING_COLOR = "#eb3d58", c_PLAIN_COLOR = "#333333";

    public static Color ColorOf(bool isWarning) => KvDef.CreateColorFromHtmlString(isWarning ? c_WARNING_COLOR : c_PLAIN_COLOR);

    /// <summary>A thing's name and how many.</summary>
    public static string Counted(int itemId, string itemType, int quantity, bool isOneLine = true, bool isMedalTitle = true) =>
        KvDef.GetItemName(itemId, itemType, isOneLine, isMedalTitle) + KvLocalizeManager.Format(c_COMMON__COUNT, quantity);

    /// <summary>Until when, or that there is no limit.</summary>
    public static string TimeLimit(long endAt) =>
        endAt > 0 ? KvDef.CreateItemExpirationDateString(endAt) : KvLocalizeManager.Format(c_COMMON__NO_TIME_LIMIT);

    public static void RepeatWhileHeld(this KvButtonFast button, Action step) =>
        button.Object.Add<KvButtonLongTapAdapter>().Initialize(button, step);

    /// <summary>The button sleeps while its notice is fetched.</summary>
    public static void OpensNotice(this KvButtonFast button, Action<Action?> requestNotice) => button.OnClickUp(() =>
    {
        button.SetEnabled(false);
        requestNotice(() =>
        {
            if (button != null) button.SetEnabled(true);
        });
    });

    /// <summary>Shows a line from its beginning; it runs when it has more characters than stand still.</summary>
    public static void ShowLine(this KvTicker ticker, Text text, string line, int stillUpTo)
    {
        text.Content = line;
        ticker.SetTickerMode(line.Length <= stillUpTo ? KvTicker.eTickerMode.Still : KvTicker.eTickerMode.Moving);
    }

    /// <summary>Makes the thumbnail the first time, and changes it afterwards.</summary>
    public static void ShowThing(this SceneObject parent, ref KvItemThumbnail? thumbnail, int itemId, string itemType)
    {
        if (thumbnail == null) thumbnail = KvItemThumbnail.Load(parent, itemId, itemType);
        else thumbnail.UpdateItem(itemId, itemType);
    }

    /// <summary>Makes a row for each entry, and begins at the top.</summary>
    public static void Rebuild(this KvScrollList list, int count)
    {
        list.itemNumPerGroup = count;
        list.Create(0);
    }

    /// <summary>Starts a load for each entry and goes on when the last has called back; at once when there is none.</summary>
    public static void LoadEach<TEntry>(IReadOnlyCollection<TEntry> entries, Action<TEntry, Action> load, Action onLoaded)
    {
        int pending = entries.Count + 1;
        foreach (var entry in entries) load(entry, Count);
        Count();

        void Count()
        {
            if (--pending == 0) onLoaded();
        }
    }
}
