namespace Kv;

/// <summary>The variables and commands of one run of a story.</summary>
public sealed class Environment
{
    public const string c_RESERVED_VAR_NAME_RESOURCE_BASE_PATH = "RESOURCE_BASE_PATH", c_RESERVED_VAR_NAME_SELECTION = "_SELECTION";

    private static readonly VarClass[] reservedSymbol =
    [
        new(c_RESERVED_VAR_NAME_RESOURCE_BASE_PATH, VarClass.eVARTYPE.STRING, "Charageki/Common/", true),
        new(c_RESERVED_VAR_NAME_SELECTION, VarClass.eVARTYPE.INT, 0, true),
    ];

    /// <summary>By their full names.</summary>
    public Dictionary<string, VarClass> Symbols { get; } = reservedSymbol.ToDictionary(x => x.varName, x => x.Copy());

    public List<ICharagekiCommand> Commands { get; } = [];

    public void AddCommand(ICharagekiCommand command) => Commands.Add(command);

    /// <summary>Of two with one name, the one added first.</summary>
    public ICharagekiCommand? FindCommand(string name) => Commands.Find(command => command.CommandName == name);

    public VarClass? FindVarClass(string symbolName) => Symbols.GetValueOrDefault(symbolName);

    /// <returns>False when the name is taken.</returns>
    public bool CreateVarClass(string symbolName, VarClass.eVARTYPE varType, object value) =>
        Symbols.TryAdd(symbolName, new VarClass(symbolName, varType, value, false));

    public bool IsSymbolReserved(string symbolName) => FindVarClass(symbolName) is { isReserved: true };

    /// <returns>False when there is no such variable, it is of another type, or it is reserved and that is not allowed.</returns>
    public bool SetVarClassValue(string symbolName, object? value, bool allowUsingReservedSymbol)
    {
        if (IsSymbolReserved(symbolName) && !allowUsingReservedSymbol) return false;
        if (FindVarClass(symbolName) is not { } variable || !VarClass.MatchType(variable, value)) return false;
        variable.varValue = value!;
        return true;
    }
}
