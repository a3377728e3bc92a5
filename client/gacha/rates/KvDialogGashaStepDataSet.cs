/*
 * Holds one step's tab text and its tables, which are built as soon as the step is, so that a
 * change of table only picks another index.
 */
namespace Troupe.Client;

/// <summary>The tables of rates of one step.</summary>
public class KvDialogGashaStepDataSet(KvResponseGashaItemStep pStep)
{
    private readonly string mbrTabText = pStep.tabText;
    private readonly KvDialogGashaAvailableIdolDataSet[] mbrIdolDataSets =
        [.. pStep.itemTables.Select(table => new KvDialogGashaAvailableIdolDataSet(table))];

    public string GetTabText() => mbrTabText;

    public int GetTableNum() => mbrIdolDataSets.Length;

    public KvDialogGashaAvailableIdolDataSet GetIdolDataSet(int index) => mbrIdolDataSets[index];
}
