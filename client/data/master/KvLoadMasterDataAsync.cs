/*
 * Turns encrypted table files into dictionaries of records without holding up the game. LoadAsync
 * starts reading the file and queues a KvLoadingProgress; OnFrame then moves only the head of the
 * queue through decrypting, decoding in slices and handing over. The flags and indexes in that
 * object carry the state from frame to frame, and the next table gets its turn once the head is
 * removed.
 */
namespace Troupe.Client;

/// <summary>
/// Reads tables over many frames, one after another, so that no frame stalls. A table that cannot be read is reported and
/// makes way for the next one; nobody is called back for it.
/// </summary>
public sealed class KvLoadMasterDataAsync : Component
{
    /// <summary>How many rows all callers have decoded in a frame.</summary>
    public const int c_ONE_TIME_LOOP_COUNT_TO_MSTDIC = 100;

    /// <summary>Longer files are decrypted beside the game.</summary>
    private const int c_SHORT_FILE = 1 << 18;

    private readonly List<KvLoadingProgress> mbrLoadingProgressList = [];

    public static KvLoadMasterDataAsync? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    /// <summary>The tables in the queue; null before the start scene is there.</summary>
    public static List<KvLoadingProgress>? GetLoadingProgresses() => I?.mbrLoadingProgressList;

    /// <summary>
    /// The callback runs later, from OnFrame, once the whole table is decoded. sOneTimeLoopNum must
    /// be at least 1, or a table with rows never finishes and blocks the queue.
    /// </summary>
    public static void LoadAsync<T>(string pFilePath, Action<OrderedDictionary<int, T>> pCallbackAction, int sOneTimeLoopNum,
        bool bIsLittleEndian) where T : KvMasterData, new()
    {
        if (I is null) return;
        if (!File.Exists(pFilePath))
        {
            Log.Error($"[KvLoadMasterDataAsync] {pFilePath} is missing.");
            return;
        }
        var table = new OrderedDictionary<int, T>();
        var decoding = new KvDecodingProgressToMstDic { mstDataDic = table, oneTimeLoopNum = sOneTimeLoopNum };
        // The lambda keeps T for the untyped queue, and the ref to the field lets each row begin
        // where the last one ended.
        decoding.registerAction = file => KvMasterCluster.ReadRecord(table, file, ref decoding.mstCurrentClusterIndex, bIsLittleEndian);
        I.mbrLoadingProgressList.Add(new KvLoadingProgress
        {
            mstType = typeof(T),
            path = pFilePath,
            callbackActions = [x => pCallbackAction((OrderedDictionary<int, T>)x)],
            progressToBin = KvFileAsync.ReadAllBytes(pFilePath),
            progressToMstDic = decoding,
            isLittleEndian = bIsLittleEndian,
            isDecrypted = KvDef.ShouldUseBuiltInTutorialFiles(),
        });
    }

    protected override void OnFrame()
    {
        if (mbrLoadingProgressList.Count == 0) return;
        var head = mbrLoadingProgressList[0];
        if (head.progressToBin.isFailed) mbrLoadingProgressList.Remove(head);
        else if (head.progressToBin.isDone && !head.isDecrypted) Decrypt(head);
        // A short file is decrypted by now and goes on in this frame; a long or failed one stops
        // here.
        if (!head.progressToBin.isDone || !head.isDecrypted) return;
        if (head.progressToMstDic.isDone) HandOver(head);
        else
        {
            try { Decode(head); }
            catch (Exception e) { GiveUp(head, e); }
        }
    }

    private void Decrypt(KvLoadingProgress progress)
    {
        // OnFrame comes here every frame while the background work runs; the flag keeps it from
        // starting twice.
        if (progress.isDecrypting) return;
        progress.isDecrypting = true;
        byte[] file = progress.progressToBin.bytes!;
        string password = KvMasterManager.GetPassword();
        if (file.Length > c_SHORT_FILE) Background.Run(() => KvCrypt.DecryptBytes(file, password), Finish, e => GiveUp(progress, e));
        else
        {
            try { Finish(KvCrypt.DecryptBytes(file, password)); }
            catch (Exception e) { GiveUp(progress, e); }
        }

        void Finish(byte[] decrypted)
        {
            // The bytes must be replaced before the flag is set, since the flag lets OnFrame
            // decode them.
            progress.progressToBin.bytes = decrypted;
            progress.isDecrypted = true;
        }
    }

    private static void Decode(KvLoadingProgress progress)
    {
        var decoding = progress.progressToMstDic;
        byte[] file = progress.progressToBin.bytes!;
        // Index 0 means the count is still unread; reading it moves the index to 8. An empty file
        // keeps a count of 0 and gives an empty table.
        if (decoding.mstCurrentClusterIndex == 0 && file.Length > 0)
            decoding.mstBinNum = KvMasterCluster.Decode_MstBinNum(file, ref decoding.mstCurrentClusterIndex, progress.isLittleEndian);
        // With 250 rows and a step of 100, the calls end at 100, 200 and 250; the third sets
        // isDone, and a later frame hands over.
        long end = Math.Min(decoding.mstBinNum, decoding.mstCurrentBinIndex + decoding.oneTimeLoopNum);
        for (; decoding.mstCurrentBinIndex < end; decoding.mstCurrentBinIndex++) decoding.registerAction(file);
        decoding.isDone = end == decoding.mstBinNum;
    }

    private void HandOver(KvLoadingProgress progress)
    {
        // Removed first, so that callbacks find the queue without this table.
        mbrLoadingProgressList.Remove(progress);
        foreach (var callback in progress.callbackActions)
        {
            // Caught one by one, so a failing callback doesn't keep the table from the others.
            try { callback(progress.progressToMstDic.mstDataDic); }
            catch (Exception e) { Log.Exception(e, this); }
        }
    }

    private void GiveUp(KvLoadingProgress progress, Exception reason)
    {
        // Rows decoded so far are dropped with the entry.
        mbrLoadingProgressList.Remove(progress);
        Log.Exception(KvMasterManager.Discard(progress.path, reason), this);
    }
}
