/*
 * Checks the table of API calls: each kind has a row, and GetRequestURL fills the row's path from
 * the fields of a record.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Tests.NetTests;

public sealed class ApiTableTests
{
    /// <summary>
    /// In a base class, to show that inherited fields are found as well.
    /// </summary>
    public class Base { public int gashaID = 5; }
    public sealed class Record : Base { public ulong userCardId = ulong.MaxValue; public string type = "a/../b c", courseID = ""; }

    [Fact]
    public void Every_call_has_its_row() =>
        Assert.Equal(Enum.GetValues<eAPITYPE>().Order(), s_REQUEST_METHOD_AND_URL.Keys.Order());

    /// <summary>Texts may come from the player: they stay one step of the path.</summary>
    [Theory]
    [InlineData(eAPITYPE.GET_CARD, "api/user/cards/18446744073709551615")]
    [InlineData(eAPITYPE.GASHA_DRAW, "api/gashas/5/courses/-9999/draw")]
    [InlineData(eAPITYPE.MARATHON_DETAIL, "api/marathons/-9999")]
    [InlineData(eAPITYPE.DO_SP_LESSON, "api/user/cards/18446744073709551615/sp_lesson/a%2F..%2Fb%20c")]
    [InlineData(eAPITYPE.GET_USER_MEDAL, "/api/user/medals")]
    [InlineData(eAPITYPE.WORK_CONFIRM, "api/main/quests/current/")]
    [InlineData(eAPITYPE.TUTORIAL_SKIP, "cheat/user/tutorials/skip")]
    public void Path_is_filled_from_the_record(eAPITYPE kind, string expected) =>
        Assert.Equal(s_SERVER[0] + expected, GetRequestURL(eSERVERTYPE.PRODUCTION, kind, new Record()));
}
