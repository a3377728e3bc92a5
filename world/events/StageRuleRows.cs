/*
 * Pairs each event with each page and writes one description row for the pair. Here a page brings
 * its own description type, so challenge and encore are filed apart, while all events share the
 * same wording. A further page needs only an entry in Pages.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Tables;
using static Troupe.Client.KvDescriptionSet.eDESCRIPTION_TYPE;

namespace Troupe.World.Events;

/// <summary>The pages that explain an event's challenge and encore.</summary>
internal sealed class StageRuleRows : IRows
{
    private static readonly (KvDescriptionSet.eDESCRIPTION_TYPE Kind, string Picture, string Text)[] Pages =
    [
        (MARATHON_CHALLENGE_STAGE, "challenge", "時間内にボルテージを100%にすれば、ステージ成功！\nスタミナを多く使うほど、アピールは大きくなります。"),
        (MARATHON_ENCORE_STAGE, "encore", "アンコールは手ごわいぶん、ポイントもたくさん。\n成功すると、アピールタイムがはじまりやすくなります。"),
    ];

    public IEnumerable<KvMasterData> All() =>
        from marathon in MarathonProgramme.All
        from page in Pages
        select new KvMasterDescriptions
        {
            eventType = KvDescriptionSet.ConvertDiscriptionTypeToString(page.Kind), eventId = marathon.Id,
            imagePath = Pictures.Rule(page.Picture), description = page.Text,
        };
}
