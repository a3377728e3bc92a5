/*
 * Keeps a variable's name, type and reserved mark fixed while varValue changes; Environment asks
 * MatchType before it writes a value, and takes a Copy of each reserved variable so that runs do
 * not share one.
 */
namespace Kv;

/// <summary>A variable of a script. Once a script has set it, it holds a text, whatever its type.</summary>
public sealed class VarClass(string name, VarClass.eVARTYPE type, object value, bool reserved)
{
    public enum eVARTYPE { FLOAT, BOOL, STRING, INT, UNKNOWN }

    public readonly string varName = name;
    public readonly eVARTYPE varType = type;
    public readonly bool isReserved = reserved;
    public object varValue = value;

    /// <summary>
    /// Invariant, so that Condition can read 0.5 back as a number under any culture.
    /// </summary>
    public string Text => FormattableString.Invariant($"{varValue}");

    public VarClass Copy() => new(varName, varType, varValue, isReserved);

    /// <summary>
    /// Goes by the exact runtime type: neither an int nor a double matches FLOAT.
    /// </summary>
    public static bool MatchType(VarClass theVar, object? value) => theVar.varType == value switch
    {
        int => eVARTYPE.INT,
        float => eVARTYPE.FLOAT,
        bool => eVARTYPE.BOOL,
        string => eVARTYPE.STRING,
        _ => eVARTYPE.UNKNOWN,
    };

    public override string ToString() => $"VarClass(varName={varName}, varValue={Text}, varType={varType}, isReserved={isReserved})";
}
