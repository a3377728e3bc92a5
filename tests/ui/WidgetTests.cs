/*
 * Tests single widgets on bare scene objects, without the game's screens: line breaking, ellipsis,
 * numbers, ticker, gauge, flashing icons, tabs and tap effects. Make builds a text with a given
 * component beside it. The other tests put their objects together by hand, change a property or
 * step the frames, and compare texts, places or sprites with worked values.
 */
using Kv.TapEffect;
using Pexa.StyledText;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class WidgetTests : GameTest
{
    /// <summary>
    /// Lets templates name the client's types, as the tabs do not come from this test's own
    /// assembly.
    /// </summary>
    public WidgetTests() => TypeNames.Add(typeof(KvDef).Assembly);

    /// <summary>
    /// Adds a plain Text first unless T is one itself, because the component works on the Text
    /// beside it. The content is set last, so the component meets it as a change at the final width
    /// and font size.
    /// </summary>
    private static T Make<T>(float width, string content = "") where T : Component
    {
        var at = new SceneObject("text") { Size = new(width, 200) };
        if (!typeof(Text).IsAssignableFrom(typeof(T))) at.Add<Text>();
        var made = at.Add<T>();
        at.Get<Text>()!.FontSize = 20;
        at.Get<Text>()!.Content = content;
        return made;
    }

    [Fact]
    public void Words_end_where_a_line_may_end()
    {
        var plain = Make<KvJpnPhenationText>(200);
        var proxy = Make<KvJpnHyphenationProxy>(200);
        (string Text, string Plain, string Proxy)[] cases =
        [
            ("", "", ""),
            ("あいう、えお", "あ|い|う、|え|お", "あ|い|う、|え|お"),
            ("ABC123 あ", "ABC123| |あ", "ABC123| |あ"),
            ("x(abc)", "x|(abc)", "x(abc)"),
            ("「あ」い", "「|あ」|い", "「あ」|い"),
            ("ラーメンッ！", "ラー|メ|ンッ！", "ラー|メ|ンッ！"),
            ("あ\nい", "あ|\n|い", "あ|\n|い"),
            ("\U00020BB7野家", "\U00020BB7|野|家", "\U00020BB7|野|家"),
        ];
        Assert.Equal(cases.Select(c => c.Plain), cases.Select(c => string.Join('|', plain.GetWordList(c.Text))));
        Assert.Equal(cases.Select(c => c.Proxy), cases.Select(c => string.Join('|', proxy.GetWordList(c.Text))));
    }

    [Fact]
    public void No_line_begins_with_a_mark_that_must_not_stand_there_or_leaves_its_place()
    {
        const string text = "「きょうは、ほんとうに！」と言った。ラーメンッ、Supercalifragilistic（長い）ー…を、どうぞ。";
        var plain = Make<KvJpnPhenationText>(100);
        var proxy = Make<KvJpnHyphenationProxy>(100);
        // Thirteen widths from 90 to 294 move the line ends through the text, so that marks come
        // to stand at many of them.
        for (int width = 90; width < 300; width += 17)
        {
            plain.Object.Width = proxy.Object.Width = width;
            // The new width has to be taken in by a frame before the text is set.
            Step();
            plain.text = proxy.Text = text;
            foreach (string shown in (string[])[plain.text, proxy.UiText.Content])
            {
                // Breaking may add line breaks and nothing else: without them the text must be the
                // one put in.
                Assert.Equal(text, shown.Replace("\n", ""));
                foreach (string line in shown.Split('\n'))
                {
                    Assert.InRange(plain.GetTextWidth(line), 0, width + 0.1f);
                    if (line.Length > 0) Assert.False(KvHyphenationTable.CheckHypFront(line[0]), $"{width}: {shown}");
                }
            }
        }
        // The text is not set again, so the change of width alone must undo the breaks.
        proxy.Object.Width = 2000;
        Step();
        Assert.Equal(text, proxy.UiText.Content);
        // Room for just three characters. The first text has a break of its own after an opening
        // bracket, the second a word longer than the line. Five characters are compared, since the
        // rest may be broken further.
        proxy.Object.Width = plain.GetTextWidth("あいう");
        foreach (string broken in (string[])["あ「\nいうえ", "あ\nSupercalifragilistic"])
        {
            proxy.Text = broken;
            Assert.StartsWith(broken[..5], proxy.UiText.Content);
        }
        // A text that already holds a break is left as it stands, however long its second line is.
        plain.text = "ひとつ\nふたつめの行はとても長いのにそのまま";
        Assert.Equal(2, plain.text.Split('\n').Length);
    }

    [Fact]
    public void A_line_that_is_too_long_ends_in_dots()
    {
        var ellipsis = Make<KvTextEllipsis>(100, "短い");
        var text = ellipsis.Get<Text>()!;
        Assert.Equal("短い", text.Content);
        text.Content = "とても長い曲の名前";
        // The dots count towards the width, so the shortened text fits and needs no second cut.
        Assert.Equal("とても長...", text.Content);
        Assert.False(KvTextEllipsis.NeedsEllipsis(text));
    }

    /// <summary>
    /// The smallest int has no positive counterpart, so plain negation would overflow. Digits are
    /// counted without the sign: 3 for -305, 10 for the smallest int and 1 for zero.
    /// </summary>
    [Theory, InlineData(15, "pt", "15pt"), InlineData(0, "", "0"), InlineData(-305, null, "-305")]
    [InlineData(int.MinValue, "という長い単位のついた数でも", "-2147483648という長い単位のついた数でも")]
    public void Numbers_reach_a_text_without_a_string(int number, string? unit, string expected)
    {
        var text = new SceneObject().Add<StyledText>();
        text.SetCharNonAlloc(number, unit);
        Assert.Equal(expected, text.Content);
        Assert.Equal(Math.Abs((long)number).ToString().Length, number.GetDigitsSize());
    }

    [Fact]
    public void A_text_that_fits_stands_and_a_longer_one_runs_without_a_gap()
    {
        var ticker = new SceneObject("ticker") { Size = new(300, 40) }.Add<KvTicker>();
        ticker.targetObject = new SceneObject("target", ticker.Object) { Size = new(100, 40) };
        ticker.tickerMode = KvTicker.eTickerMode.Auto;
        ticker.itemSpace = 50;
        ticker.direction = KvTicker.eDirection.RightToLeft;
        // The target is 100 wide in a frame of 300, so Auto settles on Still and makes no copies.
        Step(3);
        Assert.Equal((KvTicker.eTickerMode.Still, 1), (ticker.tickerMode, ticker.Object.Children.Count));

        foreach (var direction in Enum.GetValues<KvTicker.eDirection>())
        {
            ticker.direction = direction;
            ticker.SetTickerMode(KvTicker.eTickerMode.Moving);
            Step();
            Assert.Equal(6, ticker.Object.Children.Count);
            float before = ticker.targetObject.LocalPosition.X;
            Step();
            // A frame moves the target by 1000 / 30, about 33.3. The enum's number serves as the
            // sign of the direction.
            Assert.Equal(before + (int)direction * 1000 / 30f, ticker.targetObject.LocalPosition.X, 0.01f);
            Step(10);
            for (int i = 0; i < 200; i++)
            {
                Step();
                var places = ticker.Object.Children.Select(c => c.LocalPosition.X).Order().ToList();
                // The frame reaches from -150 to 150 and each copy 50 to either side of its
                // middle. A first copy at -100 or less and a last one at 100 or more therefore
                // cover both edges. In 200 frames the row travels some 6667, far more than its own
                // length, so copies must come round.
                Assert.True(places[0] <= -100 && places[^1] >= 100, $"{i}: {string.Join(' ', places)}");
                // 100 of width and 50 of space make 150 from copy to copy.
                for (int p = 1; p < places.Count; p++) Assert.Equal(150, places[p] - places[p - 1], 0.1f);
            }
        }
        ticker.targetObject.Width = 900;
        ticker.SetTickerMode(KvTicker.eTickerMode.Auto);
        Step();
        Assert.Equal((KvTicker.eTickerMode.Moving, 3), (ticker.tickerMode, ticker.Object.Children.Count));
    }

    /// <summary>
    /// A rate is held between 0 and 1 and multiplied by the full width of 200, so 0.25 gives 50.
    /// NaN compares false with everything and would slip through a plain range check; it must count
    /// as 0.
    /// </summary>
    [Theory, InlineData(0.25f, 50), InlineData(1.5f, 200), InlineData(-0.2f, 0), InlineData(float.NaN, 0)]
    public void A_gauge_never_leaves_its_frame(float rate, float expected)
    {
        var gauge = new SceneObject().Add<KvUIGauge>();
        gauge.gaugeFill = new SceneObject { Size = new(200, 10) };
        // Filled first, so that an expected 0 cannot be what was there before.
        gauge.UpdateGauge(1);
        gauge.UpdateGauge(rate);
        Assert.Equal(new Vector2(expected, 10), gauge.gaugeFill.Size);
    }

    [Fact]
    public void Icons_take_turns_in_step_with_the_clock()
    {
        var icons = new KvFlashingIcon(2);
        // An update without icons must do no harm, as there is nothing to take turns.
        icons.Update();
        var objects = Enumerable.Range(0, 3).Select(_ => new SceneObject()).ToList();
        objects.ForEach(icons.AddIcon);
        Assert.Equal([true, false, false], objects.Select(o => o.Active));
        Step(11, 1);
        icons.Update();
        // Three icons of 2 seconds make a round of 6. At 11 seconds, for example, 5 of the round
        // have passed and the third icon, index 2, is on.
        Assert.Equal((int)(Time.Now % 6 / 2), objects.FindIndex(o => o.Active));
        icons.ClearIcon();
        Assert.DoesNotContain(objects, o => o.Active);
    }

    [Fact]
    public void Tabs_show_which_one_is_chosen()
    {
        var chosen = new List<int>();
        var parent = new SceneObject();
        var tabs = KvCommonSwitchingTabs.CreateAndInitializeTabs(new(parent, ["a", "b", "c"], chosen.Add) { sInitialTabIndex = 1 });
        // Each number is the place of the button's sprite among the tab sprites, and < marks a
        // button turned round. The middle tab is chosen from the start.
        Assert.Equal("0 3 0<", Shown());
        // Pressing the tab that is already chosen tells nobody, and neither did the choice at the
        // start, so 2 is the one call.
        tabs.OnButtonClicked(1);
        tabs.OnButtonClicked(2);
        Assert.Equal(("0 2 1<", 2), (Shown(), Assert.Single(chosen)));

        string Shown() => string.Join(' ', tabs.GetAllBelow<KvCommonSwitchingTabButton>().Select(b =>
            Array.IndexOf(tabs.tabSprites, b.buttonImage.Sprite) + (b.buttonImage.Object.Angles.Y == -180 ? "<" : "")));
    }

    [Fact]
    public void Each_press_leaves_an_effect_and_a_trail_that_follows_the_finger()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        var taps = new SceneObject("taps").Add<KvTapManager>();
        taps.FxTapTemplate = new SceneObject("tap") { Active = false };
        taps.FxSwipeTemplate = new SceneObject("trail") { Active = false };
        taps.FxSwipeTemplate.Add<KvTrailParticle>();
        var made = new List<SceneObject>();
        taps.OnTapEffectInstantiated += made.Add;
        // Copies of an inactive template are inactive too. This handler wakes them after the first
        // has noted them.
        taps.OnTapEffectInstantiated += effect => effect.Active = true;
        Step();

        Press(TouchPhase.Began, 100);
        Press(TouchPhase.Moved, 160);
        Assert.Equal(["tap(Clone)", "trail(Clone)"], made.Select(m => m.Name));
        Assert.Equal([new Vector3(100, 0, 0), new Vector3(160, 0, 0)], made.Select(m => Vector3.Round(m.Position)));
        Press(TouchPhase.Ended, 160);
        // The finger is already up, so this move must not pull the trail from 160 to 300.
        Press(TouchPhase.Moved, 300);
        Assert.Equal(160, made[1].Position.X, 0.01f);
        Step(40);
        Assert.True(made[1].IsDestroyed);

        taps.EnableTapEffect = false;
        Press(TouchPhase.Began, 0);
        Press(TouchPhase.Ended, 0);
        taps.EnableTapEffect = true;
        // Effects are on again, but the press lies far outside the screen. Together with the press
        // made while they were off it must leave the count at 2.
        Press(TouchPhase.Began, 5000);
        Assert.Equal(2, made.Count);

        static void Press(TouchPhase phase, float x)
        {
            Input.Inject(0, phase, Screen.Size / 2 + new Vector2(x, 0));
            Step();
        }
    }
}
