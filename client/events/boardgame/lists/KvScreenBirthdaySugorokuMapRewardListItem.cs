namespace Troupe.Client;

/// <summary>A step of a board's ladder; it looks like those of the other events.</summary>
public class KvScreenBirthdaySugorokuMapRewardListItem : KvScreenEventRewardListScrollItem;
