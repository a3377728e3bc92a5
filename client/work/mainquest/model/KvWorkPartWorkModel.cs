/*
 * Joins a work's master row to its slot and colours. Initialize sets everything; Reload replaces
 * only the master row and leaves index and colours alone, so a row must be attached by either
 * before the name or type is read.
 */
namespace Troupe.Client;

/// <summary>One of the four works of a run, with the colours by which the player knows it.</summary>
public class KvWorkPartWorkModel
{
    [Set] private Vector4 mbrColorMain = Vector4.One, mbrColorOutline = Vector4.One;
    /// <summary>
    /// KvWorkPartLogic uses it as a position in its per-work lists; -1 fails Validate until
    /// Initialize.
    /// </summary>
    [Set] private int mbrIndex = -1;

    private KvMasterQuestWork mbrMstWork;

    public void Initialize(int sIndex, Color main, Color outline, KvMasterQuestWork pMstWork)
    {
        mbrIndex = sIndex;
        mbrColorMain = ToSaved(main);
        mbrColorOutline = ToSaved(outline);
        mbrMstWork = pMstWork;
    }

    public void Reload(KvMasterQuestWork pMstWork) => mbrMstWork = pMstWork;

    public bool Validate() => mbrIndex is >= 0 and < KvScreenWorkGroup.c_WORK_NUM;

    public int GetIndex() => mbrIndex;

    public KvMasterQuestWork GetMstWork() => mbrMstWork;

    public string GetName() => mbrMstWork.name;

    public int GetWorkType() => mbrMstWork.workType;

    public Color GetMainColor() => ToColor(mbrColorMain);

    public Color GetOutlineColor() => ToColor(mbrColorOutline);

    /// <summary>
    /// Alpha travels in W; ToColor must read the same order.
    /// </summary>
    private static Vector4 ToSaved(Color color) => new(color.R, color.G, color.B, color.A);

    private static Color ToColor(Vector4 saved) => new(saved.X, saved.Y, saved.Z, saved.W);
}
