using System.Text;

namespace Troupe.Client;

/// <summary>
/// A handle on one shared text builder. Clear it when done, best with a using; two users at a time would mix texts.
/// </summary>
public readonly struct KvStringBuilder : IDisposable
{
    private static readonly StringBuilder s_sb = new(1024);

    public KvStringBuilder Append(string? text)
    {
        s_sb.Append(text);
        return this;
    }

    public KvStringBuilder Append(char value)
    {
        s_sb.Append(value);
        return this;
    }

    public KvStringBuilder Append(int value)
    {
        s_sb.Append(value);
        return this;
    }

    public KvStringBuilder Append(params object?[] args)
    {
        foreach (object? arg in args) s_sb.Append(arg);
        return this;
    }

    public KvStringBuilder AppendLine(string? text = null)
    {
        s_sb.Append(text).Append('\n');
        return this;
    }

    /// <summary>Each one's text on a line of its own.</summary>
    public KvStringBuilder AppendLine(params object?[] args)
    {
        foreach (object? arg in args) s_sb.Append(arg).Append('\n');
        return this;
    }

    public override string ToString() => s_sb.ToString();

    public void Clear() => s_sb.Clear();

    public void Dispose() => Clear();
}
