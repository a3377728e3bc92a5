namespace Kv;

/// <summary>One step of a compiled script.</summary>
public sealed class Program(Action<VMState, Program>? command)
{
    public Action<VMState, Program>? theCommand = command;

    /// <summary>Its place among the steps.</summary>
    public int sId = -1;

    /// <summary>The machine skips while it runs this step.</summary>
    public bool isSkip;

    /// <summary>Where it is written: the included file, or nothing for the main script, and the line from 1.</summary>
    public (string File, int Line) Source { get; init; }

    /// <summary>Whatever fails in the step becomes an error of the machine.</summary>
    public void InvokeProgram(VMState state, bool bIsSkip)
    {
        isSkip = bIsSkip;
        try { theCommand?.Invoke(state, this); }
        catch (Exception e) { state.SetError(e.Message); }
    }
}
