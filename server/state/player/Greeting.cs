namespace Troupe.Server;

/// <summary>What may be the day's show, in the order in which they are shown when several are new.</summary>
public enum Greeting { Event, Cards, Gachas, Movie }
