namespace Troupe.Client;

/// <summary>A gacha's rates by step and table, and which of them is looked at: at first the step that is due.</summary>
public class KvDialogGashaAvailableDataSet(KvResponseGashaItems pResponse)
{
    private readonly KvDialogGashaStepDataSet[] steps = [.. pResponse.gashaSteps.Select(step => new KvDialogGashaStepDataSet(step))];
    private int stepIndex = Math.Max(0, Array.FindLastIndex(pResponse.gashaSteps, step => step.isCurrent)), tableIndex;

    public bool IsStep() => steps.Length > 1;

    public int GetStepNum() => steps.Length;

    public int GetStepIndex() => stepIndex;

    /// <summary>With the step's first table.</summary>
    public void SetStepIndex(int index)
    {
        stepIndex = index;
        tableIndex = 0;
    }

    public int GetTableIndex() => tableIndex;

    public void SetTableIndex(int index) => tableIndex = index;

    public KvDialogGashaStepDataSet GetGashaStepDataSet(int index) => steps[index];

    public KvDialogGashaStepDataSet GetCurrentGashaStepDataSet() => steps[stepIndex];

    public KvDialogGashaAvailableIdolDataSet GetCurrentAvailableIdolDataSet() => steps[stepIndex].GetIdolDataSet(tableIndex);
}
