/*
 * Runs small chains of steps through the manager of the home scene and checks their order, their
 * taps and their hold on popups and saving. Open replaces the scene's manager with one that knows
 * just the chains of the test, so nothing else can start. Each test then triggers or auto-runs
 * them and moves time on by hand. A chain counts as done once its steps have run out and it has
 * set Stopped.
 */
using System.Collections;
using LiveOps;
using LiveOps.UI;
using Stages;

namespace GameTests;

public sealed class ChainTutorialTests : PlayerSession
{
    private sealed class Chain(int id, Func<IEnumerator> steps) : ChainTutorial((TutorialId)id)
    {
        /// <summary>
        /// Eligible until its steps have run out, so a finished chain does not start again.
        /// </summary>
        public override bool ValidateCondition() => !Stopped;

        public override IEnumerator IEProcess()
        {
            yield return steps();
            Stopped = true;
        }

        public static IEnumerator Dialog() => IEShowDialog("Look here", Vector2.Zero, _RequireTapToExit: true);
        public static IEnumerator Tap() => IEWaitForTap();
    }

    private static TutorialsManager Manager => TutorialsManager.Instance!;
    private static UiRect Play => HomeUIRoot.Instance!.PageMain.PlayButton;

    /// <summary>
    /// The step after Destroy lets the old manager go before the new one is added, so that Instance
    /// finds the new one.
    /// </summary>
    private void Open(params ChainTutorial[] chains)
    {
        AtHome.Open(2);
        Manager.Owner.Destroy();
        App.Step();
        Scenes.Active.Add(TutorialsManager.Build(chains));
        App.Run(2);
    }

    [Fact]
    public void ChainsRunOneAfterAnotherAndKeepOtherPopupsOut()
    {
        Open(new Chain(1, Chain.Dialog), new Chain(2, static () => Manager.WaitUserTap()));
        var heard = new List<int>();
        // Starts are noted as the id and completions as its negative: 1, -1, 2, -2 means that the
        // second began only after the first had ended.
        Manager.onTutorialStarted += id => heard.Add((int)id);
        Manager.onTutorialCompleted += id => heard.Add(-(int)id);
        Assert.True(Manager.TriggerTutorial((TutorialId)1, 0));
        // A chain that has already been triggered is refused, while another one is accepted and
        // waits.
        Assert.False(Manager.TriggerTutorial((TutorialId)1, 0));
        Assert.True(Manager.TriggerTutorial((TutorialId)2, 0));
        HomeUIRoot.PanelHome!.ShowPanelSetting();
        App.Step();
        App.Tap(Vector2.One); // too early to have read it
        App.Run(1);
        Assert.Equal((true, false), (Manager.PanelTutorial.PanelDialog.Displayed, HomeUIRoot.PanelHome.IsBusy()));
        Assert.Equal([1], heard);

        // The first press closes the dialog and so ends chain 1; the second answers the wait of
        // chain 2.
        App.Tap(Vector2.One);
        App.Run(1);
        App.Tap(Vector2.One);
        App.Run(1);
        Assert.Equal([1, -1, 2, -2], heard);
        Assert.Equal((default, true), (Manager.CurTutorialId, Data.m_enableAutoSave));
    }

    [Fact]
    public void EachWaitForATapNeedsAPressOfItsOwn()
    {
        var steps = 0;
        Open(new Chain(1, Steps));
        Manager.AutoRunTutorials(0);
        App.Run(.2f);
        for (var tap = 1; tap <= 3; tap++)
        {
            App.Tap(Vector2.One);
            // If one press could satisfy two waits, steps would already be 2 after the first tap.
            Assert.Equal(tap, steps);
        }

        IEnumerator Steps()
        {
            for (; steps < 3; steps++) yield return Chain.Tap();
        }
    }

    [Fact]
    public void AChainLetsInThePanelsThatItNamesAndAQueuedOneComesAfterIt()
    {
        var isOver = false;
        Open(new Chain(1, Steps));
        var home = HomeUIRoot.PanelHome!;
        // Without its name on this list the settings popup would be held back, as in the test of
        // two chains above.
        home.AddTutorialPanels(nameof(PopupSetting));
        Manager.AutoRunTutorials(0);
        App.Run(.2f);
        home.ShowPanelSetting();
        Assert.IsType<PopupSetting>(home.TopPanel);
        // PopupFeedback is not on the list, so it stays queued even when the settings have closed,
        // until the chain is over.
        home.AddPanelToQueue(PopupFeedback.Build());
        home.PopAllPanels();
        App.Run(2);
        Assert.Null(home.TopPanel);

        isOver = true;
        App.Run(1);
        Assert.IsType<PopupFeedback>(home.TopPanel);

        IEnumerator Steps()
        {
            yield return Pause.Until(() => isOver);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChainThatBreaksOffLeavesSavingAndTapsOn(bool throws)
    {
        Open(new Chain(1, Steps));
        Manager.AutoRunTutorials(0);
        App.Run(.2f);
        var pointer = TutorialsManager.GetScreenRect(App.Find("Tutorials/Above/Pointer").Rect);
        var target = TutorialsManager.GetScreenRect(Play);
        // The gap is 20 canvas units beyond the button's edge; the scale factor turns them into
        // screen units.
        Assert.Equal(20 * Canvas.ScaleFactor, pointer.Y - target.Max.Y, tolerance: 1);
        Assert.False(Data.m_enableAutoSave);

        // Only .2 of the .5 seconds have passed here. Leaving home must therefore break the chain
        // off before it throws, and no error is announced for that case.
        if (throws) ExpectError("a broken chain");
        else AtHome.Leave();
        App.Run(1);
        Assert.True(Data.m_enableAutoSave);
        // Finds the button free again; after leaving home there is no such button to press.
        if (throws) App.Tap("Header/Settings");

        static IEnumerator Steps()
        {
            // Focus, pointer and waiting are set and never taken back here, so clearing them is
            // left to whoever runs the chain.
            Manager.FocusTo(Play);
            Manager.PointTo(Play, PointerDirection.Top);
            Manager.waiting = true;
            yield return Pause.Seconds(.5f);
            throw new InvalidOperationException("a broken chain");
        }
    }
}
