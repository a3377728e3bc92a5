/*
 * Writes one description row for each pair of event and page, with the same pages for every event.
 * All go under the one type MARATHON_WORK, so only picture and text tell the pages of an event
 * apart.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Tables;

namespace Troupe.World.Events;

/// <summary>The pages that explain the weeks of an event's run.</summary>
internal sealed class RunRuleRows : IRows
{
    private static readonly (string Picture, string Text)[] Pages =
    [
        ("work", "一週間にひとり、アイドルをえらんでお仕事をまかせます。\nやりたいお仕事なら、やる気が大きく上がります。"),
        ("marathonwork", "お仕事のとちゅうで、とつぜんステージがはじまることがあります。\nやる気が高いほど、アピールも大きくなります。"),
    ];

    public IEnumerable<KvMasterData> All() =>
        from marathon in MarathonProgramme.All
        from page in Pages
        select new KvMasterDescriptions
        {
            eventType = KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_WORK),
            eventId = marathon.Id, imagePath = Pictures.Rule(page.Picture), description = page.Text,
        };
}
