/*
 * Keeps each switch as one bit of a number, so slot 3 is the bit worth 8.
 */
namespace Troupe.Client;

/// <summary>32 switches; those with other numbers are always off.</summary>
public class KvBitFlag
{
    public const int c_sMAXSLOT = 32;

    private uint m_uBits;

    public void SetFlagAll(bool bON) => m_uBits = bON ? uint.MaxValue : 0;

    public void SetFlag(int sSlotId, bool bON)
    {
        // C# takes a shift by 32 as 0, so slot 32 would otherwise change slot 0.
        if (sSlotId is < 0 or >= c_sMAXSLOT) return;
        uint bit = 1u << sSlotId;
        m_uBits = bON ? m_uBits | bit : m_uBits & ~bit;
    }

    public bool IsFlag(int sSlotId) => sSlotId is >= 0 and < c_sMAXSLOT && (m_uBits >> sSlotId & 1) != 0;
}
