namespace Troupe.Client;

/// <summary>The table of texts as an editing tool keeps it.</summary>
public class KvLocalizeDataTable
{
    public List<KvLocalizeDataRow> rows = [];
}
