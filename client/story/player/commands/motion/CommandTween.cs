namespace Kv;

/// <summary>A command that sets something going. The machine does not wait for it; "se" on its line plays a sound with it.</summary>
public abstract class CommandTween : ICharagekiCommand, IAdditionalCommandHandler
{
    // Longer than anybody reads one story.
    private const float EndlessSeconds = 86_400;

    protected enum Channel { Position, Rotation, Scale }

    public abstract string CommandName { get; }

    public abstract void Execute(string[] arguments, Program program);

    public virtual void AddCommand(string[] arguments, List<AdditionalCommandEntry> additionalCommands)
    {
        string? first = arguments.Select(argument => new Arguments([argument]).Raw("se")).FirstOrDefault(value => value is not null);
        if (TextFormater.FormatPath(first ?? "") is { Length: > 0 } sound)
            additionalCommands.Add(new("soundPlay", ["se=" + sound, "loop=false", "useCsv=false"]));
    }

    /// <param name="plan">Reads the line, and gives the value for each part of the way from where the object stands.</param>
    protected static void Run(string[] arguments, Program program, Channel channel, Func<Arguments, Vector3, Func<float, Vector3>> plan,
        bool isTracked = true)
    {
        var line = new Arguments(arguments);
        var table = CommandTweenCommon.GetInstance();
        float seconds = line.Float("duration", 1);
        int loops = line.Int("loopCount");
        var loopType = table.GetLoopType(line.Word("loopType"));
        var ease = table.GetEase(line.Word("easeType", "OutElastic"));
        var target = line.Target;
        var way = plan(line, target is null ? default : Read(target, channel));
        if (target is null) return;

        bool isEndless = loops == CommandTweenCommon.c_LOOP_COUNT_INFINITY;
        float rounds = isEndless && seconds > 0 ? MathF.Ceiling(EndlessSeconds / seconds) : Math.Max(1, loops);
        void Show(float passed)
        {
            float round = MathF.Min(MathF.Floor(passed), rounds - 1), part = passed - round;
            if (loopType == CommandTweenCommon.LoopType.Yoyo && round % 2 == 1) part = 1 - part;
            var gained = loopType == CommandTweenCommon.LoopType.Incremental ? round * (way(1) - way(0)) : default;
            Write(target, channel, way(part is > 0 and < 1 ? ease(part) : part) + gained);
        }
        Show(0);
        Tween.Value(target, 0, rounds, seconds * rounds, Show);

        if (program.isSkip && !(isEndless && isTracked)) Tween.Kill(target, complete: true);
        else if (isTracked) TweenMonitor.AddMonitor(target, isEndless);
        // This monitor is not registered, and keeps all later motions of the object from being watched.
        if (!isTracked) target.GetOrAdd<TweenMonitor>();
    }

    // Whole turns that an object has behind it do not count: the next ones are made afresh.
    private static Vector3 Read(SceneObject target, Channel channel) => channel switch
    {
        Channel.Position => target.LocalPosition,
        Channel.Rotation => new(target.Angles.X % 360, target.Angles.Y % 360, target.Angles.Z % 360),
        _ => target.Scale,
    };

    private static void Write(SceneObject target, Channel channel, Vector3 value)
    {
        if (channel == Channel.Position) target.LocalPosition = value;
        else if (channel == Channel.Rotation) target.Angles = value;
        // Nothing here has depth, and what is flattened altogether could not be touched.
        else target.Scale = value.Z == 0 ? value with { Z = 1 } : value;
    }
}
