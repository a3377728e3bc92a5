namespace Troupe.Client;

/// <summary>A word of flags.</summary>
public struct BitField
{
    private uint _flag;

    public BitField(params ReadOnlySpan<uint> flags)
    {
        foreach (uint flag in flags) _flag |= flag;
    }

    public readonly uint Flag => _flag;

    public void SetFlag(uint flag, bool sw) => _flag = sw ? _flag | flag : _flag & ~flag;

    /// <summary>Whether any of the bits is set.</summary>
    public readonly bool IsFlag(uint flag) => (_flag & flag) != 0;
}
