using System.Text;

namespace Kv;

/// <summary>One run of a compiled script: where it stands, and the flags for which it stops.</summary>
public sealed class VMState(Environment environment, ProgramData programData)
{
    /// <summary>A script that takes so many steps without once stopping goes round in a circle.</summary>
    public const int c_MOST_STEPS_AT_ONCE = 10_000;

    private readonly StringBuilder errorDetail = new();
    private readonly Stack<int> returnPoints = [];
    private int currentProgramId = -1;

    /// <summary>Waits for a tap.</summary>
    public bool Input { get; set; }

    /// <summary>A skip has come to its stop, and waits for a tap.</summary>
    public bool SkipInput { get; set; }

    /// <summary>Taps may cut movements, typing and waits short.</summary>
    public bool AllowSkipInput { get; set; }

    /// <summary>A choice or a dialog is open.</summary>
    public bool Pause { get; set; }

    /// <summary>Waits for some time.</summary>
    public bool Wait { get; set; }

    /// <summary>For the rest of the frame the script waits, and a tap does not take it on.</summary>
    public bool Lock { get; set; }

    /// <summary>Ends this <see cref="Exec"/> after the step.</summary>
    public bool ExitExec { get; set; }

    public bool End => ProgramCount < 0 || ProgramCount >= MaxProgramCount;
    public bool Error => errorDetail.Length > 0;

    /// <summary>A line for each failure.</summary>
    public string ErrorDetail => errorDetail.ToString();

    /// <summary>The step that runs, or runs next.</summary>
    public int ProgramCount { get; private set; }

    public int MaxProgramCount => programData.ProgramMaxCount;

    /// <summary>Where the step that ran last is written.</summary>
    public (string File, int Line) Source { get; private set; } = ("", 0);

    public Environment GetEnvironment() => environment;

    /// <summary>The step before the one that runs, whichever way led there.</summary>
    public int GetCurrentProgramId() => currentProgramId;

    /// <summary>A label's or variable's name in the namespace of the place where the script stands.</summary>
    public string BuildCombinedSymbolName(string symbolName) =>
        TextFormater.CombineLabelHeader(programData.GetHeaderNameFromProgramId(currentProgramId), symbolName);

    /// <summary>Runs steps until a flag, an error or the end stops it. It always returns.</summary>
    public void Exec(bool bSkipMode)
    {
        ExitExec = false;
        for (int steps = 0; !(Input || SkipInput || Pause || Wait || End || Error || Lock || ExitExec); steps++)
        {
            if (steps == c_MOST_STEPS_AT_ONCE)
            {
                SetError("the script goes round without ever waiting.");
                return;
            }
            Source = programData.programList[ProgramCount].Source;
            programData.InvokeAt(ProgramCount, this, bSkipMode);
            currentProgramId = ProgramCount++;
        }
    }

    /// <returns>The label's full name.</returns>
    public string Goto(string labelName, bool bCalledInExec)
    {
        string name = BuildCombinedSymbolName(labelName);
        bool isFound = programData.TryFindLabelId(name, out int step);
        ProgramCount = isFound && bCalledInExec ? step - 1 : step;
        if (!isFound) SetError($"LABEL not found. '{name}'");
        return name;
    }

    public void Gosub(string labelName)
    {
        returnPoints.Push(ProgramCount);
        Goto(labelName, true);
    }

    public bool Return()
    {
        bool hasPoint = returnPoints.TryPop(out int step);
        if (hasPoint) ProgramCount = step;
        else SetError("return point stack is empty.");
        return hasPoint;
    }

    public void Exit() => ProgramCount = MaxProgramCount;

    /// <returns>Whether there is a step at the new place.</returns>
    public bool RelativeJump(int relation)
    {
        ProgramCount += relation;
        return !End;
    }

    public void SetError(string detail) => errorDetail.Append(detail).Append('\n');
}
