/*
 * Splits the declaration into type, name and text, converts the text by its type and creates the
 * variable in the machine's environment.
 */
namespace Kv;

/// <summary>"var int count=3" declares a variable; a second time changes nothing.</summary>
public sealed class CommandVar : ICharagekiCommand
{
    public string CommandName => "var";

    public void Execute(string[] arguments, Program program)
    {
        // "int count=3" gives type "int" and rest "count=3", then name "count" and text "3". A
        // missing blank or "=" throws.
        if (arguments.FirstOrDefault()?.Split(' ') is not [var type, var rest, ..] || rest.Split('=') is not [var name, var text, ..])
            throw new FormatException("var needs a type, a blank and name=value.");
        var machine = ScriptVM.GetInstance();
        void Create(VarClass.eVARTYPE kind, object value) =>
            machine.GetEnvironment()?.CreateVarClass(machine.BuildCombinedSymbolName(name), kind, value);

        // Only the matching case converts the text; a type not listed here declares nothing and
        // raises no error.
        switch (type)
        {
            case "float": Create(VarClass.eVARTYPE.FLOAT, TextFormater.KvFormatVarToFloat(text)); break;
            case "int": Create(VarClass.eVARTYPE.INT, TextFormater.KvFormatVarToInt(text)); break;
            case "bool": Create(VarClass.eVARTYPE.BOOL, TextFormater.KvFormatVarToBool(text)); break;
            case "string": Create(VarClass.eVARTYPE.STRING, TextFormater.FormatText(TextFormater.TrimQuotation(text))); break;
        }
    }
}
