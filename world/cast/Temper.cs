namespace Troupe.World.Cast;

/// <summary>What an idol is like, by which she stands, moves and calls out.</summary>
public enum Temper
{
    /// <summary>Warm and bright, polite in an easy way.</summary>
    Sunny,
    /// <summary>Loud, quick, short sentences, many exclamation marks.</summary>
    Lively,
    /// <summary>Soft and unhurried, always polite.</summary>
    Gentle,
    /// <summary>Few words, precise, a dry joke now and then.</summary>
    Cool,
    /// <summary>Teases, giggles, asks questions back.</summary>
    Mischievous,
    /// <summary>Begins with "あ、あの…", breaks off, is brave at the end.</summary>
    Shy,
    /// <summary>Quiet and even, speaks in pictures.</summary>
    Calm,
    /// <summary>Half asleep, trails off, wonders at small things.</summary>
    Dreamy,
    /// <summary>Sure of herself, elegant or gruff, kind underneath.</summary>
    Proud,
}
