namespace Troupe.Client;

/// <summary>Reads one kind of links: what it is, a colon, where to, and perhaps ?key=value.</summary>
public abstract class KvBannerLinkCreaterBase
{
    protected const char c_SPLIT_CHAR = ':', c_ID_ASSIGNMENT_DELIMITER = '?', c_ID_EXTRACTION_DELIMITER = '=';

    public abstract KvBannerLinkBase Create(string pLinkTo);

    public string ExtractionKey(string pIdString) => pIdString.Split(c_ID_EXTRACTION_DELIMITER)[0];

    /// <summary>The value; empty when there is none.</summary>
    public string ExtractionStringByIdString(string pIdString) =>
        pIdString.Split(c_ID_EXTRACTION_DELIMITER) is [_, var value, ..] ? value : "";

    /// <summary>0 for what is no number.</summary>
    public int ExtractionIdByIdString(string pIdString) => int.TryParse(ExtractionStringByIdString(pIdString), out int id) ? id : 0;

    /// <summary>Cuts a link into its target and the part with the value; false when one of them is malformed.</summary>
    protected static bool TryCut(string pLinkTo, out string target, out string? idString)
    {
        target = "";
        idString = null;
        if (pLinkTo.Split(c_SPLIT_CHAR) is not [_, { Length: > 0 } place, ..]) return false;
        string[] parts = place.Split(c_ID_ASSIGNMENT_DELIMITER);
        target = parts[0];
        idString = parts.Length > 1 ? parts[1] : null;
        return idString is null || idString.Contains(c_ID_EXTRACTION_DELIMITER);
    }
}
