/*
 * Compiles a script, while being constructed, into the flat list of steps that VMState walks by
 * index. InternalParseScript reads a text and calls itself for branches and includes, and AddJump,
 * Add and AddCommandInvoke append the steps. Branches become relative jumps, labels become indexes
 * under their full names, and an included text gets a region that gives its namespace.
 * VMState.Exec adds one to the position after each step, and the jumps count on that.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Kv;

/// <summary>A script and all that it includes, compiled into one list of steps. It does not change while a story runs.</summary>
public sealed partial class ProgramData
{
    // No tale comes near these; a script that includes itself would never stop.
    private const int MostNesting = 64, MostIncludes = 256;

    public readonly List<Program> programList = [];
    public readonly Dictionary<string, int> labels = [];
    public readonly List<OuterHeaderRegion> headerRegions = [];

    private readonly Environment environment;
    private readonly IExternalDataProvider externalDataProvider;
    private (string File, int Line) source = ("", 0);
    private int includeCount;

    /// <exception cref="FormatException">A label stands twice, a word lacks its argument, or an included file is missing.</exception>
    public ProgramData(Environment environment, TextReader script, IExternalDataProvider externalDataProvider)
    {
        this.environment = environment;
        this.externalDataProvider = externalDataProvider;
        try { InternalParseScript(script, 0, "", 0); }
        catch (FormatException e) { throw new FormatException($"{source.File}({source.Line}): {e.Message}", e); }
        for (int i = 0; i < programList.Count; i++) programList[i].sId = i;
    }

    public int ProgramMaxCount => programList.Count;

    public void InvokeAt(int programId, VMState vmState, bool skip) => programList[programId].InvokeProgram(vmState, skip);

    /// <summary>
    /// A missing label gives -1, since 0 is a valid step.
    /// </summary>
    public bool TryFindLabelId(string labelName, out int programId) => (programId = labels.GetValueOrDefault(labelName, -1)) >= 0;

    public string GetHeaderNameFromProgramId(int sProgId) => headerRegions.Find(region => region.Contains(sProgId))?.Header ?? "";

    /// <summary>Compiles to the end of the text or of the branch, and tells how far a jump over that branch goes.</summary>
    private int InternalParseScript(TextReader reader, int startId, string header, int depth)
    {
        // An elif is compiled inside the branch before it, so each one in a chain goes a level
        // deeper and counts towards this limit.
        if (depth > MostNesting) throw new FormatException("conditions or includes are nested too deeply");
        int first = programList.Count;
        var includes = new List<(string Path, string Text, string Header)>();
        int Body() => InternalParseScript(reader, startId, header, depth + 1);

        while (reader.ReadLine() is { } line)
        {
            source.Line++;
            if (LineParser.ParseLine(line) is not { } data) continue;
            string Argument() => data.Arguments.FirstOrDefault() ?? throw new FormatException($"{data.CommandName} needs a name");

            switch (data.CommandName)
            {
                case "endif": return programList.Count - first;
                case "if": AddJump(new Condition(data.BuildConcatArguments(), header), Body); break;
                // For the lines if, x, else, y, endif the steps are 0 test, 1 x, 2 jump, 3 y. The
                // first branch begins at 1 and mark is 3, so the test gets the distance 3 - 1 = 2
                // and lands on 0 + 2 + 1 = 3; step 2 gets the distance 1 and lands on 4. The
                // innermost branch reads the endif, which ends the whole chain.
                case "else" or "elif":
                    int mark = programList.Count + 1;
                    AddJump(null, () =>
                    {
                        if (data.CommandName == "else") return Body();
                        AddJump(new Condition(data.BuildConcatArguments(), header), Body);
                        return programList.Count - mark;
                    });
                    return mark - first;
                case "goto":
                    string target = Argument();
                    // The label is looked up when the step runs, so it may stand further down; a
                    // missing one is then an error of the machine.
                    Add((state, _) => state.Goto(target, true));
                    break;
                case "gosub":
                    string routine = Argument();
                    Add((state, _) => state.Gosub(routine));
                    break;
                case "return": Add(static (state, _) => state.Return()); break;
                case "exit": Add(static (state, _) => state.Exit()); break;
                case LineParser.c_LABEL:
                    string label = TextFormater.CombineLabelHeader(header, Argument());
                    if (!labels.TryAdd(label, programList.Count)) throw new FormatException($"the label '{label}' stands twice");
                    break;
                case "include":
                    if (data.Arguments is [var file, var alias, ..] && IncludeName().Match(alias) is { Success: true } name)
                    {
                        string path = TextFormater.FormatPath(file);
                        // Fetched at once, so that a missing file is reported with this line, but
                        // compiled later, so that the steps of this text stay in one unbroken
                        // region.
                        includes.Add((path, Fetch(path), TextFormater.CombineLabelHeader(header, name.Groups[2].Value)));
                    }
                    break;
                default: AddCommandInvoke(data.CommandName, data.Arguments); break;
            }
        }

        // A text without steps gives a region such as 5 to 4, which contains nothing.
        headerRegions.Add(new OuterHeaderRegion(startId, programList.Count - 1, header));
        foreach (var include in includes)
        {
            source = (include.Path, 0);
            InternalParseScript(new StringReader(include.Text), programList.Count, include.Header, depth + 1);
        }
        return programList.Count - first;
    }

    /// <summary>
    /// Counts over the whole compilation: the nesting limit alone would let a script that includes
    /// itself twice double at each level.
    /// </summary>
    private string Fetch(string path) => ++includeCount > MostIncludes ? throw new FormatException("too many includes")
        : Encoding.UTF8.GetString(externalDataProvider.ProvideBinary(path) ?? throw new FormatException($"there is no file '{path}'"));

    private void Add(Action<VMState, Program> action) => programList.Add(new Program(action) { Source = source });

    /// <summary>A step that jumps over what is compiled after it, unless the condition holds.</summary>
    private void AddJump(Condition? unless, Func<int> compile)
    {
        int distance = 0;
        Add((state, _) =>
        {
            if (unless?.Holds(state.GetEnvironment()) != true) state.RelativeJump(distance);
        });
        // Known only once the branch is compiled; the step above reads the captured variable when
        // it runs, and so sees this value.
        distance = compile();
    }

    private void AddCommandInvoke(string commandName, string[] args)
    {
        // Looked up once, so a command must be in the environment before compiling. An unknown one
        // fails only when its step runs, not in a branch that is jumped over.
        var command = environment.FindCommand(commandName);
        if (command is null) Add((state, _) => state.SetError("COMMAND not found : " + commandName));
        else Add((_, step) => command.Execute(args, step));

        if (command is not IAdditionalCommandHandler handler) return;
        var further = new List<AdditionalCommandEntry>();
        handler.AddCommand(args, further);
        // These may expand in turn. Jumps over the line still fit, as distances count steps and
        // not lines.
        foreach (var entry in further) AddCommandInvoke(entry.CommandName, entry.Arguments);
    }

    [GeneratedRegex(@"(as)+\s+(\w*)")]
    private static partial Regex IncludeName();
}
