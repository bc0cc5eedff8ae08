using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using Runtime.Manager;
using Stages;

namespace GameTests;

public sealed class StepTutorialTests : BoardSession
{
    private readonly List<string> _heard = [];

    private static TutorialManager Manager => TutorialManager.Instance;
    private string Heard => string.Join(' ', _heard);

    private TutorialStepConfig Step(string name, Button? button = null) => new()
    {
        progressConditionType = button == null ? TutorialStepType.AutoClick : TutorialStepType.ManualClick,
        targetButton = button,
        handTapFocusObject = button?.Owner,
        highlightedObjects = button == null ? [] : [button.Owner],
        onTutorialStepStartCallback = () => _heard.Add("+" + name),
        onTutorialStepEndCallback = () => _heard.Add("-" + name),
    };

    [Fact]
    public void AtHomeTutorialsWaitTheirTurnAndLockThePages()
    {
        var home = AtHome.Open(2);
        Manager.StartCanvasTutorial([Step("late")], isPrioritized: false);
        Manager.StartCanvasTutorial([Step("urgent")], isPrioritized: true);
        App.Run(.3f);
        Assert.Equal(("", true), (Heard, Manager.IsBusy));

        App.RunUntil(() => Heard == "+urgent");
        App.Step();
        App.Tap(Vector2.One);
        App.Tap(home.PageMain.PlayButton.Owner); // between two tutorials nothing is dimmed
        Assert.Equal(
            new { Heard = "+urgent -urgent", Enabled = false, IsBusy = false },
            new { Heard, home.HomeMenuScrollRect.Enabled, IsBusy = HomeUIRoot.PanelHome!.IsBusy() });

        App.Run(.6f);
        Assert.False(home.IsReady);
        App.Tap(Vector2.One);
        App.Run(.6f);
        Assert.Equal(
            new { Heard = "+urgent -urgent +late -late", Enabled = true, IsReady = true },
            new { Heard, home.HomeMenuScrollRect.Enabled, home.IsReady });
    }

    [Fact]
    public void EachKindOfStepEndsAtItsOwnCondition()
    {
        OpenLevel(2);
        var button = App.Find("b_Shuffle").Get<Button>()!;
        var thrice = Step("taps");
        var action = Step("action");
        thrice.hasTextDisplay = true; // words wait for nobody
        thrice.clickCountTillEnd = 3;
        thrice.onClickCallback = () => _heard.Add("tap");
        action.progressConditionType = TutorialStepType.GameActionType;
        action.endingGameActionTypes = [GameActionType.LevelReplayed];
        Manager.StartCanvasTutorial([thrice, Step("button", button), action], isPrioritized: false);
        App.Step();
        for (var i = 0; i < 4; i++) App.Tap(Vector2.One);
        Assert.Throws<InvalidOperationException>(() => App.Tap("Head/Pause"));
        Assert.Equal("+taps tap tap tap -taps +button", Heard);

        _heard.Clear();
        App.Tap(button);
        App.Tap(button);
        Raise(GameActionType.LevelContinued);
        Assert.Equal("-button +action", Heard);
        Raise(GameActionType.LevelReplayed);
        Assert.Equal(("-button +action -action", false), (Heard, button.Get<Canvas>()!.OverrideSorting));
    }

    [Theory]
    [InlineData("stopped while it waits")]
    [InlineData("home is left while it waits")]
    [InlineData("its popup is closed")]
    [InlineData("a step is of no known kind")]
    [InlineData("a callback throws")]
    public void NothingLeavesTheGameDimmedOrBusy(string mishap)
    {
        AtHome.Open(2);
        var step = Step("only");
        if (mishap == "its popup is closed")
        {
            HomeUIRoot.PanelHome!.ShowPanelSetting();
            step = Step("only", HomeUIRoot.PanelHome.TopPanel!.btnBack);
        }
        if (mishap == "a step is of no known kind") step.progressConditionType = (TutorialStepType)9;
        if (mishap == "a callback throws")
            step.onTutorialStepStartCallback = static () => throw new InvalidOperationException("tutorial step");
        if (mishap.StartsWith("a ")) ExpectError("tutorial step");
        Manager.StartCanvasTutorial([step], isPrioritized: false);

        if (mishap == "stopped while it waits") Manager.StopAllTutorials();
        if (mishap == "home is left while it waits") Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(.7f);
        if (mishap == "its popup is closed") Assert.Equal("+only", Heard); // although the opening sequence waits for that popup
        App.PressKey(Key.Escape);
        App.Run(3);
        Assert.False(Manager.IsBusy);
        Assert.Throws<InvalidOperationException>(() => App.Find("Lesson"));
    }
}
