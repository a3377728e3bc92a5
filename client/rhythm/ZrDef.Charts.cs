using System.Globalization;
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <content>From the values of a chart to notes and their links.</content>
public static partial class ZrDef
{
    /// <summary>The chart's name within the song's bundle; empty for what has no chart.</summary>
    public static string GetBntName(eDIFFICULTY eDifficulty) => eDifficulty switch
    {
        eDIFFICULTY.DEBUT => s_pBNT_NAME_DEBUT,
        eDIFFICULTY.REGULAR => s_pBNT_NAME_REGULAR,
        eDIFFICULTY.PRO => s_pBNT_NAME_PRO,
        _ => "",
    };

    /// <summary>The number after "da" in a name, or -1.</summary>
    public static int GetMusicIdFromName(string pName) =>
        Regex.Match(pName, s_pRegexDataFolder) is { Success: true } match
            ? int.Parse(match.Value.AsSpan(2), NumberStyles.None, CultureInfo.InvariantCulture) : -1;

    /// <summary>Whether a kind is flicked once, short or long.</summary>
    public static bool IsFlickNote(eNOTE_TYPE eType) => eType is >= eNOTE_TYPE.FLICK_UP and <= eNOTE_TYPE.FLICK_RIGHT
        or >= eNOTE_TYPE.LONG_FLICK_UP and <= eNOTE_TYPE.LONG_FLICK_RIGHT;

    public static bool IsContinuousFlick(eFLICKCHAINFLAG eFlag) => eFlag is >= eFLICKCHAINFLAG.TRUE and <= eFLICKCHAINFLAG.ZIGZAG;

    public static bool IsSlide(eFLICKCHAINFLAG eFlag) =>
        eFlag is >= eFLICKCHAINFLAG.SLIDE_HEAD and <= eFLICKCHAINFLAG.SLIDE_TAIL_FLICK_REV;

    /// <summary>A note at a tick; one that lasts two ticks or more is long.</summary>
    public static ZrNote MakeNote(int sLane, int sTick, int sLength, int sGenerateIndex, eNOTE_TYPE eType, int sTickPerBeat, float fBpm)
    {
        CalcKeyOnAndOffSample(fBpm, sTickPerBeat, sTick, sLength, out long lKeyOn, out long lKeyOff);
        return new ZrNote(lKeyOn, lKeyOff, sGenerateIndex, sLength < 2 ? eType : eType + c_sLongKindOffset) { sLaneId = sLane };
    }

    public static void CalcKeyOnAndOffSample(float fBpm, int sTickPerBeat, int sTick, int sLength, out long lKeyOn, out long lKeyOff)
    {
        double perTick = s_sSampleRate / ((double)fBpm / 60 * sTickPerBeat);
        lKeyOn = (long)(perTick * sTick);
        lKeyOff = sLength == 1 ? lKeyOn + 1 : (long)(perTick * (sTick + sLength));
    }

    /// <summary>A link to the next note of a chain; false where the chart names none.</summary>
    public static bool TryToMakeChainData(eFLICKCHAINFLAG eFlag, int sFromLane, int sFromTick, int sToLane, int sToTick,
        out ZrFlickChainData? pData)
    {
        pData = null;
        if (sToLane < 0 || sToTick < 0 || eFlag == eFLICKCHAINFLAG.FALSE) return false;
        pData = new ZrFlickChainData
        {
            eChainFlag = eFlag, sPreviousLaneNumber = sFromLane, sPreviousTickNumber = sFromTick, sNextLaneNumber = sToLane,
            sNextTickNumber = sToTick,
        };
        return true;
    }

    /// <summary>A link between notes of two lanes on one moment; only from a lower lane to a higher one.</summary>
    public static bool TryToMakeSameNoteData(eSAME_NOTE_TIMING eTiming, int sFromLane, int sFromTick, int sToLane, int sToTick,
        out ZrSameNoteData? pData)
    {
        pData = null;
        if (sFromLane >= sToLane || eTiming == eSAME_NOTE_TIMING.MAX || sToTick < 0 || sToLane < 0) return false;
        pData = new ZrSameNoteData
        {
            eSameTiming = eTiming, sFromLaneNumber = sFromLane, sFromTickNumber = sFromTick, sToLaneNumber = sToLane,
            sToTickNumber = sToTick,
        };
        return true;
    }

    /// <summary>Sets what follows each note. The maps hold each lane's notes by tick; a link to nowhere throws.</summary>
    public static void ConnectFlickChains(IReadOnlyList<Dictionary<int, ZrNote>> pNoteMaps, IEnumerable<ZrFlickChainData> pLinks)
    {
        foreach (var link in pLinks)
        {
            var from = pNoteMaps[link.sPreviousLaneNumber][link.sPreviousTickNumber];
            var to = pNoteMaps[link.sNextLaneNumber][link.sNextTickNumber];
            if (IsContinuousFlick(link.eChainFlag)) from.pNextNote_CHAIN = to;
            else if (IsSlide(link.eChainFlag)) from.pNextNote_SLIDE = to;
        }
    }

    /// <inheritdoc cref="ConnectFlickChains"/>
    public static void ConnectSameNotes(IReadOnlyList<Dictionary<int, ZrNote>> pNoteMaps, IEnumerable<ZrSameNoteData> pLinks)
    {
        foreach (var link in pLinks)
            pNoteMaps[link.sFromLaneNumber][link.sFromTickNumber].pNextNote_SAME[(int)link.eSameTiming] =
                pNoteMaps[link.sToLaneNumber][link.sToTickNumber];
    }
}
