/*
 * Holds the data set that the result pages read through their group, and loads the frame whose
 * pictures they share. The outcome decides only the first page; from there each page moves on by
 * itself.
 */
namespace Troupe.Client;

/// <summary>The result of an attempt, as a screen whose pages are the panels.</summary>
public class KvScreenChallengeStageResultGroup : Component
{
    public enum eSCREEN_INDEX { CONTINUATION, COMPLETION_SCORE, COMPLETION_EXP }

    private static readonly KvHandover<KvChallengeStageDataSet> s_dataSet = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvSwitchList switchList;
    [Set] public KvStageResultFrame frame;

    public KvChallengeStageDataSet DataSet { get; private set; }

    public static void SetInputParam(KvChallengeStageDataSet pStageDataSet) => s_dataSet.Leave(pStageDataSet);

    protected override void OnCreated()
    {
        DataSet = s_dataSet.Take();
        KvStage.LoadOnAwake(this, ct =>
        {
            // A clear opens COMPLETION_SCORE, which later switches to COMPLETION_EXP; any other
            // outcome opens CONTINUATION.
            switchList.SetIndex((int)(DataSet.IsCleared ? eSCREEN_INDEX.COMPLETION_SCORE : eSCREEN_INDEX.CONTINUATION));
            return frame.LoadAsync(DataSet, ct);
        });
    }

    protected override void OnStarted() => thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
}
