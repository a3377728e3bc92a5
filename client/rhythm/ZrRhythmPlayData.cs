/*
 * Saves and restores a song's progress as a binary stream whose fields carry no names, so Write
 * and Read must keep the same order and counts. Serialize decides whether to store and at which
 * second; Deserialize parses everything into a Progress first and lets Apply touch the model only
 * after that succeeded. The model's pNotes must already hold the same chart, because notes are
 * stored by their index in the lane.
 */
using System.Globalization;

namespace Troupe.Client;

/// <summary>
/// The file that keeps a song which was broken off. A file that cannot be read whole changes nothing and is deleted.
/// </summary>
public static class ZrRhythmPlayData
{
    public const string c_pPLAYDATA_HEADER = "pd_v:";
    /// <summary>
    /// Read tells only 0 from higher versions, so raising this number alone does not change how a
    /// file is read.
    /// </summary>
    public const int c_sPLAYDATA_VERSION = 200;

    /// <summary>
    /// Must equal the number of indices that Write stores per lane.
    /// </summary>
    private const int c_sNotesPerLane = 3;

    private sealed record Progress(
        float Time, int[] Numbers, List<int> Charges, List<List<int>> Picks, List<NoteProgress> Notes);

    /// <summary>
    /// Note is the model's own object, looked up while reading; the other values wait here until
    /// Apply copies them in.
    /// </summary>
    private sealed record NoteProgress(
        ZrNote Note, ZrDef.eNOTE_JUDGE_TYPE Touch, ZrDef.eNOTE_JUDGE_TYPE Head, ZrDef.eNOTE_JUDGE_TYPE Tail, bool KeepsStart,
            Vector3 Direction);

    /// <summary>
    /// Stores where the song is. While idols perform, nothing is stored unless forced, and then a second earlier. What
    /// cannot be written is left.
    /// </summary>
    public static void Serialize(ZethRhythmModel? pModel, bool bForced)
    {
        // The clock starts at -1, so a song that has not begun is not stored.
        if (pModel is null || pModel.lNowSample <= 0 || !ZethRhythmManager.KeepsPlace()) return;
        float time = pModel.NowSeconds;
        if (pModel.GetNowBlockByTime(time)?.GetTimeLineBlockType() == ZrDef.TimeLineBlockType.Performance)
        {
            if (!bForced) return;
            time -= 1;
        }
        KvFile.WriteAllBytes(ZrDef.GetSerializePath(), Write(pModel, time));
    }

    private static byte[] Write(ZethRhythmModel pModel, float fTime)
    {
        var bytes = new MemoryStream();
        var to = new BinaryWriter(bytes);
        to.Write(c_pPLAYDATA_HEADER + c_sPLAYDATA_VERSION.ToString(CultureInfo.InvariantCulture));
        to.Write(fTime);
        // Apply takes these by position and Read expects exactly twelve; a new number has to be
        // added in all three places.
        int[] numbers =
        [
            pModel.sTotalScore, pModel.sTotalChainBonus, pModel.sTotalFeverBonus, pModel.sTotalExtraBonus, pModel.sMaxChainCount,
            pModel.NowChainCount.Value, pModel.VoltageGauge.Value, pModel.sPerfectCount, pModel.sGreatCount, pModel.sGoodCount,
            pModel.sMissCount, pModel.sLostCount,
        ];
        foreach (int number in numbers) to.Write(number);
        WriteList(to, pModel.pQteValueList);
        to.Write(pModel.pSelectedCardIdListOfList.Count);
        foreach (var pick in pModel.pSelectedCardIdListOfList) WriteList(to, pick);
        for (int lane = 0; lane < pModel.pNotes?.Count; lane++)
        {
            int last = pModel.pNotes[lane].Count - 1;
            // An empty lane writes nothing, and Read skips it by the same rule.
            if (last < 0) continue;
            // The index can equal the note count once a lane is finished, hence the clamp. In a
            // lane of 5 notes, 5 becomes 4 and the notes 4, 4, 3 are stored; index 0 gives 0, 1,
            // 0. Repeats keep the record count fixed and do no harm, as they carry the same
            // values.
            int next = Math.Clamp(ZethRhythmManager.I?.pNowNoteIndex[lane] ?? 0, 0, last);
            foreach (int index in (ReadOnlySpan<int>)[next, Math.Min(next + 1, last), Math.Max(next - 1, 0)])
            {
                var note = pModel.pNotes[lane][index];
                to.Write(index);
                to.Write((int)note.eJudgeKeyOnTmp);
                to.Write((int)note.eJudgeKeyOn);
                to.Write((int)note.eJudgeKeyOff);
                to.Write(note.bStartPosKept_CHAIN);
                to.Write(note.vKeepDir_CHAIN.X);
                to.Write(note.vKeepDir_CHAIN.Y);
                to.Write(note.vKeepDir_CHAIN.Z);
            }
        }
        return bytes.ToArray();
    }

    private static void WriteList(BinaryWriter pTo, List<int> pList)
    {
        pTo.Write(pList.Count);
        foreach (int number in pList) pTo.Write(number);
    }

    /// <summary>Puts the stored progress into the model and returns the second at which to go on; 0 when there is none.</summary>
    public static float Deserialize(ZethRhythmModel? pModel)
    {
        if (pModel is null) return 0;
        Progress progress;
        // A missing file ends in the catch too, as do an index outside its lane and a stream that
        // stops early.
        try { progress = Read(File.ReadAllBytes(ZrDef.GetSerializePath()), pModel); }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Log.Warning($"the stored live cannot be read: {e.Message}");
            _DeletePlayData();
            return 0;
        }
        Apply(progress, pModel);
        return progress.Time;
    }

    private static Progress Read(byte[] pBytes, ZethRhythmModel pModel)
    {
        var from = new BinaryReader(new MemoryStream(pBytes));
        int version = ReadVersion(from);
        float time = from.ReadSingle();
        // Written as a negated check so that NaN, which fails every comparison, is refused as
        // well.
        if (!(time >= 0 && float.IsFinite(time))) throw new InvalidDataException($"it stands at {time} seconds");
        int[] numbers = new int[12];
        for (int i = 0; i < numbers.Length; i++) numbers[i] = from.ReadInt32();
        if (numbers.Any(number => number < 0)) throw new InvalidDataException("a count is below 0");
        var charges = ReadList(from);
        var picks = new List<List<int>>();
        for (int left = ReadCount(from); left > 0; left--) picks.Add(ReadList(from));
        if (picks.Any(pick => pick.Any(slot => slot < 0 || slot >= ZrDef.s_pCardSelectBox.Length)))
            throw new InvalidDataException("a pick is no card");
        var notes = new List<NoteProgress>();
        // Version 0 holds no notes, so the list stays empty. Otherwise the arguments are evaluated
        // from left to right, which makes their order the order of the bytes.
        if (version > 0)
            foreach (var lane in pModel.pNotes ?? [])
                for (int i = 0; i < c_sNotesPerLane && lane.Count > 0; i++)
                    notes.Add(new NoteProgress(lane[from.ReadInt32()], ReadJudge(from), ReadJudge(from), ReadJudge(from),
                        from.ReadBoolean(), new Vector3(from.ReadSingle(), from.ReadSingle(), from.ReadSingle())));
        // Bytes left over show that the lanes do not match those the file was written for.
        if (from.BaseStream.Position < from.BaseStream.Length) throw new InvalidDataException("it belongs to something else");
        return new Progress(time, numbers, charges, picks, notes);
    }

    /// <summary>The oldest files begin without a header.</summary>
    private static int ReadVersion(BinaryReader pFrom)
    {
        // Without a header the first bytes are the time, and reading them as a string's length
        // usually throws or gives text without the mark; both lead to the rewind. "pd_v:200" gives
        // 200.
        try
        {
            string header = pFrom.ReadString();
            if (header.Contains(c_pPLAYDATA_HEADER)) return _GetVersionFromPlayDataHeader(header);
        }
        catch (Exception e) when (e is IOException or FormatException) { }
        pFrom.BaseStream.Position = 0;
        return 0;
    }

    /// <summary>The number behind the first colon, or 0.</summary>
    public static int _GetVersionFromPlayDataHeader(string pHeader) =>
        pHeader.Split(':', StringSplitOptions.RemoveEmptyEntries) is [_, var version, ..]
            ? int.Parse(version, CultureInfo.InvariantCulture) : 0;

    private static int ReadCount(BinaryReader pFrom)
    {
        // Each entry takes at least four bytes, so with 40 bytes left a count above 10 is refused
        // before anything loops over it.
        int count = pFrom.ReadInt32();
        if (count < 0 || count > (pFrom.BaseStream.Length - pFrom.BaseStream.Position) / sizeof(int))
            throw new InvalidDataException($"{count} entries do not fit");
        return count;
    }

    private static List<int> ReadList(BinaryReader pFrom)
    {
        var list = new List<int>();
        for (int left = ReadCount(pFrom); left > 0; left--) list.Add(pFrom.ReadInt32());
        return list;
    }

    /// <summary>
    /// A cast accepts any number, so the check is needed: 5 is PERFECT, 6 throws.
    /// </summary>
    private static ZrDef.eNOTE_JUDGE_TYPE ReadJudge(BinaryReader pFrom) =>
        (ZrDef.eNOTE_JUDGE_TYPE)pFrom.ReadInt32() is var judge && Enum.IsDefined(judge) ? judge
            : throw new InvalidDataException("a judgement is unknown");

    private static void Apply(Progress pProgress, ZethRhythmModel pModel)
    {
        int[] numbers = pProgress.Numbers;
        pModel.sTotalScore = numbers[0];
        pModel.sTotalChainBonus = numbers[1];
        pModel.sTotalFeverBonus = numbers[2];
        pModel.sTotalExtraBonus = numbers[3];
        pModel.sMaxChainCount = numbers[4];
        // Watchers of the chain and the voltage run inside these two assignments, before the
        // judgement counts and picks below are restored.
        pModel.NowChainCount.Value = numbers[5];
        pModel.VoltageGauge.Value = numbers[6];
        pModel.sPerfectCount = numbers[7];
        pModel.sGreatCount = numbers[8];
        pModel.sGoodCount = numbers[9];
        pModel.sMissCount = numbers[10];
        pModel.sLostCount = numbers[11];
        pModel.pQteValueList = pProgress.Charges;
        // Only the model's list loses empty picks; the card choice below takes the first two as
        // stored. From [2], [1, 3], [0] it gets 2, 1 and 3.
        pModel.pSelectedCardIdListOfList = pProgress.Picks.FindAll(pick => pick.Count > 0);
        foreach (var (note, touch, head, tail, keeps, direction) in pProgress.Notes)
        {
            note.eJudgeKeyOnTmp = touch;
            note.eJudgeKeyOn = head;
            note.eJudgeKeyOff = tail;
            note.bStartPosKept_CHAIN = keeps;
            note.vKeepDir_CHAIN = direction;
        }
        // Those of the first performance cannot be picked again.
        if (ZrRhythmViewPresenter.I != null)
            ZrRhythmViewPresenter.I.GetSelectCard().Reset([.. pProgress.Picks.Take(ZrDef.c_sCardCountFirst).SelectMany(pick => pick)]);
    }

    public static void _DeletePlayData() => Files.Delete(ZrDef.GetSerializePath());
}
