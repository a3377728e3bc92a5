namespace Troupe.World;

/// <summary>What the <c>scheduleId</c> of an offer of the exchange says: with which rounds of the calendar it comes anew.</summary>
public enum ExchangeSchedule
{
    Always, Sales, Gachas,

    /// <summary>In this month of every year alone. The other eleven follow.</summary>
    January,
}
