/*
 * Execute finds the words, logs them and shows them, either typed by a TextController or all at
 * once. AddCommand reads the same line again and queues what must follow: first the voice, then
 * the wait for a tap.
 */
namespace Kv;

/// <summary>Shows a line and notes it in the backlog. Its voice, and the tap after typing, follow as steps of their own.</summary>
public sealed class CommandTextSet : ICharagekiCommand, IAdditionalCommandHandler
{
    public string CommandName => "textSet";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        string code = line.Name("csv");
        string cursor = line.Name("cursorName");
        bool isTyped = line.Flag("typeWriter");
        var cell = csvFunc.GetCellFromCode(code);
        // A cell found by its code wins over the text in the line.
        string words = cell?.value ?? TextFormater.FormatText(TextFormater.TrimQuotation(line.Raw("text") ?? ""));
        var story = CharagekiManager.I;
        // Logged before the target is looked up, so words without a text box still reach the
        // backlog.
        if (line.LastKey("csv", "text") is not null)
            story?.InternalAddBacklog(new(cell is null ? "" : code, words, line.Name("voice"), code));

        if (line.Target is not { } target) return;
        CommandText.ShowCursorObject(cursor, false);
        if (target.Get<Text>() is not { } text) return;
        // When the story is being skipped or the box is hidden, a typed line appears whole.
        if (isTyped && !program.isSkip && target.ActiveInTree)
        {
            var typewriter = target.GetOrAdd<TextController>();
            typewriter.Prepare(words, cursor);
            story?.RegisterTimeOfDisplayText(typewriter.GetTimeUntilDisplay());
        }
        else
        {
            // Typing left from an earlier line must not write over the new words.
            target.Get<TextController>()?.Stop();
            text.Content = words;
            // A typed line that appears whole registers a time of 0.
            if (isTyped) story?.RegisterTimeOfDisplayText(0);
            CommandText.ShowCursorObject(cursor, true);
        }
        TweenMonitor.AddMonitor(target, false);
    }

    public void AddCommand(string[] arguments, List<AdditionalCommandEntry> additionalCommands)
    {
        var line = new Arguments(arguments);
        string voice = TextFormater.FormatPath(line.Raw("voice") ?? ""), code = line.Raw("csv") ?? "";
        // Without a voice of its own, a line whose code ends in the voice column's name plays the
        // voice found through that code.
        bool usesCsv = voice.Length == 0 && code.EndsWith(CommonDef.voicePlayInsertCsvColumnName, StringComparison.Ordinal);
        if (usesCsv) voice = TextFormater.FormatPath(code);
        if (voice.Length > 0) additionalCommands.Add(new("soundPlay", ["voice=" + voice, "loop=false", $"useCsv={usesCsv}"]));
        if (bool.Parse(line.Raw("typeWriter") ?? "false")) additionalCommands.Add(new("input", []));
    }
}
