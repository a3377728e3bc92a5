using Troupe.World;

namespace Troupe.Server;

/// <content>How far the daily welcome has come. Days are numbers of the calendar's days.</content>
public sealed partial class Player
{
    /// <summary>Null before the first welcome.</summary>
    public int? FirstGreetedOn { get; set; }

    public int? LastGreetedOn { get; set; }

    /// <summary>On all daily cards together.</summary>
    public int DailyStamps { get; set; }

    /// <summary>The round of the calendar's bonuses to which <see cref="CampaignStamps"/> belong.</summary>
    public int CampaignRound { get; set; }

    public int CampaignStamps { get; set; }

    /// <summary>Null unless a card for coming back is being filled.</summary>
    public int? ComebackStamps { get; set; }

    /// <summary>The day's number of the latest <see cref="DailyShow"/>.</summary>
    public int ShowOn { get; set; }

    public Greeting Show { get; set; }

    /// <summary>For each kind, the number of the event, week or month whose show she was offered last.</summary>
    public Dictionary<Greeting, int> Shows { get; init; } = [];

    /// <summary>What was there on her first day is no news to her.</summary>
    public bool IsNews(long since) => Calendar.Days.At(since).Number > FirstGreetedOn;

    /// <summary>The last date, by the clock on the wall, whose birthdays were celebrated.</summary>
    public DateOnly CelebratedOn { get; set; }

    internal bool IsOnHerFirstDay(long now) => FirstGreetedOn is not { } first || first == Calendar.Days.At(now).Number;
}
