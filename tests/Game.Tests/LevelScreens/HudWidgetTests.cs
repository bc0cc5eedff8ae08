/*
 * Checks single widgets of the level screen apart from a running level: the countdown, the star
 * percentage, the backgrounds that fit themselves to the window and the switch. Show puts up the
 * stage with the widgets and hands out the first one of the wanted type. The backgrounds are built
 * by their test, since they depend only on the window and their image size.
 */
using Runtime.UI;
using Runtime.Utilities;
using Stages;

namespace GameTests;

public sealed class HudWidgetTests : PlayerSession
{
    private T Show<T>() where T : Component
    {
        LevelScreenStages.Widgets.Show();
        // One frame has to pass before the widgets are looked up and used.
        App.Step();
        return Scenes.FindFirst<T>()!;
    }

    /// <summary>
    /// Inactive labels are included because the countdown is read while its object is switched off.
    /// </summary>
    private static string TextOf(Component widget) => widget.Owner.GetInChildren<Label>(includeInactive: true)!.Text;

    /// <summary>
    /// Three seconds read 00:00 after 3.5 seconds, but the callback comes only between 3.5 and 4.2.
    /// A time already past reads 00:00 at once and calls back within a quarter of a second.
    /// </summary>
    [Theory]
    [InlineData(3, .5f, 3.5f, "00:03")]
    [InlineData(-5, 0, .05f, "00:00")]
    public void ACountdownCallsBackAfterItsZeroAlsoInAPause(int seconds, float rest, float notYet, string first)
    {
        var clock = Show<TimeRemainElement>();
        var finished = 0;
        // With the scale at 0 the countdown can only go on if it does not depend on game time.
        Time.Scale = 0;
        clock.Owner.SetActive(false); // as in a popup that is about to show
        clock.SetTimeRemain(seconds, TimeFormatType.Mmss, relativeToNow: true, () => finished++);
        Assert.Equal($"<color=#FF361C>{first}</color>", TextOf(clock));
        App.Run(notYet);
        Assert.Equal(("<color=#FF361C>00:00</color>", 0), (TextOf(clock), finished));
        App.Run(rest + .2f);
        Assert.Equal(1, finished);

        clock.SetTimeRemain(seconds, TimeFormatType.Mmss, relativeToNow: true, () => finished++);
        // A disposed countdown must not call back, so the count stays at 1 although five seconds
        // pass.
        clock.Dispose();
        App.Run(5);
        Assert.Equal(1, finished);
    }

    /// <summary>
    /// The same 120 ends at 100% when the number runs up, and is shown as it is when set directly.
    /// </summary>
    [Theory]
    [InlineData(true, "100%"), InlineData(false, "120%")]
    public void OnlyARunningPercentageStopsAtAHundred(bool withTween, string shown)
    {
        var progress = Show<StarProgressDisplay>();
        progress.UpdateFillPercent(120, withTween);
        App.Run(.3f);
        Assert.Equal(shown, TextOf(progress));
    }

    /// <summary>
    /// The scales match a canvas 1920 high: a window of 1536 by 2048 makes it 1920 * 1536 / 2048 =
    /// 1440 wide, so an image of 1080 has to grow by 1440 / 1080.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1, 30)]
    [InlineData(1536, 2048, 1440 / 1080f, -150)]
    [InlineData(1200, 1500, 1536 / 1080f, -400)]
    public void BackgroundsCoverAWindowWhateverSizeItHadBefore(int width, int height, float scale, float y)
    {
        // Begins with a wide window, so that a size kept from before would show in the result.
        App.Resize(1920, 1080);
        var still = Ui.Box("Still", 1, 1).At(0, 30).With([new BackgroundScaleByScreen { ImageSize = new(1080, 1920) }]);
        var moving = Ui.Box("Moving", 1, 1).With([new SkeletonBackgroundScaleByScreen { ImageSize = new(1080, 1920) }]);
        Scenes.Active.Add(Ui.Screen("Backgrounds").With([still, moving]));
        App.Resize(width, height);
        App.Run(.1f);
        Assert.Equal((MathF.Round(1080 * scale), y), (MathF.Round(still.Rect.Width), still.Rect.AnchoredPosition.Y));
        Assert.Equal(scale, moving.Rect.LocalScale.X, .001f);
        // Half the image's height of 1920, scaled.
        Assert.Equal(-960 * scale, moving.Rect.AnchoredPosition.Y, .1f);
    }

    [Fact]
    public void ASwitchTellsOnlyItsLatestListener()
    {
        var toggle = Show<SwitchToggle>();
        var heard = new List<bool>();
        toggle.Initialize(heard.Add);
        App.Tap("Switch");
        App.Run(.3f);
        Assert.Equal([false], heard);
        Assert.Equal([false, true], toggle.Owner.Children.Select(static c => c.ActiveSelf));
        // The tap must not move the percentage: only the listener given last to Initialize hears
        // of it.
        Assert.Equal("75%", TextOf(Scenes.FindFirst<StarProgressDisplay>()!));
    }
}
