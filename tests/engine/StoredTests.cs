/*
 * Checks how Views turns XML files into nodes and components, and what it reports when a file is
 * wrong. A test writes its views and styles into a temporary folder, opens a Views on it, and then
 * calls Show, Create or Check. TrialScreen is the component that the views fill: its fields take
 * bound elements, and its handlers add to Heard, so that one string records which of them ran and
 * in what order. Faults met while loading go to a list, while Check returns its own.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Stored;

namespace Tests;

public enum TrialKind
{
    Gem,
    Cash,
}

public sealed class TrialMove
{
    public Vector3 To;
    public float Seconds;
    public Node? Along;
}

public sealed class TrialScreen : Component
{
    public static string Sampled = "";

    /// <summary>
    /// The one member here that is null until a view binds it, and the one that Check reports when
    /// nothing does. The lists and the array begin empty and need no filling.
    /// </summary>
    [Bind]
    public Label m_Hint = null!;
    public List<Button> m_Items = [];
    public List<TrialMove> m_Moves = [];
    public Node[] m_Spots = [];
    public string Heard = "";

    /// <summary>
    /// The count shows that the bound items are already in place when this runs. The null test lets
    /// the component be created in a view that binds no hint.
    /// </summary>
    protected internal override void OnCreated() =>
        Heard += m_Hint is null ? "" : $"created with {m_Items.Count}; ";

    protected internal override void Start() => Heard += "started; ";

    void OnPick(TrialKind kind, int number) => Heard += $"{kind} {number}; ";

    void OnSwitch(bool on) => Heard += $"{on}; ";

    /// <summary>
    /// A handler that returns an IEnumerator is run as a routine: the click itself runs it to the
    /// first yield, the next step does the rest.
    /// </summary>
    IEnumerator OnRoutine()
    {
        Heard += "first step; ";
        yield return null;
        Heard += "second step; ";
    }

    /// <summary>
    /// Found by its name and not called from here. The tests expect its text after Show, whereas a
    /// view made with Create keeps the text from its XML.
    /// </summary>
    static void Sample(TrialScreen screen) => screen.m_Hint.Value = "sample";
}

/// <summary>
/// The test runner makes a new instance for each test case, so folder, fault list and world are not
/// shared between them.
/// </summary>
public sealed class StoredTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("views").FullName;
    readonly List<string> faults = [];
    readonly World world = new();

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string path, string text)
    {
        string file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    Views Open() => new(folder, faults.Add);

    /// <summary>
    /// Covers the ways in which a view fills a component. A dotted attribute reaches the element of
    /// that name inside the used part, and the children of Use go into the part's node named
    /// content. References such as #a may point to nodes that come later in the file, and Field
    /// fills a list with objects.
    /// </summary>
    const string Screen = """
        <Canvas is="TrialScreen" m_Spots="#b #a">
          <Use view="part" hint.bind="m_Hint" hint.value="of the screen" hint.size="30">
            <Button bind="m_Items" click="OnPick(Cash, 2)"/>
            <Use view="item" count="2" bind="m_Items" click="OnRoutine"/>
          </Use>
          <Switch name="switch" changed="OnSwitch"/>
          <Node name="a"/>
          <Node name="b"/>
          <Field name="m_Moves">
            <Move to="0 1.5" seconds="2" along="#a"/>
            <Move to="3"/>
          </Field>
        </Canvas>
        """;

    [Fact]
    public void A_view_says_what_differs_in_a_narrow_window()
    {
        Write(
            "views/some/Twin2.xml",
            """
            <Row>
              <Use view="part" hint.value="wide" hint.value.narrow="narrow"/>
              <Label only="wide" value="more"/>
            </Row>
            """
        );
        Write("views/part.xml", """<Row><Label name="hint" size="30" size.narrow="20"/></Row>""");
        var views = Open();
        string Shown(string view, int width)
        {
            // The shape must be chosen before Create, which picks the .narrow values and drops
            // elements marked only="wide" as it builds. The hint then shows 20 from size.narrow;
            // the 20 beside "more" is a label's size when none is given.
            Letterbox.Choose(new(width, 768));
            var made = views.Create(view, new(world, world.Root) { Box = new() })!;
            return string.Join(' ', made.Below<Label>().Select(l => $"{l.Value} {l.Size}"));
        }
        Assert.Equal("wide 30 more 20", Shown("Twin2", 1366));
        Assert.Equal("narrow 20", Shown("Twin2", 1024));
        Assert.Equal("wide 30 more 20", Shown("TwinPad2", 1366)); // its name in narrow windows
        Assert.Empty(faults);
    }

    [Fact]
    public void A_view_comes_to_life_whole()
    {
        Write("views/screen.xml", Screen);
        Write(
            "views/part.xml",
            """<Column><Label name="hint" value="of the part"/><Row name="content"/></Column>"""
        );
        Write("views/item.xml", """<Button style="quiet"/>""");
        Write(
            "styles/a.xml",
            """<Styles><Colour name="Sky" value="#0000FF"/><Label size="12" colour="Sky 50%"/><Button name="quiet" radius="9"/></Styles>"""
        );
        var views = Open();
        var root = views.Show("screen", world.Root)!;
        var screen = root.Get<TrialScreen>()!;

        Assert.Empty(faults);
        Assert.Equal("created with 3; ", screen.Heard); // start waits until the caller has set its own
        // The size 30 given by the screen wins over 12 from the style. Half of the full alpha 255
        // is 127.5, and the fraction is dropped.
        Assert.Equal(
            ("sample", 30f, (byte)127),
            (screen.m_Hint.Value, screen.m_Hint.Size, screen.m_Hint.Colour.Alpha)
        );
        // The item's button gets its radius from the style named quiet; index 2 is the second copy
        // made by count="2", after the part's own button and the first copy.
        Assert.Equal(9, screen.m_Items[2].Radius);
        // The order is that of the attribute, "#b #a", and not that of the nodes in the file.
        Assert.Equal(["b", "a"], screen.m_Spots.Select(n => n.Name));
        Assert.Equal(
            (new Vector3(0, 1.5f, 0), 2f, screen.m_Spots[1]),
            (screen.m_Moves[0].To, screen.m_Moves[0].Seconds, screen.m_Moves[0].Along)
        );

        // From here the string is built in order: the first step calls Start, the clicks and the
        // switch answer at once, and the second step finishes the routine.
        screen.Heard = "";
        world.Step(0);
        screen.m_Items[0].Click!();
        screen.m_Items[1].Click!();
        root.Find("switch")!.Get<Switch>()!.On = true;
        world.Step(0);
        Assert.Equal("started; Cash 2; first step; True; second step; ", screen.Heard);

        // A second screen from the same view must get its own list and label, or a change in one
        // would show in the other.
        var other = views.Create("screen", world.Root)!.Get<TrialScreen>()!;
        Assert.NotSame(screen.m_Moves, other.m_Moves);
        Assert.NotSame(screen.m_Hint, other.m_Hint);
    }

    [Theory]
    [InlineData("<Labl/>", "views/v.xml:2: no class 'Labl'; did you mean 'Label'?")]
    [InlineData(
        """<Label valu="x"/>""",
        "views/v.xml:2: Label has no field 'valu'; did you mean 'value'?"
    )]
    [InlineData(
        """<Label colour="Lipstik"/>""",
        "views/v.xml:2: colour: no colour 'Lipstik'; did you mean 'Lipstick'?"
    )]
    [InlineData(
        """<Button click="OnPik(Gem, 1)"/>""",
        "views/v.xml:2: click: nothing here or above has a method 'OnPik'; did you mean 'OnPick'?"
    )]
    [InlineData(
        """<Button click="OnPick(Gen, 1)"/>""",
        "views/v.xml:2: click: 'Gen' is no TrialKind; did you mean 'Gem'?"
    )]
    [InlineData(
        """<Button style="quit"/>""",
        "views/v.xml:2: Button has no style 'quit'; did you mean 'quiet'?"
    )]
    [InlineData(
        """<Button radius="200" icon="dress"/>""",
        "views/v.xml:2: a round button without words needs a name: called=\"…\""
    )]
    [InlineData(
        """<Image picture="dres"/>""",
        "views/v.xml:2: picture: no picture 'dres'; did you mean 'dress'?"
    )]
    [InlineData(
        """<Label at="lft"/>""",
        "views/v.xml:2: at: 'lft' is no place: left, right, top, bottom, centre, wide, tall, all"
    )]
    [InlineData("""<Use view="v"/>""", "views/v.xml:2: 'v' uses itself")]
    [InlineData(
        """<Use view="part" hnt.value="x"/>""",
        "views/v.xml:2: 'part' has nothing named 'hnt'; did you mean 'hint'?"
    )]
    [InlineData(
        """<Panel bind="m_Hints"/>""",
        "views/v.xml:2: nothing above has a field 'm_Hints'; did you mean 'm_Hint'?"
    )]
    public void A_fault_says_where_it_is_and_the_rest_loads(string slip, string expected)
    {
        Write(
            "styles/a.xml",
            """<Styles><Colour name="Lipstick" value="#CF2350"/><Button name="quiet"/></Styles>"""
        );
        Write("views/part.xml", """<Label name="hint"/>""");
        Write(
            "views/v.xml",
            $"""
            <Canvas is="TrialScreen">
              {slip}
              <Label bind="m_Hint" value="there"/>
            </Canvas>
            """
        );
        var views = Open();
        // The whole list is compared, so a slip may cause one message and no further ones in its
        // wake.
        Assert.Equal([expected], views.Check("v"));
        Assert.Equal("there", views.Create("v", world.Root)!.Get<TrialScreen>()!.m_Hint.Value);
    }

    [Fact]
    public void Members_that_only_a_view_fills_may_not_stay_empty()
    {
        Write("views/v.xml", "<Canvas>\n<Node is=\"TrialScreen\"/></Canvas>");
        Assert.Equal(["views/v.xml:2: nothing fills TrialScreen.m_Hint"], Open().Check("v"));
    }

    /// <summary>Else each screen that was ever open would stay in memory with all its pixels.</summary>
    [Fact]
    public void A_view_that_is_gone_keeps_no_backdrop()
    {
        string backdrop = Path.Combine(folder, "backdrop.png");
        File.WriteAllBytes(backdrop, new Texture(600, 600).Png());
        Write("views/v.xml", $"<Canvas><Image picture=\"{backdrop}\"/></Canvas>");
        var views = Open();
        var picture = Shown();
        // The order matters: the screen is destroyed and stepped inside Shown, then the resources
        // let go of what nobody uses, and only then can the collector take the picture.
        Resources.UnloadUnused();
        GC.Collect();
        Assert.False(picture.IsAlive);
        // Keeps views reachable up to here. Otherwise it could be collected together with the
        // picture, and the test would pass even if views held on to it.
        GC.KeepAlive(views);

        // Inlined, its locals could stay alive in the caller's frame and keep the picture from
        // being collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Shown()
        {
            var screen = views.Create("v", world.Root)!;
            var shown = new WeakReference(screen.Below<Image>()[0].Picture!);
            screen.Destroy();
            world.Step(1 / 30f);
            return shown;
        }
    }
}
