namespace Troupe.Client;

/// <summary>One gacha.</summary>
public class KvResponseGashaListItem
{
    public int id;
    public string type = "";
    public string tabText = "";
    public string tabImagePath = "";
    public string selectedTabImagePath = "";
    public KvResponseGashaImage[] images = [];
    public bool isRemainTimeDisplayed;
    public bool isEndTimeDisplayed;
    public bool hasItemsIndex; // there are rates to show
    public bool hasFeaturedItems;
    public int announcementId; // below 1 for none
    public long startAt;
    public long endAt;
    public KvResponseGashaListCourse[] courses = []; // the draw buttons in order

    public bool IsNullAnnouncement() => announcementId < 1;

    /// <summary>The first picture that explains a course's step; null before it is loaded.</summary>
    public Sprite? GetDescriptionSprite() =>
        courses.Select(course => course.Step.GetDescriptionSprite()).FirstOrDefault(sprite => sprite != null);

    /// <summary>Explains the rules of this gacha to whoever has not seen them, if it has any.</summary>
    public void ShowRuleIfFirstVisit() => KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit($"Gasha::{id}", "Gasha", id);
}
