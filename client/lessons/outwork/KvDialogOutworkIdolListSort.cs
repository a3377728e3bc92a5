/*
 * Gives the card sort dialog a set of choices of its own for outwork, kept in static fields of
 * KvParamCache so that they outlast the dialog.
 */
namespace Troupe.Client;

/// <summary>Which cards are offered for a job, and in what order.</summary>
public class KvDialogOutworkIdolListSort : KvDialogCardSortBase
{
    public static KvDialogOutworkIdolListSort? I { get; private set; }

    protected override (int Filter, int Units, int Sort, int Order) Choices { get => Stored; set => Stored = value; }

    /// <summary>
    /// Static, so that ResetChoices works without an open dialog. Getter and setter must list the
    /// four in the same order; as all are int, a swap would compile unnoticed.
    /// </summary>
    private static (int, int, int, int) Stored
    {
        get => (KvParamCache.s_OUTWORK_FILTER, KvParamCache.s_OUTWORK_UNIT_FILTER, KvParamCache.s_OUTWORK_SORT,
            KvParamCache.s_OUTWORK_ORDER);
        set => (KvParamCache.s_OUTWORK_FILTER, KvParamCache.s_OUTWORK_UNIT_FILTER, KvParamCache.s_OUTWORK_SORT,
            KvParamCache.s_OUTWORK_ORDER) = value;
    }

    public static void ResetChoices() => Stored = c_DEFAULT_CHOICES;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
