/*
 * Checks how texts, numbers, passwords and times are put into words for the player. Most cases
 * call a function of KvDef directly with an input and its expected text. Messages and times need
 * KvLocalizeManager and KvTime in the scene, so those tests add them before they ask.
 */
using System.Text.RegularExpressions;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.AppTests;

public class TextTests : GameTest
{
    [Fact]
    public void Every_code_has_a_text_that_can_be_filled()
    {
        // This has to come before the manager is added, since it shows that a lookup without one
        // gives null.
        Assert.Null(KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__OK_BUTTON));
        new SceneObject().Add<KvLocalizeManager>();
        var codes = typeof(KvLocalizeCode).GetFields().Select(f => (string)f.GetValue(null)!).ToList();
        // Sorting both sides makes the order irrelevant, while a missing, surplus or repeated code
        // still fails.
        Assert.Equal(codes.Order(StringComparer.Ordinal), KvLocalizeManager.GetMessageCodes().Order(StringComparer.Ordinal));
        // Eight values fill {0} to {7}; a text that used {8} would make string.Format throw.
        object[] values = [.. Enumerable.Range(1, 8).Cast<object>()];
        foreach (string code in codes)
        {
            string text = KvLocalizeManager.GetMessage(code)!.message;
            if (code != KvLocalizeCode.c_COMMON__NULL) Assert.NotEmpty(text);
            // Looks for braces that survive the filling. A text with "{{x}}" would come out as
            // "{x}" and be caught.
            Assert.DoesNotMatch(@"\{\D|\}\}", string.Format(text, values));
        }
        Assert.Null(KvLocalizeManager.GetMessage(""));
        Assert.Null(KvLocalizeManager.GetMessage("common/nothing"));
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Digits are cut into groups of four from the right, and lower groups keep their zeros, as in
    /// 1万0000. 億 is the largest unit, so its group may grow to 12345. The smallest long is included
    /// because its positive value does not fit into a long.
    /// </summary>
    [Theory, InlineData(1234, false, "1234"), InlineData(12345, true, "1万2345人"), InlineData(-1234, false, "-1234")]
    [InlineData(-12345, true, "-1万2345人"), InlineData(123456789, false, "1億2345万6789"), InlineData(10000, false, "1万0000")]
    [InlineData(1234567890123, false, "12345億6789万0123"), InlineData(long.MinValue, false, "-92233720368億5477万5808")]
    public void People_are_counted_in_ten_thousands(long number, bool addUnit, string expected) =>
        Assert.Equal(expected, KvDef.CreatePeopleNumString(number, addUnit));

    /// <summary>
    /// A mark becomes a line break once the line has reached the width. With 3, "ab" is too short
    /// and takes in "cd" before the break. A leading mark leaves no empty line.
    /// </summary>
    [Theory, InlineData("ab|cd|ef", 2, "ab\ncd\nef"), InlineData("ab|cd|ef", 3, "abcd\nef"), InlineData("", 3, "")]
    [InlineData("とても長い一節|と|尾", 3, "とても長い一節\nと尾"), InlineData("|あ|い", 2, "あ\nい")]
    public void Marked_texts_break_at_their_marks(string text, int width, string expected) =>
        Assert.Equal(expected, KvDef.ConvertPipeLineText(text, width));

    /// <summary>
    /// The refused ones have 7 and 17 characters, a trailing line break, a full-width letter and a
    /// space.
    /// </summary>
    [Theory, InlineData("abcdefg1", true), InlineData("abcdef1", false), InlineData("abcdefghijklmnop1", false)]
    [InlineData("abcdefgh\n", false), InlineData("ａbcdefgh", false), InlineData("abcd efgh", false)]
    public void A_transfer_password_has_8_to_16_plain_letters_and_digits(string password, bool isValid) =>
        Assert.Equal(isValid, KvDef.ValidateTransferPassword(password));

    [Fact]
    public void Placeholders_and_values_are_taken_literally()
    {
        // The value looks like a regex substitution and holds a placeholder, yet must appear
        // unchanged. The dot in "a.c" must not match the b of {abc}.
        TextReplaceData[] data = [new("name", "$1 {x}"), new("a.c", "dot")];
        Assert.Equal("$1 {x} {name} {name}} dot {abc}", TextReplacer.ReplaceText("{name} {{name}} {name}} {a.c} {abc}", data));
    }

    [Fact]
    public void Times_are_shown_in_the_games_zone_and_language()
    {
        new SceneObject().Add<KvLocalizeManager>();
        new SceneObject().Add<KvTime>();
        long now = KvDef.GetCurrentClientTime();
        // Second 0 is nine in the morning because the game's zone is nine hours ahead of UTC.
        Assert.Equal("1/1 09:00(木)", KvDef.ConvertUnixTimeToString(0));
        Assert.Equal("1970/1/1 09:00", KvDef.ConvertUnixTimeToString(0, KvDef.DateFormatDetail));
        // A full day is given in hours, 86340 seconds as hours and minutes, and 3570 as minutes
        // and seconds. Zero and overdue times both show 00:00.
        Assert.Equal(["24時間", "23:59", "59:30", "00:00", "00:00"],
            new[] { 86400, 86340, 3570, 0, -5 }.Select(left => KvDef.ConvertRemainingTimeToString(now + left)));
        // An expiry of 0 means that there is none, so the text is empty.
        Assert.Equal(["", "有効期限：1970/1/1 09:01"], new[] { 0, 60 }.Select(at => KvDef.CreateItemExpirationDateString(at)));
        Assert.Matches(new Regex("^12月31日 "), KvDef.FormatDateToString(new DateTime(2026, 12, 31), "M月d日 HH:mmまで"));
    }
}
