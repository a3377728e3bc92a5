/*
 * Checks a drama by executing its script with commands that draw and play nothing but verify the
 * pictures, table cells and cues they name. Run starts a fresh machine for each list of answers;
 * Play executes it until the end or the first choice without an answer, and Run then repeats it
 * with each possible answer added. The object also serves the script's own texts to the machine,
 * so a drama must carry every table it uses.
 */
using System.Text;
using Kv;
using Troupe.Engine;

namespace Troupe.World.Stories;

/// <summary>
/// Runs a script on the game's own machine, to its end and through every choice. The commands are stand-ins that only look whether
/// what a line names is there.
/// </summary>
internal sealed class Rehearsal(Drama drama, int[] answers) : IExternalDataProvider
{
    // More in one run, and the answers lead round in a circle.
    private const int MostChoices = 6;

    private readonly Kv.Environment environment = new();
    private VMState? machine;
    /// <summary>
    /// The number of answers in the latest selector command, and how many choices this run has
    /// already passed.
    /// </summary>
    private int offered, answered;

    /// <exception cref="FormatException">
    /// A label, picture, cell or cue is missing, or the script never ends; with file and line.
    /// </exception>
    public static void Run(Drama drama, params int[] answers)
    {
        int open = new Rehearsal(drama, answers).Play();
        // Each longer list starts again from the beginning. Two choices in a row with two answers
        // each take 1 + 2 + 4 = 7 runs.
        for (int answer = 1; answer <= open; answer++) Run(drama, [.. answers, answer]);
    }

    /// <returns>How many answers the first choice has that it had none for; 0 when it came to the end.</returns>
    private int Play()
    {
        foreach (var command in new DefaultCommandSetFactory(this).Create()) environment.AddCommand(new StandIn(command, Examine));
        // A message that opens with '(' has a line but no file, so the drama's origin is put
        // before it.
        try { machine = new VMState(environment, new ProgramData(environment, new StringReader(drama.Script), this)); }
        catch (FormatException e) { throw new FormatException((e.Message[0] == '(' ? drama.Origin : "") + e.Message); }
        machine.Goto("start", false);
        machine.Exec(false);
        var (file, line) = machine.Source;
        if (machine.Error) throw new FormatException($"{(file.Length > 0 ? file : drama.Origin)}({line}): {machine.ErrorDetail.TrimEnd()}");
        // A pause means that selectorShow ran out of answers; the count then tells Run how many
        // branches to try.
        return machine.Pause ? offered : 0;
    }

    private void Examine(string command, string[] arguments)
    {
        var line = new Arguments(arguments);
        // Null where the line lacks the key; the patterns below then fail and nothing is checked.
        string? Value(string key) => line.Raw(key)?.Replace("\"", "");
        switch (command)
        {
            case "sprite" or "mask" or "texChange" when Value("file") is { } file: Need(file, ".png", ".svg"); break;
            case "prefab" when Value("file") is { } file: Need(file, ".xml", ".xml"); break;
            case "textSet" or "logSet" when Value("csv") is { } code: Cell(code); break;
            // Only a text with '@' is a reference to a cell; other text is shown as it stands.
            case "selectorSet" when Value("text") is { } text && text.Contains('@'): Cell(text); break;
            case "soundPlay":
                string path = Value(line.LastKey("bgm", "se", "voice") ?? "se") ?? "";
                bool isCode = bool.Parse(Value("useCsv") ?? "false");
                // With useCsv the path names a table row, whose two cells give sheet and cue;
                // otherwise it is written 'sheet#cue'.
                NeedCue(isCode ? [Cell(path, "acbFileName"), Cell(path, "voiceId")] : path.Split('#'));
                break;
            case "selector": offered = int.Parse(Value("num") ?? "0"); break;
            // This must stand before the next case: with six answers given, a seventh choice would
            // otherwise pause and be explored further.
            case "selectorShow" when answered == MostChoices: throw new FormatException("the choices never end");
            case "selectorShow" when answered == answers.Length: machine!.Pause = true; break;
            case "selectorShow":
                // Answers count from 1, as Run hands them out.
                environment.SetVarClassValue(Kv.Environment.c_RESERVED_VAR_NAME_SELECTION, answers[answered++], true);
                break;
        }
    }

    private void Need(string name, string ending, string shippedEnding)
    {
        // A picture may come from the shipped folder or from the drama's list, with a different
        // ending in each: 'x.svg' there, 'x.png' here.
        bool isShipped = File.Exists(Path.Combine(Files.ShippedFolder, "PersistentCharageki", name + shippedEnding));
        if (!isShipped && !drama.Files.Contains(name + ending)) throw new FormatException($"there is no '{name}{ending}'");
    }

    private void NeedCue(string[] sound)
    {
        // A table row with both cells empty stands for silence.
        if (sound is ["", ""]) return;
        string? sheet = drama.Files.Find(file => Path.GetFileNameWithoutExtension(file) == Path.GetFileNameWithoutExtension(sound[0]));
        // Sheets match by bare name, without folder or ending. CuesOf gives null for a sheet it
        // does not know, which is taken to be the drama's own voices.
        if (sheet is null || !(StorySounds.CuesOf(sheet) ?? drama.VoiceCues).Contains(sound[^1]))
            throw new FormatException($"there is no cue '{string.Join('#', sound)}'");
    }

    /// <summary>
    /// A malformed code, a missing table, row or cell all end in null and so in the same message. A
    /// given field replaces the one that the code asks for.
    /// </summary>
    private string Cell(string code, string? field = null) =>
        (csvFunc.ParseCode(code, out string table, out string key, out string value, out string asked)
            ? ProvideCsv(table)?.GetRows(key, value).FirstOrDefault()?.GetCell(field ?? asked)?.value : null)
        ?? throw new FormatException($"there is no cell '{code}'");

    public byte[]? ProvideBinary(string path) => drama.Texts.TryGetValue(path, out string? text) ? Encoding.UTF8.GetBytes(text) : null;

    public csvPack? ProvideCsv(string path) => ProvideBinary(path + ".csv") is { } table ? csvPack.Load(table) : null;

    /// <summary>
    /// Nothing is loaded here, as Examine checks pictures by name alone.
    /// </summary>
    public Sprite? ProvideSprite(string path) => null;

    public SceneObject? ProvideTemplate(string path) => null;

    public CharagekiFont? ProvideFont(string path) => null;

    private sealed class StandIn(ICharagekiCommand real, Action<string, string[]> examine) : ICharagekiCommand, IAdditionalCommandHandler
    {
        public string CommandName { get; } = real.CommandName;

        public void Execute(string[] arguments, Kv.Program program) => examine(CommandName, arguments);

        /// <summary>
        /// Passed on to the real command, so that whatever it adds to the program is there in
        /// rehearsal too.
        /// </summary>
        public void AddCommand(string[] arguments, List<AdditionalCommandEntry> additionalCommands) =>
            (real as IAdditionalCommandHandler)?.AddCommand(arguments, additionalCommands);
    }
}
