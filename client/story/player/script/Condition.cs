using System.Globalization;
using System.Text.RegularExpressions;

namespace Kv;

/// <summary>
/// What stands after "if". The first match of the pattern decides, and scripts rely on what follows from that: a decimal point
/// and a minus sign end a symbol.
/// </summary>
internal sealed partial class Condition(string text, string header)
{
    private readonly GroupCollection parts = conditionPattern().Match(text).Groups;

    /// <exception cref="FormatException">A variable that is no text holds no number.</exception>
    public bool Holds(Environment environment) =>
        (Evaluate(parts[1].Value, environment), parts[2].Value, Evaluate(parts[3].Value, environment)) switch
        {
            (double left, "<", double right) => left < right,
            (double left, "<=", double right) => left <= right,
            (double left, ">", double right) => left > right,
            (double left, ">=", double right) => left >= right,
            (double left, "==", double right) => left == right,
            (double left, "!=", double right) => left != right,
            (string left, "==", string right) => left == right,
            (string left, "!=", string right) => left != right,
            _ => false,
        };

    private object Evaluate(string symbol, Environment environment)
    {
        if (environment.FindVarClass(TextFormater.CombineLabelHeader(header, symbol)) is { } variable)
            return variable.varType == VarClass.eVARTYPE.STRING ? variable.Text : double.Parse(variable.Text, CultureInfo.InvariantCulture);
        return double.TryParse(symbol, CultureInfo.InvariantCulture, out double number) ? number : TextFormater.FormatPath(symbol);
    }

    [GeneratedRegex("""((?:\w+::)?\w+|"\w+")\s?(<=|>=|==|!=|<|>|)\s?((?:\w+::)?\w+|"\w+")""")]
    private static partial Regex conditionPattern();
}
