/*
 * Collects named facts in KvOutsideServices.CrashData, from which KvLogFile adds new ones to its
 * entries for errors and warnings. Each name holds one value, so a later screen, dialog or live
 * overwrites the one before. Assertion messages and cue sheet names first go through Push into
 * lists of limited length, which are then written out again.
 */
namespace Troupe.Client;

/// <summary>Keeps at hand what a crash report should tell.</summary>
public static class KvCrashReport
{
    private const int AssertionErrMsgListSize = 30, LoadCueSheetNameLogSize = 30;

    // The newest first.
    private static readonly List<string> AssertionErrMsgList = [], LoadCueSheetNameLogList = [];

    private static void Set(string key, string value) => KvOutsideServices.CrashData[key] = value;

    public static void SetUserId(string userId) => Set("User Id", userId);

    public static void SetLastScreenData(string screenName) => Set("Last Screen", screenName);

    public static void SetLastDialogData(string dialogName) => Set("Last Dialog", dialogName);

    public static void SetLastPersistentDataPath(string text) => Set("Last Persistent Data Path", text);

    public static void SetLastLiveData(int songId, KvUserDeck deck, int kizunaId, string[] assetPaths)
    {
        Set("Last Live Song Id", $"{songId}");
        Set("Last Live Deck Id", $"{deck.id}");
        // A slot without a live costume leaves the id blank instead of failing.
        Set("Last Live Deck Assignments", string.Concat(deck.GetAssignments().Select((slot, i) =>
            $"[{i}] Master Card Id : {slot.userCardId}, Master Live Costume Id : "
            + $"{slot.FindUserCharacterLiveCostume()?.characterLiveCostumeId}, ")));
        // An id of 0 stands for no kizuna.
        Set("Last Live Kizuna Id", kizunaId == 0 ? "none" : $"{kizunaId}");
        Set("Last Live Assets", string.Concat(assetPaths.Select((path, i) => $"[{i}] {path}, ")));
    }

    public static void AddAssertionErrMsg(string message)
    {
        Push(AssertionErrMsgList, message, AssertionErrMsgListSize);
        // A new message at the front moves the others one place on, so each numbered entry has to
        // be written again, not just [0].
        for (int i = 0; i < AssertionErrMsgList.Count; i++) Set($"Assertion Error Messages [{i}]", AssertionErrMsgList[i]);
    }

    /// <summary>Notes the message unless the condition holds.</summary>
    public static void AssertForProduct(bool cond, string message)
    {
        if (!cond) AddAssertionErrMsg(message);
    }

    public static void AddLoadCueSheetName(string cueSheetName)
    {
        Push(LoadCueSheetNameLogList, cueSheetName, LoadCueSheetNameLogSize);
        // Unlike the assertion messages, the whole list goes under one name, a line for each
        // sheet.
        Set("Loaded CueSheet Name Log", Lines(LoadCueSheetNameLogList));
    }

    /// <summary>The cue sheets that are loaded now.</summary>
    public static void AddLastLoadedCueSheetName(IEnumerable<string> loaded) => Set("Last Loaded CueSheet Name", Lines(loaded));

    private static string Lines(IEnumerable<string> names) => string.Concat(names.Select(name => name + "\n"));

    private static void Push(List<string> list, string entry, int size)
    {
        list.Insert(0, entry);
        // One entry comes in per call, so removing one is enough: with a size of 30, the 31st, at
        // index 30, is the oldest.
        if (list.Count > size) list.RemoveAt(size);
    }
}
