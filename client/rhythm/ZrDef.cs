namespace Troupe.Client;

/// <summary>
/// The shared definitions of the rhythm game. Every time in it counts samples at <see cref="s_sSampleRate"/>; a difference
/// is the note's sample less the clock's, so what is still to come is positive.
/// </summary>
public static partial class ZrDef
{
    /// <summary>The long kinds are the short ones plus <see cref="c_sLongKindOffset"/>.</summary>
    public enum eNOTE_TYPE
    {
        NORMAL, FLICK_UP, FLICK_DOWN, FLICK_LEFT, FLICK_RIGHT, FLICK_UP_DOUBLE, FLICK_LEFT_RIGHT, DOUBLE, TRIPLE,
        LONG_NORMAL, LONG_FLICK_UP, LONG_FLICK_DOWN, LONG_FLICK_LEFT, LONG_FLICK_RIGHT, LONG_FLICK_UP_DOUBLE,
        LONG_FLICK_LEFT_RIGHT, LONG_DOUBLE, LONG_TRIPLE, NONE
    }

    /// <summary>In order of quality: a larger value is a better judgement.</summary>
    public enum eNOTE_JUDGE_TYPE { NONE, LOST, MISS, GOOD, GREAT, PERFECT }

    /// <summary>What a finger does in a frame.</summary>
    public enum eTAP_INPUT_TYPE
    {
        NONE, BEGIN, HOLDING, HOLDING_FLICK_UP, HOLDING_FLICK_DOWN, HOLDING_FLICK_LEFT, HOLDING_FLICK_RIGHT,
        END_NORMAL, END_FLICK_UP, END_FLICK_DOWN, END_FLICK_LEFT, END_FLICK_RIGHT
    }

    /// <summary>How a note hangs together with the next one of a chain of flicks, or of a slide.</summary>
    public enum eFLICKCHAINFLAG
    {
        FALSE, TRUE, HEAD, ZIGZAG, SLIDE_HEAD, SLIDE_NEXT_RIGHT, SLIDE_NEXT_LEFT, SLIDE_LEFT_RIGHT, SLIDE_RIGHT_LEFT,
        SLIDE_TAIL, SLIDE_TAIL_FLICK, SLIDE_TAIL_FLICK_REV
    }

    /// <summary>Which end of each of two notes falls on the same moment.</summary>
    public enum eSAME_NOTE_TIMING { ON_ON, ON_OFF, OFF_ON, OFF_OFF, MAX }

    public enum eFirstFlick { LEFT, RIGHT }

    public enum eRANK_TYPE { RANK_C, RANK_B, RANK_A, RANK_S, RANK_SS }

    public enum eDIFFICULTY { DEBUT, REGULAR, PRO, MAX }

    public enum eNOTE_SOUND_TYPE { SOUND_A, SOUND_B }

    public enum eNOTE_VISUAL_TYPE { VISUAL_A, VISUAL_B, VISUAL_C }

    public enum eRHYTHM_ON_OFF_FLAG { EFFECT, SE, VOICE }

    public enum eLIVE_TYPE { STANDARD, ZORVI_LIVE, MARATHON_EVENT, CYCLE_EVENT }

    public enum eRHYTHM_MODE { A_MODE, B_MODE }

    public enum eQTE_PIECE_TYPE { NOP = -1, STAR, CIRCLE, SQUARE }

    /// <summary>The kind of a timeline block.</summary>
    public enum TimeLineBlockType { None, Groove, LastGroove, Performance, Result, Max }

    /// <summary>Where within a timeline block the song is.</summary>
    public enum TimelineBlockType
    {
        WAIT, PerformanceStart, RhythmGame, SCORE_FEEDBACK, SELECTING_CARD, SHOW_SELECTED_CARD, IN_QTE, STOP_PERFORMANCE, END
    }

    public const int s_sSampleRate = 44_100;
    public static long SamplesIn(float fSeconds) => (long)(fSeconds * s_sSampleRate);

    public const int c_sLongKindOffset = 9;

    public const string s_pSONG_DATA_PATH = "song_data";
    public const string s_pACB_NAME = "zr_acb", s_pAWB_NAME = "zr_awb";
    public const string s_pBNT_NAME_DEBUT = "zr_bnt_01", s_pBNT_NAME_REGULAR = "zr_bnt_02", s_pBNT_NAME_PRO = "zr_bnt_03";
    public const string s_pLYRICS_NAME = "zr_lyrics";
    public const string s_pSERIALIZE_DATA_PATH = "play_data";
    public const string s_pRegexDataFolder = @"da\d+";

    /// <summary>The mark of a binary chart.</summary>
    public const string c_pBntFormatId = "BNT";

    public const float c_fDetectHeadsetInterval = 0.5f;

    /// <summary>After so many seconds the clock is set by the music again.</summary>
    public const int c_sSyncInterval = 1;

    /// <summary>How many idols are picked for the first and for the second performance.</summary>
    public const int c_sCardCountFirst = 2, c_sCardCountSecond = 1;

    public const int c_sCenterIdolID = 2;

    /// <summary>Milliseconds.</summary>
    public const int c_sDefaultLatency = 0, c_sMinLatency = -1000, c_sMaxLatency = 1000;

    /// <summary>The sections of a chart in text form.</summary>
    public const string c_pATTR_KEY_BASIC = "BASIC", c_pATTR_KEY_OPTION = "OPTION", c_pATTR_KEY_BPM = "BPM",
        c_pATTR_KEY_CONTINUOUS = "CONTINUOUS", c_pATTR_KEY_SAME = "SAME";

    /// <summary>The slots in the order in which they fill up a choice that the player left open.</summary>
    public static readonly int[] s_pCardSelectBox = [2, 1, 3, 0, 4];

    /// <summary>The folder of the song that is played.</summary>
    public static string s_pSONG_DATA_PATH_PERSISTANT => KvDefinedPathSetter.PersistentDataPath + "/" + s_pSONG_DATA_PATH;

    /// <summary>The file that keeps a live that was broken off.</summary>
    public static string GetSerializePath() => KvDefinedPathSetter.PersistentDataPath + "/" + s_pSERIALIZE_DATA_PATH;
}
