/*
 * Covers three duties of the interface that outlives scenes: a loading cover that opens unaided,
 * the hidden knock for the developer tools, and the purchase spinner.
 */
using LiveOps;
using LiveOps.UI;

namespace GameTests;

public sealed class MasterRootTests : PlayerSession
{
    [Fact]
    public void ACoverWithNothingToWaitForOpensByItself()
    {
        var opened = 0;
        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(null, "", 1);
        App.RunUntil(static () => !MasterUIRoot.Instance.IsLoading, limit: 2);
        // The same panel is used a second time, now with a callback, which must come exactly once
        // and leave nothing loading.
        MasterUIRoot.Instance.Owner.GetInChildren<Runtime.UI.InitializerLoadingPanel>(includeInactive: true)!.InitLoading(() => opened++);
        App.Run(1.1f);
        Assert.Equal((1, false), (opened, MasterUIRoot.Instance.IsLoading));
    }

    /// <summary>
    /// The knock is LLL R LL RRRR. A false start of LR before it is forgiven, but a fourth L at the
    /// front spoils it, even though the last ten taps are then right.
    /// </summary>
    [Theory]
    [InlineData("LLLRLLRRRR", true), InlineData("LRLLLRLLRRRR", true), InlineData("LLLLRLLRRRR", false)]
    public void OnlyTheRightKnockOpensTheTestersTools(string knock, bool opens)
    {
        _ = MasterUIRoot.Instance;
        App.Step();
        foreach (var side in knock) App.Tap(side == 'L' ? "TriggerLeft" : "TriggerRight");
        Assert.Equal(opens, Scenes.Kept.Roots.Any(static r => r.Get<DeveloperTools>() != null));
    }

    [Fact]
    public void ThePurchaseSpinnerStandsStillWithoutFocus()
    {
        var layer = Runtime.UI.LoadingIapLayer.Build();
        Scenes.Active.Add(Ui.Screen("Master").With(layer));
        layer.Show();
        var spinner = layer.Owner.Find("spinner")!.Transform;
        // Without focus comes first, so the second round also shows that the same spinner resumes.
        foreach (var focused in (bool[])[false, true])
        {
            App.SetFocused(focused);
            var before = spinner.LocalAngle;
            App.Run(.3f);
            Assert.Equal(focused, spinner.LocalAngle != before);
        }
    }
}
