/*
 * Pairs a code with its messages and tracks edits as bit flags, which the Set methods combine and
 * the Is methods test.
 */
namespace Troupe.Client;

/// <summary>One code with its texts in an editing tool.</summary>
public class KvLocalizeDataRow
{
    [Flags]
    public enum eROW_STATE { UNCHANGED = 1, ADDED = 2, MODIFIED = 4, DELETED = 8 }

    public string code = "";
    public List<KvLocalizeMessage> messages = [];
    public eROW_STATE rowState = eROW_STATE.UNCHANGED;

    /// <summary>In the tool's list.</summary>
    public float height;

    /// <summary>
    /// Copies each message, so edits to the clone leave this row alone; rowState and height aren't
    /// carried over and start at UNCHANGED and 0.
    /// </summary>
    public KvLocalizeDataRow Clone() => new() { code = code, messages = [.. messages.Select(m => m.Clone())] };

    public void CorrectNewLine() => messages.ForEach(m => m.message = m.message.Replace("\r\n", "\n"));

    public bool IsUnchanged() => rowState == eROW_STATE.UNCHANGED;

    public bool IsAdded() => rowState == eROW_STATE.ADDED;

    public bool IsDeleted() => rowState.HasFlag(eROW_STATE.DELETED);

    public void SetUnchanged() => rowState = eROW_STATE.UNCHANGED;

    public void SetAddedRow() => rowState |= eROW_STATE.ADDED;

    /// <summary>
    /// Clears UNCHANGED but keeps the other flags: 1 becomes 4, and ADDED (2) becomes 6.
    /// </summary>
    public void SetModified() => rowState = rowState & ~eROW_STATE.UNCHANGED | eROW_STATE.MODIFIED;

    public void SetDeleted() => rowState |= eROW_STATE.DELETED;
}
