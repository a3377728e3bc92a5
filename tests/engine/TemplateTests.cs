/*
 * Checks how XML templates become objects, components and plain data. The constructor points the
 * shipped folder at a place below the test's data folder, Ship writes templates there, and
 * Resources checks, loads and copies them. Widget, WidgetPrice and WidgetRow are the targets the
 * templates fill; their names and fields are matched by the XML, so renaming one breaks the
 * templates in the strings. Mistakes are looked at twice, as problems from Check and as warnings
 * logged while loading.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class Widget : Component
{
    /// <summary>
    /// Bound to the object with the field's name. It may not be null, so a template without such an
    /// object is reported, whereas the nullable label may stay empty.
    /// </summary>
    [Set] private SceneObject icon = null!;
    [Set] private Text? label;
    /// <summary>
    /// Filled from the images below the object named stars, in their order.
    /// </summary>
    [Set] private List<Image> stars = [];
    public string title = "";
    public int count;
    public List<WidgetPrice> prices = [];
    public SceneObject rowToClone = null!;
    public SceneObject Icon => icon;
    public Text? Label => label;
    public List<Image> Stars => stars;
}

/// <summary>
/// Plain data, no component: simple fields come from attributes, jingle from an element, and steps
/// from either, parted by semicolons.
/// </summary>
public sealed class WidgetPrice { public int amount; public string kind = ""; public List<int> steps = []; public Clip? jingle; }

/// <summary>
/// A name scope, so its label is its own and is not bound to the Widget around it.
/// </summary>
public sealed class WidgetRow : Component, INameScope { [Set] private Text label = null!; public Text Label => label; }

public sealed class TemplateTests : GameTest
{
    /// <summary>
    /// Read before the constructor body changes the folder, so Dispose can put it back.
    /// </summary>
    private readonly string shippedBefore = Files.ShippedFolder;

    public TemplateTests()
    {
        // Makes the components of this assembly known as element names. The folder is set before
        // Ship, which writes below it.
        TypeNames.Add(typeof(TemplateTests).Assembly);
        Files.ShippedFolder = Path.Combine(Files.DataFolder, "resources");
        Ship("Theme", """<Theme><Color name="ink" value="#2b3150"/><Style name="big" fontSize="40" weight="900"/></Theme>""");
    }

    public override void Dispose()
    {
        Files.ShippedFolder = shippedBefore;
        base.Dispose();
    }

    private static void Ship(string path, string xml) => Files.Write(Path.Combine(Files.ShippedFolder, path + ".xml"), xml);

    [Fact]
    public void A_template_is_placed_filled_and_bound()
    {
        // The tint falls back to ink when the user gives none, while text has no such default and
        // is passed in by the page.
        Ship("Part/Badge", """
            <Image size="40,40" color="${tint:ink}"><Text name="label" anchor="fill" content="$text"/></Image>
            """);
        // Covers in one page what a template can say: references with #, lists of data, a used
        // template with changes to its inside, repeats, anchors and styles.
        Ship("Screen/Page", """
            <Object anchor="fill">
              <Widget title="a/b" count="3" rowToClone="#row">
                <prices><WidgetPrice amount="5" kind="coin" steps="1; 2; 3"><jingle name="ring" length="2"/></WidgetPrice><WidgetPrice amount="7"/></prices>
              </Widget>
              <Object name="box" anchor="wide top" height="60" margin="10,0" at="0,-30">
                <Use template="Part/Badge" name="icon" at="5,6" text="new"><At path="label" style="big" color="#ff0000"/></Use>
              </Object>
              <Object name="stars"><Repeat count="3" from="-20,0" step="20,1"><Image name="star{i}"/></Repeat></Object>
              <WidgetRow name="row"><Text name="label" content="row" style="big" weight="500"/></WidgetRow>
            </Object>
            """);
        Assert.Empty(Resources.Store.Check("Screen/Page"));

        var template = Resources.Load<SceneObject>("Screen/Page")!;
        // The loaded template stays outside the scene; what lives there is the copy.
        Assert.False(template.InScene);
        var page = template.Copy();
        var widget = page.Get<Widget>()!;
        Assert.Equal("Page(Clone)", page.Name);
        Assert.Equal(("a/b", 3, "row"), (widget.title, widget.count, widget.rowToClone.Name));
        Assert.Equal([1, 2, 3], widget.prices[0].steps);
        Assert.Equal(("ring", 2f), (widget.prices[0].jingle!.Name, widget.prices[0].jingle!.Length));
        Assert.Equal(2, widget.prices.Count);
        // Both texts named label lie out of reach, one inside the used badge and one inside the
        // row's scope.
        Assert.Null(widget.Label);
        Assert.Equal(new Vector2(5, 6), widget.Icon.AnchoredPosition);
        Assert.Equal("#2b3150ff", widget.Icon.Get<Image>()!.Color.ToString());
        Assert.Equal(("new", "#ff0000ff"), (widget.Icon.Find("label")!.Get<Text>()!.Content, widget.Icon.Find("label")!.Get<Text>()!.Color.ToString()));
        // From -20, 0 by steps of 20, 1, so the last of the three stands at 20, 2.
        Assert.Equal([new(-20, 0), new(0, 1), new(20, 2)], widget.Stars.Select(s => s.Object.AnchoredPosition));
        var row = widget.rowToClone.Get<WidgetRow>()!;
        // The style gives size 40 and weight 900, and the weight written on the element wins over
        // it.
        Assert.Equal(("row", 40f, 500), (row.Label.Content, row.Label.FontSize, row.Label.Weight));
        page.Size = new(600, 400);
        // The box stretches with the page less its margin on both sides, 600 - 2 * 10, and keeps
        // its height of 60.
        Assert.Equal(new Vector2(580, 60), page.Find("box")!.Size);
    }

    [Theory]
    [InlineData("""<Object><Widget/></Object>""", "Widget.icon is left unbound")]
    [InlineData("""<Object><Widget icon="#gone"/></Object>""", "there is no object 'gone'")]
    [InlineData("""<Object><Widget cuont="3"/><Object name="icon"/></Object>""", "a Widget has no 'cuont'")]
    [InlineData("""<Object><Widget count="3x"/><Object name="icon"/></Object>""", "'3x' is no Int32")]
    [InlineData("""<Object><Widget><prices><WidgetPrice steps="1; x"/></prices></Widget><Object name="icon"/></Object>""", "'x' is no Int32")]
    [InlineData("""<Object><Wodget/></Object>""", "<Wodget> is no known component")]
    [InlineData("""<Object><Use template="Part/None" name="x"/></Object>""", "there is no template 'Part/None'")]
    [InlineData("""<Object><Use template="Bad" name="x"/></Object>""", "'Bad' uses itself")]
    [InlineData("""<Object><Object name="a"><Text name="icon"/></Object><Object name="b"><Text name="icon"/></Object><Widget/></Object>""",
        "several objects are named icon")]
    [InlineData("<Object><Object name='a'></Object>", "not closed: Object")]
    public void What_cannot_be_meant_is_named(string xml, string problem)
    {
        // Stored as Bad, the name by which one of the cases uses itself.
        Ship("Bad", xml);
        var problems = Resources.Store.Check("Bad");
        Assert.Contains(problems, p => p.File == "Bad" && p.Text.Contains(problem));
        // Even a faulty template must load without throwing. It may come back as null, as XML that
        // is not closed can, hence the question mark.
        Resources.Load<SceneObject>("Bad")?.Copy();
        Step();
        // Mistakes in a template are warnings, nothing worse, but they may not pass in silence.
        Assert.All(Logged, e => Assert.Equal(LogKind.Warning, e.Kind));
        Assert.NotEmpty(Logged);
    }

    [Fact]
    public void A_fault_in_a_used_template_names_its_users()
    {
        Ship("Part/Label", """<Text fontSize="$points"/>""");
        Ship("Part/Tag", """<Use template="Part/Label" points="$points"/>""");
        Ship("Page", "<Object>\n<Use template=\"Part/Tag\" name=\"tag\" points=\"3x\"/></Object>");
        Assert.EndsWith(", used by Part/Tag:1, used by Page:2", Assert.Single(Resources.Store.Check("Page")).Text);
    }

    [Fact]
    public void Data_objects_load_and_a_changed_file_counts()
    {
        Ship("Price", """<WidgetPrice amount="5"><steps>4; 5</steps></WidgetPrice>""");
        Assert.Equal((5, 5), (Resources.Load<WidgetPrice>("Price")!.amount, Resources.Load<WidgetPrice>("Price")!.steps[1]));
        string file = Path.Combine(Files.ShippedFolder, "Price.xml");
        Ship("Price", """<WidgetPrice amount="6"/>""");
        // Two writes in quick succession can carry the same time, so the file is dated ahead to
        // make the change plain.
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddSeconds(5));
        Assert.Equal(6, Resources.Load<WidgetPrice>("Price")!.amount);
        Assert.Null(Resources.Load<WidgetPrice>("None"));
        // What is missing gives null and a single log entry with its name, no exception.
        Assert.Contains("None", Assert.Single(Logged).Text);
    }
}
