/*
 * Works the debug canvas and the ad overlay as a user would, by tapping objects found by path and
 * reading their labels, and tests the text dump and the flow layout they are built with. The
 * constructor starts the debugger service for each test. TextOf and Tap do the looking and
 * pressing. The small classes at the end are pages and data made to be awkward: one throws, one
 * changes, one points at itself.
 */
using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

public sealed class DebuggerTests : SdkSession
{
    public DebuggerTests() => SdkDebuggerService.Init();

    private string TextOf(string path) => App.Find(path).Get<Label>()!.Text;

    /// <summary>
    /// The step before the tap lets objects that were just added settle in the scene, and the time
    /// after it lets the page react before the test reads it.
    /// </summary>
    private void Tap(string path)
    {
        App.Step();
        App.Tap(path);
        App.Run(.1f);
    }

    [Fact]
    public void TheCanvasShowsItsChecksAndFollowsAPageThoughAnotherFails()
    {
        ExpectError("PexaAdjust is null!");
        var page = new CounterPage(20);
        SdkDebugger.Show();
        // The page is registered while the canvas is already open, so it has to appear there
        // without a restart.
        CanvasSdkDebugger.RegisterCategoryStatic(page);
        // No ad service is plugged in for this test, so its check reads Invalid beside a valid
        // remote config.
        Assert.Equal(("Valid", "Invalid"), (TextOf("IRemoteConfig/Status"), TextOf("IAdService/Status")));

        Tap("Counter Page/Title");
        Assert.Equal(new string('x', 20), TextOf("Letters/Value"));
        // One more letter makes 21. After the refresh, for which the run of just over a second
        // waits, the value no longer stands in its row but behind a tap. Twenty letters still
        // fitted.
        Tap("Grid/More");
        App.Run(1.1f);
        Assert.Equal("Click to show!", TextOf("Letters/Value"));
        Tap("Grid/Letters");
        Assert.Equal(new string('x', 21), TextOf("Content/Message"));

        CanvasSdkDebugger.Hide();
        CanvasSdkDebugger.ShowVisualizer();
        App.Find("Counter Page/Title");
    }

    [Fact]
    public void TheOverlayWaitsForAStrategyThenStepsItsCountAndShowsATappedUnit()
    {
        // This task does not complete, so a shown ad stays open and its state can still be read as
        // Displayed at the end.
        var master = new TestAds { Play = static (_, _) => new TaskCompletionSource<bool>().Task }.Plug();
        // Takes the unit table from the project's own sheet, so the floors expected below depend
        // on that sheet and change with it.
        Game.Values["ad_max_data"] = GeneralJson.Parse(Assets.LoadText("sheets/RemoteValues")!)["ad_max_data"]!.ToString();
        Game.Values["ad_provider_key"] = "MaxBidfloorDynamic";
        UnifiedAdCanvasDebugger.Open();
        // Opening twice must leave a single overlay.
        UnifiedAdCanvasDebugger.Open();
        App.Run(.1f);
        Assert.Single(Scenes.FindAll<UnifiedAdCanvasDebugger>());
        Assert.Equal("WAITING FOR PROVIDER...", TextOf("TopBar/Title"));

        master.Init();
        App.Run(2);
        foreach (var button in (string[])["BtnDec", "BtnInc", "BtnInc", "BtnInc"]) Tap("InterContent/StackCountRow/" + button);
        Assert.Contains("(cur=3)\nFloors: L2(2s), L1(2.5s)", TextOf("InterContent/StageConfig"));
        Tap("RewDefaultVis");
        Assert.Equal("Displayed", TextOf("RewDefaultVis/MidRow/TxtState"));
    }

    [Fact]
    public void TheOverlayStaysThroughAChangeOfSceneUntilItIsClosed()
    {
        UnifiedAdCanvasDebugger.Open();
        Scenes.Define("Next", 0, static _ => { });
        // The overlay is opened in the old scene and has to be there once the new one has finished
        // loading.
        var loading = Scenes.LoadAsync("Next");
        App.RunUntil(() => loading.IsCompleted);
        Assert.Single(Scenes.FindAll<UnifiedAdCanvasDebugger>());
        Tap("TopBar/CloseBtn");
        Assert.Empty(Scenes.FindAll<UnifiedAdCanvasDebugger>());
    }

    [Fact]
    public void ADumpEndsAtCirclesAtTasksAndAtGreatDepth()
    {
        var node = new Node();
        // A node that is its own successor would send an unguarded dump round without end. It is
        // named once and then marked as circular.
        node.Next = node;
        Assert.Equal(
            "Next: Node\n\tNode: <circular-reference>\nNumbers: [\n\t[0]: 7\n]\nWork: " + node.Work,
            ClassUtility.GetStringDebugData(node));

        // Each node wraps the one before, 100000 deep. Following them all by recursion would
        // exhaust the stack, so the dump has to stop early, within 5000 characters.
        for (var i = 0; i < 100000; i++) node = new() { Next = node };
        Assert.InRange(ClassUtility.GetStringDebugData(node).Length, 0, 5000);
    }

    /// <summary>
    /// Two boxes of 40 and a gap of 10 take 90 of the 100, so two fit in a row. UpperLeft fills
    /// from the first child: three rows, 3 * 20 + 2 * 10 = 80. LowerLeft fills from the last, so
    /// boxes 2 and 3 pair up. Box 1 cannot join the 60 wide box 0, as that needs 110, which makes
    /// four rows and a height of 110.
    /// </summary>
    [Theory]
    [InlineData(Alignment.UpperLeft, 0)]
    [InlineData(Alignment.LowerLeft, 2)]
    public void AFlowWrapsAndLimitsAChildThatIsTooWide(Alignment alignment, int pairStart)
    {
        var flow = new FlowLayoutGroup { Spacing = 10, Alignment = alignment };
        SceneObject[] boxes = [.. from width in (int[])[40, 40, 40, 40, 500] select Ui.Box("Child", width, 20)];
        boxes[0].Width(pairStart == 0 ? 40 : 60);
        var group = Ui.Box("Flow", 100, 1).With(flow, new FitContent { Width = false });
        group.Add(boxes);
        flow.Rebuild();
        Assert.Equal(boxes[pairStart].Rect.AnchoredPosition + new Vector2(50, 0), boxes[pairStart + 1].Rect.AnchoredPosition);
        // The box of 500 is cut to the width of the group.
        Assert.Equal((100, pairStart == 0 ? 80 : 110), (boxes[4].Rect.Width, group.Rect.Height));
    }

    /// <summary>The canvas finds it, as a check and as a page.</summary>
    private sealed class Nameless : IValidator, IDebuggerCategory
    {
        /// <summary>
        /// Throws while the canvas builds its lists. The other checks and pages must appear all the
        /// same.
        /// </summary>
        public string Name => throw new InvalidOperationException("No name");
        public bool IsValid => true;
        public EValidatorLevel Level => EValidatorLevel.None;
        public DebuggerField[]? Fields => null;
        public DebuggerObjectField[]? ObjectFields => null;
        public DebuggerButton[]? Buttons => null;
    }

    private sealed class Node
    {
        public Node? Next;
        public List<int> Numbers = [7];
        /// <summary>
        /// The dump writes a task as its plain text and does not walk into its members.
        /// </summary>
        public Task Work = Task.CompletedTask;
    }

    /// <summary>It has no parameterless constructor, so the canvas does not find it by itself.</summary>
    private sealed class CounterPage(int count) : DebuggerCategoryT<CounterPage>
    {
        public override DebuggerField[] Fields => [new("Letters", () => new string('x', count))];
        /// <summary>
        /// The button raises the same captured count that the Letters field reads, and the field
        /// builds its text anew at each call. That is how a tap shows on the page.
        /// </summary>
        public override DebuggerButton[] Buttons => [new("More", () => count++)];
    }
}
