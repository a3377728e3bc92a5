namespace Troupe.Client;

/// <summary>One login bonus and what its screen shows.</summary>
public class KvResponseLoginBonuses
{
    public string type = ""; // "LoginBonus::Normal", "LoginBonus::Event" and the like
    public List<KvResponseLoginBonusItem> receivedItems = [];
    public string backgroundImagePath = "";
    public string voiceFilePath = "";
    public string characterImagePath = "";
    public int wordId; // the line and voice, 0 or less for none
    public long startAt;
    public long endAt;
    public KvResponseLoginBonusStampCard stampCard = new();
    public bool isScheduleDisplayed;
    public string title = "";
    public string description = "";
    public string cardImagePath = "";
    public string birthdayImagePath = "";
    public int characterId;
    public string moviePath = "";
}
