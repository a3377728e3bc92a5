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
        ("company", "おおぜいのお仕事ほど、みんなのやる気が上がります。\nひとりなら信頼度が、ふたりなら絆が深まります。"),
        ("marathonwork", "お仕事のとちゅうで、とつぜんステージがはじまることがあります。\nやる気が高いほど、アピールも大きくなります。"),
        ("marathon", "さいごの週が終わると、いよいよ本番。\nアピールタイムのあいだは、もらえるポイントがふえます。"),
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
