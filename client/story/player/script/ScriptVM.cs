namespace Kv;

/// <summary>Holds the run of the one story that plays.</summary>
public sealed class ScriptVM
{
    private static ScriptVM? instance;

    private VMState? vmState;

    public static ScriptVM GetInstance() => instance ??= new ScriptVM();

    /// <summary>Compiles a script with the commands that the environment has by now, in place of the one before.</summary>
    /// <exception cref="FormatException">It cannot be compiled.</exception>
    public void Load(TextReader script, Environment environment, IExternalDataProvider externalDataProvider)
    {
        CleanUp();
        vmState = new VMState(environment, new ProgramData(environment, script, externalDataProvider));
    }

    public VMState? GetState() => vmState;

    public Environment? GetEnvironment() => vmState?.GetEnvironment();

    public void CleanUp() => vmState = null;

    /// <inheritdoc cref="VMState.BuildCombinedSymbolName"/>
    public string BuildCombinedSymbolName(string symbolName) => vmState?.BuildCombinedSymbolName(symbolName) ?? symbolName;
}
