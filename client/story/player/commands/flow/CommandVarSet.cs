namespace Kv;

/// <summary>"varSet count=4" gives a variable, even a reserved one, a new value; it is kept as text.</summary>
public sealed class CommandVarSet : ICharagekiCommand
{
    public string CommandName => "varSet";

    public void Execute(string[] arguments, Program program)
    {
        if (arguments.FirstOrDefault()?.Split('=') is not [var name, var text, ..]) throw new FormatException("varSet needs name=value.");
        var machine = ScriptVM.GetInstance();
        if (machine.GetEnvironment()?.FindVarClass(machine.BuildCombinedSymbolName(name)) is not { } variable) return;
        variable.varValue = TextFormater.FormatText(variable.varType == VarClass.eVARTYPE.STRING ? TextFormater.TrimQuotation(text) : text);
    }
}
