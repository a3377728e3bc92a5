/*
 * Tells a ScrollView whether its ends spring, stop or don't count.
 */
namespace Troupe.Engine;

public enum ScrollMovement { Elastic, Clamped, Free }
