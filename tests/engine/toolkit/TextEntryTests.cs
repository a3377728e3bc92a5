/*
 * Types, composes and drags in one text field and compares its content, its label and what it
 * reports when typing ends. The constructor wires entry to label and collects the reported texts
 * in ended; Type feeds keys and text and then steps one frame. A character that an input method is
 * still composing shows in the label but is not yet part of the content, and many tests turn on
 * that difference.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class TextEntryTests : ToolkitTest
{
    private readonly TextEntry entry;
    private readonly Text label;
    private readonly List<string> ended = [];

    public TextEntryTests()
    {
        entry = Picture("entry", Root, default, new(220, 40)).Add<TextEntry>();
        // The label is 200 wide and starts at -100. A Japanese character at size 20 takes 20
        // pixels, so the gap after the nth one lies at -100 + 20n.
        label = new SceneObject("label", entry.Object) { Size = new(200, 40) }.Add<Text>();
        label.FontSize = 20;
        label.Align = TextAlign.MiddleLeft;
        label.Wrap = false;
        entry.Label = label;
        // Being the first listener, this one hears the end of typing even when a later one throws.
        entry.Ended += ended.Add;
        Step();
    }

    /// <summary>
    /// Strokes are keys or strings, and they go in together before one step, so the field has to
    /// keep their order within a frame.
    /// </summary>
    private static void Type(params object[] strokes)
    {
        foreach (object stroke in strokes)
        {
            if (stroke is Key key) Input.Inject(key);
            else Input.InjectText((string)stroke);
        }
        Step();
    }

    [Fact]
    public void A_tap_begins_typing_goes_to_the_caret_and_return_is_eaten()
    {
        Type("lost");
        Tap(0, 0);
        // The text grows to 花の子𠮷 with the caret going back and forth, and Home and Delete then
        // take the 花. The last character is a surrogate pair, which Left must step over and
        // Backspace must remove as a whole.
        Type("花子", Key.Left, "a", Key.Backspace, "の", Key.End, "𠮷", Key.Left, Key.Home, Key.Delete);
        Assert.Equal("の子𠮷", entry.Content);
        Type(Key.End, Key.Backspace);
        Assert.Equal("の子", label.Content);
        // Return ends the typing, leaves no line break in the text and is hidden from the rest of
        // the game. The next one, with no field being edited, comes through.
        Type("\n", Key.Return);
        Assert.False(Input.KeyPressed(Key.Return) || entry.IsEditing);
        Assert.Equal(["の子"], ended);
        Type(Key.Return);
        Assert.True(Input.KeyPressed(Key.Return));
    }

    [Fact]
    public void What_is_typed_or_composed_replaces_a_selected_text()
    {
        entry.Content = "プロデューサー";
        entry.Edit();
        entry.SelectAll();
        Input.InjectComposition("は");
        Step();
        Assert.Equal("は", label.Content);
        Type("花");
        Assert.Equal("花", entry.Content);
    }

    [Fact]
    public void Commands_select_copy_cut_and_paste()
    {
        static void Command(Key key)
        {
            Input.Inject(key, command: true);
            Step();
        }
        entry.Content = "花子";
        entry.Edit();
        Command(Key.A);
        Command(Key.C);
        Type(Key.End);
        // The End before it dropped the selection, so this cut has nothing to take and must leave
        // both the text and the clipboard alone. The paste then doubles 花子.
        Command(Key.X);
        Command(Key.V);
        Assert.Equal(("花子花子", "花子"), (entry.Content, Desktop.Clipboard));
        Command(Key.A);
        Command(Key.X);
        Assert.Equal(("", "花子花子"), (entry.Content, Desktop.Clipboard));
    }

    [Fact]
    public void A_listener_that_fails_does_not_stop_the_frame()
    {
        entry.Changed += _ => throw new InvalidOperationException("on purpose");
        entry.Ended += _ => throw new InvalidOperationException("on purpose");
        Tap(0, 0);
        Type("a");
        Tap(300, 0);
        Assert.Equal(["a"], ended);
        // One entry for Changed and one for Ended: each failure is logged, and neither keeps the
        // field from finishing.
        Assert.Equal(2, Logged.Count);
    }

    [Fact]
    public void What_the_input_method_works_on_shows_in_place_and_counts_once_settled()
    {
        entry.Content = "舞台";
        entry.Edit();
        Type(Key.Left);
        Input.InjectComposition("はな");
        Step();
        Assert.Equal(("舞はな台", "舞台"), (label.Content, entry.Content));
        // While a word is being composed, Backspace belongs to the input method, so the settled
        // text must not lose a letter.
        Type(Key.Backspace);
        Assert.Equal("舞台", entry.Content);
        Assert.NotNull(Input.TextArea);
        Type("花");
        Assert.Equal("舞花台", label.Content);
    }

    [Fact]
    public void The_part_of_a_long_word_that_is_being_chosen_stays_in_sight()
    {
        float PlaceWith(Range? part)
        {
            Input.InjectComposition("わたしのなまえはさくらです", part);
            Step();
            return label.Object.AnchoredPosition.X;
        }
        float place = label.Object.AnchoredPosition.X;
        entry.Edit();
        // Thirteen letters are 260 wide in a label of 200, so the label slides left to show the
        // end. Choosing the first four letters brings it back to its old place, and choosing the
        // last five slides it left again.
        float last = PlaceWith(null);
        Assert.True(last < place);
        Assert.Equal((place, last), (PlaceWith(0..4), PlaceWith(8..13)));
    }

    [Theory]
    [InlineData(TextAlign.MiddleCenter, "さ", "さくら")]
    [InlineData(TextAlign.MiddleLeft, "わたしのなまえはさく", "わたしのなまえはさくらです")]
    public void The_place_for_candidates_moves_with_words_not_with_letters(TextAlign align, string first, string later)
    {
        static Rect? PlaceWith(string word)
        {
            Input.InjectComposition(word);
            Step();
            return Input.TextArea;
        }
        label.Align = align;
        entry.Edit();
        // A centred word grows to both sides, and a long one makes the label slide, yet the
        // candidates must not jump about with each letter. Only when the word is settled and a new
        // one begins may the place change.
        var place = PlaceWith(first);
        Assert.Equal(place, PlaceWith(later));
        Input.InjectText(later);
        Assert.NotEqual(place, PlaceWith("は"));
    }

    [Theory]
    [InlineData("press elsewhere", "舞はな")]
    [InlineData("press in the field", "舞はな")]
    [InlineData("other window", "舞はな")]
    [InlineData("other field", "舞はな")]
    [InlineData("other text", "台")]
    [InlineData("other screen", "舞")]
    public void A_word_that_is_left_underlined_counts_once_and_in_its_own_field(string way, string kept)
    {
        var other = Picture("other", Root, new(0, 100), new(220, 40)).Add<TextEntry>();
        entry.Content = "舞";
        entry.Edit();
        Input.InjectComposition("は");
        Step();
        // The last letter comes in the same frame as a press or the loss of the window.
        Input.InjectComposition("はな");
        // The other ways see the last letters in a frame of their own; in these three the letters
        // are still waiting when the press or the loss of the window arrives.
        if (way is not ("press elsewhere" or "press in the field" or "other window")) Step();
        switch (way)
        {
            case "press elsewhere": Tap(300, 0); break;
            case "press in the field": Tap(-99, 0); break;
            case "other window": Input.SettleComposition(); break;
            case "other text": entry.Content = "台"; break;
            case "other screen": entry.Object.Active = false; break;
        }
        // The case "other field" has no branch above, as moving to the other field here is its
        // whole action.
        if (way is "press in the field" or "other window" or "other text") Step();
        else other.Edit();
        // Some input methods hand over what they had to leave: now, or late.
        for (int i = 0; way == "other field" && i < 30; i++) Step();
        // The input method hands over the word that the field has already dealt with. It must
        // neither be added to the entry again nor land in the other field.
        Input.InjectComposition("");
        Type("はな");
        Assert.Equal((kept, ""), (entry.Content, other.Content));
        other.Edit();
        // A new composition ends that deafness: the same letters now count, and in the field that
        // is being edited.
        Input.InjectComposition("は");
        Type("はな");
        Assert.Equal((kept, "はな"), (entry.Content, other.Content));
    }

    [Theory]
    [InlineData(3, "あいうえお", "あいう")]
    [InlineData(3, "あい𠮷", "あい")]
    [InlineData(4, "あい𠮷", "あい𠮷")]
    [InlineData(0, "<b>a</b>\n", "<b>a</b>")]
    public void The_limit_counts_characters_and_cuts_no_pair(int limit, string typed, string kept)
    {
        // Length is counted in chars, so 𠮷 takes two: with a limit of 3 only one would fit, and
        // the pair is left out whole. A limit of 0 means none. Text set by code is cut in the same
        // way as typed text.
        entry.MaxLength = limit;
        entry.Edit();
        Type(typed);
        Assert.Equal((kept, kept), (entry.Content, label.Content));
        entry.Content = typed.TrimEnd();
        Assert.Equal(kept, entry.Content);
    }

    [Fact]
    public void Escape_gives_the_old_text_back_and_a_press_elsewhere_keeps_the_new_one()
    {
        entry.Content = "前";
        entry.Edit();
        Type("後", Key.Escape);
        Assert.Equal(("前", true, false), (entry.Content, entry.WasCanceled, Input.KeyPressed(Key.Escape)));
        entry.Edit();
        Type("後");
        Tap(300, 0);
        Assert.Equal(("前後", false, false), (entry.Content, entry.WasCanceled, entry.IsEditing));
        entry.Edit();
        entry.Object.Active = false;
        // Each way of ending reports once: Escape with the old text, a press elsewhere and the
        // loss of the object with the text as it stands.
        Assert.Equal(["前", "前後", "前後"], ended);
    }

    [Fact]
    public void Dragging_selects_and_typing_replaces()
    {
        entry.Content = "あいうえお";
        Tap(0, 0);
        // From the left edge at -100, the press is 21 in and the release 59, which are nearest to
        // the gaps after one and three characters, so いう is selected.
        Swipe(new(-79, 0), new(-50, 0), new(-41, 0));
        Type("x");
        Assert.Equal("あxえお", entry.Content);
    }
}
