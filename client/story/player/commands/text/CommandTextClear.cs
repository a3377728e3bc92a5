/*
 * Stops any typing under way before it empties the text, so that the typewriter does not fill it
 * again.
 */
namespace Kv;

/// <summary>Empties a text box.</summary>
public sealed class CommandTextClear : ICharagekiCommand
{
    public string CommandName => "textClear";

    public void Execute(string[] arguments, Program program)
    {
        var target = new Arguments(arguments).Target;
        target?.Get<TextController>()?.Stop();
        target?.Get<Text>()?.Content = "";
    }
}
