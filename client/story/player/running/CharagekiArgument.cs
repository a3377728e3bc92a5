namespace Kv;

/// <summary>What a story is started with.</summary>
public sealed class CharagekiArgument
{
    public byte[]? ScriptData { get; init; }

    /// <summary>Stands before a file's name when it is looked for among what the game ships with.</summary>
    public string ResourceBasePath { get; init; } = "";

    public string StartLabel { get; init; } = "start";
    public required ICharagekiCommandSetFactory CommandSetFactory { get; init; }
    public required ICharagekiInputHandler InputHandler { get; init; }
    public required IExternalDataProvider ExternalDataProvider { get; init; }

    /// <summary>Seconds for which a line stands while all is skipped.</summary>
    public float SkipAllInterval { get; init; }

    public bool AutoTapEnabled { get; init; }

    /// <summary>Seconds for which a finished line stands in the auto mode.</summary>
    public float AutoTapInterval { get; init; } = 2;

    /// <summary>Seconds within which a second tap skips; with 0 the first one does.</summary>
    public float DoubleTapDuration { get; init; }

    public bool IsDebugMode { get; init; }
}
