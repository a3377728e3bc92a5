/*
 * Builds the whole page once at the start: rarity icons, labels, badges, thumbnails, card grounds
 * and tabs, each made by its widget's own loader or factory under the object set for it. The loop
 * counters choose the variants, so that different cases stand side by side.
 */
namespace Troupe.Client;

/// <summary>Fills the gallery's page of small widgets, the way that screens make them.</summary>
public class KvGallerySmallWidgets : Component
{
    [Set] public SceneObject rarities, labels, badges, thumbnails, tabs;

    /// <summary>Frames for the grounds of plain cards.</summary>
    [Set] public List<SceneObject> plains = [];
    [Set] public Text chosenTab;

    /// <summary>Stand in for pictures of items.</summary>
    public List<Sprite> samples = [];

    protected override void OnStarted()
    {
        // Reads raritySprites from 0 to 23, so the icon needs at least 24 of them.
        for (int i = 0; i < 24; i++)
        {
            var icon = KvRarityIcon.Load(rarities);
            icon.imageRarity.Sprite = icon.raritySprites[i];
        }
        foreach (var color in Enum.GetValues<KvLabel.eLABEL_COLOR>())
            KvLabel.Create(color.ToString(), new() { parent = labels, labelColor = color, sizeDelta = new(150, 36), fontSize = 22 });
        KvLabel.Create("とても長い名前の札", new() { parent = labels, sizeDelta = new(150, 36), fontSize = 22 });
        foreach (string text in (string[])["N", "New!", "99+"])
        {
            KvBadge.Load(new SceneObject("corner", badges) { Size = new(96, 60) }, text);
            KvBadge.LoadSmall(new SceneObject("corner", badges) { Size = new(70, 60) }, text);
        }
        // Goes one past the samples, so the last thumbnail has no picture; an empty list still
        // gives that one.
        for (int i = 0; i <= samples.Count; i++)
        {
            var thumbnail = KvItemThumbnail.Load(thumbnails, i < samples.Count ? samples[i] : null);
            thumbnail.SetAndShowQuantity(i == 0 ? 1 : i == 1 ? 25 : int.MaxValue);
        }
        for (int i = 0; i < plains.Count; i++)
        {
            var bg = KvCommonCardBg.Load(plains[i]);
            // The three sprites take turns: frames 0 and 3 get the physical one, 1 and 4 the
            // mental one, 2 and 5 the intelli one.
            bg.backgroundColor.Sprite = i % 3 == 0 ? bg.physicalColorSprite : i % 3 == 1 ? bg.mentalColorSprite : bg.intelliColorSprite;
            // Frames 0 and 1 get design N and the rest design R; only 1 and 3 are the plus form.
            if (i < 2) bg.SetBackgroundDesignN(isPlus: i == 1);
            else bg.SetBackgroundDesignR(isPlus: i == 3);
        }
        string[] names = ["すべて", "曲", "アイテム", "カード"];
        // The second tab starts as chosen without a callback, so chosenTab keeps its content until
        // another tab is clicked.
        KvCommonSwitchingTabs.CreateAndInitializeTabs(new(tabs, names, i => chosenTab.Content = names[i]) { sInitialTabIndex = 1 });
    }
}
