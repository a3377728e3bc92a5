namespace Troupe.Server;

/// <summary>Where the server keeps its things and how it can be reached. It only ever listens on this machine.</summary>
public sealed record ServerOptions
{
    /// <summary>Players, keys and certificates. Never the game's own data folder, which the game may wipe.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The published sample world; null plays without pictures, songs and stories.</summary>
    public string? WorldFolder { get; init; }

    /// <summary>Waits until a file of the world is there, which may still be in the making; called from any thread.</summary>
    public Func<string, Task> Make { get; init; } = _ => Task.CompletedTask;

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Port of the time server; 0 takes the same number if that is free.</summary>
    public int TimePort { get; init; }

    /// <summary>The clock by which players live.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The show that it recommends to a new installation, asked from any thread. Every machine can play the drawn one.</summary>
    public Func<Client.KvScreenZethLive.eLIVE_OPERATION_TYPE> Show { get; init; } =
        () => Client.KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;

    /// <summary>
    /// Hears of each call once it is carried out, and whether the server serves its kind; from any thread. When it returns false,
    /// the answer is lost on its way.
    /// </summary>
    public Func<Client.KvAPIDef.eAPITYPE, bool, bool>? Overhear { get; init; }

    /// <summary>New players have the tutorial behind them, and cards as if they had come through it.</summary>
    public bool SkipsTutorial { get; init; }

    /// <summary>For the workshop: a refusal to give in place of carrying a call out.</summary>
    internal Func<Client.KvAPIDef.eAPITYPE, Refusal?>? Refuses { get; init; }

    /// <summary>For tests and the workshop: the same luck each time.</summary>
    internal int? Seed { get; init; }

    /// <summary>Where failures are reported, from any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
