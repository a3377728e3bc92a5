/*
 * Checks measuring, line breaking, layouts and the glyph meshes of texts. Make gives a text in a
 * box 100 high, and since a Japanese character is as wide as the font size, most expected numbers
 * are counts of characters times 20. Several tests read sizes without stepping a frame, because
 * layouts have to be right at the moment they are read; meshes are built by Prepare. The last
 * tests look at the shared glyph atlas and at the outlines of the font faces.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class TextTests : ToolkitTest
{
    private Text Make(string content, float width = 200, float size = 20)
    {
        var text = new SceneObject("text", Root) { Size = new(width, 100) }.Add<Text>();
        text.FontSize = size;
        text.Content = content;
        return text;
    }

    [Fact]
    public void Widths_are_known_without_graphics()
    {
        Assert.Equal(80, Text.Measure("舞台の幕", 20), 2);
        // The preferred width ignores the narrow box, and with several lines it is that of the
        // longest: five characters give 100.
        var text = Make("舞台の幕", width: 10);
        Assert.Equal(80, text.PreferredWidth, 2);
        text.Content = "一行目\n二つ目の行";
        Assert.Equal(100, text.PreferredWidth, 2);
        Assert.True(Text.Measure("m m", 20) > Text.Measure("mm", 20));
    }

    /// <summary>
    /// The room is given in characters. A comma may not begin a line and an opening bracket may not
    /// end one, so a neighbour moves along with it. A latin word moves as a whole unless it is
    /// wider than a line, and a tag that is never closed stays as letters. With phrases on, a line
    /// may end early: きくけこ goes down whole although two of its characters would still fit.
    /// </summary>
    [Theory]
    [InlineData("あいうえおかきくけこさしすせそ", 10, "あいうえおかきくけこ|さしすせそ")]
    [InlineData("あいうえおかきくけこ、さ", 10, "あいうえおかきくけ|こ、さ")]
    [InlineData("あいうえおかきくけ「さ」", 10, "あいうえおかきくけ|「さ」")]
    [InlineData("The stage lights", 4, "The |stage |lights")]
    [InlineData("あいうえstageあ", 5, "あいうえ|stageあ")]
    [InlineData("incomprehensible", 4, "incompr|ehensib|le")]
    [InlineData("あ\n\nい", 10, "あ||い")]
    [InlineData("<b>あい</b>う<i", 10, "あいう<i")]
    [InlineData("あいう、えおか、きくけこ", 10, "あいう、えおか、|きくけこ", true)]
    [InlineData("「あい」うえおかきくけこさしすせそ", 10, "「あい」|うえおかきくけこさし|すせそ", true)]
    [InlineData("手をあげて！ お祭りのうた", 10, "手をあげて！ |お祭りのうた", true)]
    [InlineData("傘を一本ずつひらきながら、かえす", 11, "傘を|一本ずつひらきながら、|かえす", true)]
    public void Lines_break_between_Japanese_characters_and_around_latin_words(
        string content, int room, string expected, bool phrases = false)
    {
        var lines = new TextLines();
        lines.Set(content, new TextStyle(20, 700, Color.White), room * 20, 1, tags: true, phrases);
        // Glyphs know their place in the content, tags have none, and lines count in glyphs. The
        // shown letters are therefore gathered first and then cut by line.
        char[] shown = [.. lines.Glyphs.ToArray().Select(g => content[g.Character])];
        var found = lines.Lines.Select(line => new string(shown, line.First, line.Count));
        Assert.Equal(expected, string.Join('|', found));
    }

    [Fact]
    public void A_wrapped_text_that_shrinks_stays_within_its_height()
    {
        var text = Make(new string('あ', 60));
        Assert.True(text.PreferredHeight > 100);
        text.Shrinks = true;
        // Sixty characters at ten a line are six lines and too high. The lower bound makes sure
        // that the text shrinks no further than it needs to.
        Assert.InRange(text.PreferredHeight, 80, 100);
    }

    [Fact]
    public void What_a_player_wrote_keeps_its_tags_as_letters()
    {
        string name = "<size=200>大</size>";
        Assert.Equal(Text.Measure(name, 20), Make(Text.Plain(name)).PreferredWidth, 2);
        // Read as a tag, the same name is one character at size 200, which is why a player's words
        // must go through Plain.
        Assert.Equal(200, Make(name).PreferredWidth, 2);
    }

    [Fact]
    public void Listeners_may_change_the_text_while_they_hear_of_it()
    {
        var text = Make("あいうえおかきくけこ", width: 100);
        int calls = 0;
        // The listener changes the text from within its own call, so it is called again until the
        // text fits, and all within one step. From five characters to a width of 60 that makes
        // three calls: two that cut a letter and one that finds nothing to do.
        text.LayoutChanged += () =>
        {
            calls++;
            if (text.PreferredWidth > text.Object.Width) text.Content = text.Content[..^1];
        };
        Step();
        Assert.Equal("あいうえお", text.Content);
        calls = 0;
        text.Object.Width = 60;
        Step();
        Assert.Equal("あいう", text.Content);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void Rows_columns_and_fitted_texts_are_right_when_they_are_read()
    {
        var column = new SceneObject("column", Root) { Size = new(300, 10), Pivot = new(0.5f, 1) };
        var layout = column.Add<ColumnLayout>();
        layout.Spacing = 10;
        layout.Padding = new(5, 5, 5, 5);
        layout.Fits = true;
        var row = new SceneObject("row", column) { Size = new(300, 40) };
        row.Add<RowLayout>().Spacing = 20;
        row.Get<RowLayout>()!.Align = TextAlign.MiddleCenter;
        var a = new SceneObject("a", row) { Size = new(40, 40) };
        var b = new SceneObject("b", row) { Size = new(60, 20) };
        var text = new SceneObject("text", column) { Size = new(100, 0) }.Add<Text>();
        text.FontSize = 20;
        text.Fits = true;
        text.Content = "あいうえおかき";
        // The row needs 40 + 20 + 60 = 120, so it starts at -60, with the centre of a at -40 and
        // that of b at 30.
        Assert.Equal((-40f, 30f), (a.LocalPosition.X, b.LocalPosition.X));
        // Seven characters at five a line make two lines of 26.
        Assert.Equal(52, text.Object.Height, 2);
        // The height is 5 + 40 + 10 + 52 + 5 = 112, and the width is the widest child plus the
        // padding. The text's centre lies 5 + 40 + 10 + 26 = 81 below the top.
        Assert.Equal(new Vector2(310, 112), column.Size);
        Assert.Equal(-81, text.Object.Position.Y, 2);
        text.Content = "あ";
        Assert.Equal(86, column.Height, 2);
        a.Active = false;
        Assert.Equal(0, b.LocalPosition.X, 2);
        // The copy's layout must listen to the copy's own text, or its height would stay at 86.
        var copy = column.Copy();
        copy.Find("text")!.Get<Text>()!.Content = "あいうえおかき";
        Assert.Equal(112, copy.Height, 2);
    }

    [Fact]
    public void Grids_fill_rows_from_the_upper_left()
    {
        var grid = new SceneObject("grid", Root) { Size = new(330, 10), Pivot = new(0.5f, 1) }.Add<GridLayout>();
        grid.Cell = new(100, 50);
        grid.Spacing = new(10, 10);
        grid.Fits = true;
        var cells = Enumerable.Range(0, 4).Select(i => new SceneObject($"{i}", grid.Object)).ToArray();
        // Three cells and two gaps take 320 of 330, and the ten left over stay on the right: -165
        // + 50 = -115. The fourth cell starts a new row, 60 lower.
        Assert.Equal(new Vector3(-115, -25, 0), cells[0].LocalPosition);
        Assert.Equal(new Vector3(105, -25, 0), cells[2].LocalPosition);
        Assert.Equal(new Vector3(-115, -85, 0), cells[3].LocalPosition);
        Assert.Equal(110, grid.Object.Height);
    }

    [Fact]
    public void Changing_numbers_and_a_screen_at_rest_allocate_nothing()
    {
        var styled = new SceneObject("number", Root) { Size = new(300, 50) }.Add<StyledText>();
        Make("舞台の幕が上がる");
        char[] buffer = new char[40];
        // The first numbers fill the caches and already reach three digits, so the measured ones
        // bring no new length.
        for (int i = 0; i < 300; i++) Show(i, buffer);
        AssertNoGarbage(() => { for (int i = 300; i < 400; i++) Show(i, buffer); });

        void Show(int number, Span<char> into)
        {
            "<font=\"#808080\">00</font>".CopyTo(into);
            number.TryFormat(into[26..], out int length);
            styled.SetCharacters(into[..(26 + length)]);
            _ = styled.PreferredWidth;
            Step();
        }
    }

    [Fact]
    public void A_drop_shadow_lies_below_everything_while_it_is_on()
    {
        var text = Make("舞台");
        text.Prepare();
        int plain = text.Mesh.VertexCount;
        var first = text.Mesh.PositionOf(0);
        var shadow = text.Object.Add<DropShadow>();
        Step();
        text.Prepare();
        Assert.Equal(plain * 2, text.Mesh.VertexCount);
        // Vertices are drawn in order, so the shadow's copies have to come first and the untouched
        // letters after them.
        Assert.Equal((first + shadow.Distance, first), (text.Mesh.PositionOf(0), text.Mesh.PositionOf(plain)));
        shadow.Enabled = false;
        text.Prepare();
        Assert.Equal(plain, text.Mesh.VertexCount);
    }

    [Fact]
    public void A_full_atlas_begins_afresh_and_texts_are_built_again()
    {
        var text = Make("舞台", size: 80);
        text.Prepare();
        var glyphs = Enumerable.Range(0x4E00, 20000).Select(c => FontFace.Of(900)[c]).Where(g => g.Advance > 0);
        // Another weight fills the atlas, so the text's own glyphs are not asked for again. The
        // search stops at the first glyph that finds no room, which shows as a width of 0.
        Assert.Contains(glyphs, g => GlyphAtlas.Get(g, large: true) is { Texels.Width: 0 });
        Step();
        // The new start comes with the frame and drops the places of the old glyphs. A mesh built
        // before would point at the wrong texels, so Prepare has to build it anew: two glyphs with
        // four corners each.
        Assert.Null(FontFace.Of(700)['舞'].Large);
        text.Prepare();
        Assert.Equal(8, text.Mesh.VertexCount);
        Assert.NotNull(FontFace.Of(700)['舞'].Large);
    }

    [Fact]
    public void Dots_lie_halfway_up_a_line_and_two_dashes_are_one()
    {
        foreach (int weight in (int[])[100, 500, 900])
        {
            var face = FontFace.Of(weight);
            SkiaSharp.SKRect Of(char sign) => face[sign].GetPath()!.TightBounds;
            Assert.Equal(Of('・').MidY, Of('…').MidY, 1f);
            // Outlines are in thousandths of the font size. The dash must reach both ends of its
            // advance, or two in a row would show a gap.
            Assert.True(Of('―').Left <= 0 && Of('―').Right >= face['―'].Advance * 1000);
        }
        SkiaSharp.SKRect Drawn(string sign) => World.Art.Lettering.Path(sign, 0, 0, 1000).TightBounds;
        Assert.Equal(Drawn("・").MidY, Drawn("…").MidY, 1f);
    }
}
