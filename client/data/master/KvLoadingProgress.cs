using System.Collections;

namespace Troupe.Client;

/// <summary>A table that is being read over many frames, and who waits for it.</summary>
public class KvLoadingProgress
{
    public Type mstType;
    public string path;
    public List<Action<IDictionary>> callbackActions = [];

    /// <summary>The reading of the encrypted file.</summary>
    public KvFileAsyncRequest progressToBin;

    public KvDecodingProgressToMstDic progressToMstDic;

    /// <summary>The byte order, as <see cref="KvMasterBin"/> takes it.</summary>
    public bool isLittleEndian;

    public bool isDecrypting, isDecrypted;
}

/// <summary>How far the decoding of a table has come, and the rows so far.</summary>
public class KvDecodingProgressToMstDic
{
    public long mstBinNum, mstCurrentBinIndex;

    /// <summary>Where the next row begins; 0 until the number of rows is read.</summary>
    public int mstCurrentClusterIndex;

    public IDictionary mstDataDic;
    public bool isDone;

    /// <summary>How many rows a frame decodes.</summary>
    public int oneTimeLoopNum;

    /// <summary>Decodes the next row of the file into the table.</summary>
    public Action<byte[]> registerAction;
}
