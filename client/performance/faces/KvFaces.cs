namespace Troupe.Client;

/// <summary>
/// The faces of the idols that are in sight: their eyes blink, and their lips move while their voices sound. The pictures bring what
/// they need for that along, see <see cref="PictureCells"/>, so no screen has to ask for it.
/// </summary>
public class KvFaces : Component
{
    public enum ePLACE { EYES, LIPS }

    /// <summary>FEELING is how the picture was painted; only one whose eyes are shut there, or one of them, has an OPEN look.</summary>
    public enum eEYES { OPEN, HALF, SHUT, FEELING }

    public enum eLIPS { SHUT, SMALL, WIDE, FEELING }

    /// <summary>In each turn there is one blink, not before its time: they follow each other after 2 to 5 seconds.</summary>
    private const double c_TURN = 3.5, c_EARLIEST = 1, c_LATEST = 2.5, c_HALF = 0.04, c_SHUT = 0.08;

    /// <summary>How long a smile or a wink is held, and in which turns it comes again instead of a blink.</summary>
    private const double c_FEELING = 1.4;
    private const int c_FEELING_TURNS = 3;

    /// <summary>Those who come together hold their first one longer by up to so much, each by her own.</summary>
    private const double c_FIRST_FEELING = 0.9;

    /// <summary>From which loudness on the lips open: between two syllables they nearly shut.</summary>
    private const float c_SMALL = 0.07f, c_WIDE = 0.11f;

    protected override void OnFrame()
    {
        for (int i = 0; i < PictureCells.InSight.Count; i++)
        {
            var face = PictureCells.InSight[i];
            face.Show((int)ePLACE.EYES, (int)EyesOf(face, Time.Real - face.Since));
            face.Show((int)ePLACE.LIPS, (int)LipsOf(KvAudioManager.GetVoiceOf(face.Subject)));
        }
    }

    private static eEYES EyesOf(PictureCells face, double time)
    {
        int turn = (int)(time / c_TURN);
        double since = time % c_TURN - c_EARLIEST - (c_LATEST - c_EARLIEST) * Chance(face.Subject, turn);
        bool feels = face.Has((int)ePLACE.EYES, (int)eEYES.OPEN) && turn % c_FEELING_TURNS == 0;
        if (feels && turn == 0) since = Math.Max(0, time - c_FIRST_FEELING * Chance(face.Subject, turn));
        double shut = feels ? c_FEELING : c_SHUT;
        return since switch
        {
            < 0 => eEYES.OPEN,
            _ when feels && since < shut => eEYES.FEELING,
            < c_HALF => eEYES.HALF,
            _ when since < c_HALF + shut => eEYES.SHUT,
            _ when since < c_HALF + shut + c_HALF => eEYES.HALF,
            _ => eEYES.OPEN,
        };
    }

    /// <summary>From 0 to 1, the same on every machine.</summary>
    private static double Chance(int subject, int turn) => (uint)((subject * 31 + turn + 1) * -1640531527) / (double)uint.MaxValue;

    private static eLIPS LipsOf(KvAudioSource? voice) => voice?.Loudness switch
    {
        null => eLIPS.FEELING,
        < c_SMALL => eLIPS.SHUT,
        < c_WIDE => eLIPS.SMALL,
        _ => eLIPS.WIDE,
    };
}
