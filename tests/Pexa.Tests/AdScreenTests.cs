/*
 * Tests the test ad screen on top of a small game scene: when watching pays, how the ad closes,
 * and what the game behind it may notice. Watch opens the ad and returns a task with the result,
 * which Await collects after a tap on Close or the Escape key.
 */
using Desktop.Ads;
using Pexa;
using Vantle.UI;

namespace PexaTests;

public sealed class AdScreenTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Button _claim = new();
    private sealed class Root : PanelRoot;

    private readonly Root _panels = new();
    private int _taps;

    public AdScreenTests()
    {
        _claim.Clicked = () => _taps++;
        // The claim button is larger than the screen, so a tap that slips past the ad is counted
        // in _taps wherever it lands.
        Scenes.Active.Add(Ui.Screen("Game").With([_panels, Ui.Box("Claim", 3000, 3000).With([new Image(), _claim])]));
        _app.Step();
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// A video pays after 6 seconds but not after 4, and an interstitial does not pay even after 9.
    /// </summary>
    [Theory]
    [InlineData(EAdFormat.Interstitial, 9, false)]
    [InlineData(EAdFormat.RewardedVideo, 4, false)]
    [InlineData(EAdFormat.RewardedVideo, 6, true)]
    public void OnlyAVideoWatchedToItsEndPays(EAdFormat format, float seconds, bool pays)
    {
        var watched = TestAdScreen.Watch(format, () => { })!;
        _app.Run(seconds);
        _app.Tap("Ad/Close");
        Assert.Equal(pays, _app.Await(watched, 1));
        _app.Step();
        Assert.DoesNotContain(Scenes.Roots, static o => o.Name == "Ad");
    }

    [Fact]
    public void AnAdThatIsClosedTwiceGivesTheGameBackOnce()
    {
        var watched = TestAdScreen.Watch(EAdFormat.Interstitial, () => { });
        _app.Run(1);
        _app.PressKey(Key.Escape);
        _app.Run(.1f);
        _app.PressKey(Key.Escape);
        _app.Await(watched, 1);
        // A second closing that restored the time scale late would overwrite this value during the
        // next second.
        Time.Scale = .5f;
        _app.Run(1);
        Assert.Equal(.5f, Time.Scale);
    }

    [Fact]
    public void TheGameStandsStillAndHearsNothingBehindAnAd()
    {
        var clicks = 0;
        var watched = TestAdScreen.Watch(EAdFormat.Interstitial, () => clicks++)!;
        var time = Time.Now;
        new TimeStop().Dispose(); // a paused game goes on below it
        foreach (var pixel in (Vector2[])[new(5, 5), new(1075, 1000), new(540, 960)]) _app.Tap(pixel);
        _app.Tap(_app.Find("Ad/Page/Words").GetInChildren<Button>()!);
        Assert.Equal(
            new { Taps = 0, Clicks = 1, Now = time, IsHeld = true },
            new { Taps = _taps, Clicks = clicks, Time.Now, BackKeyStop.IsHeld });

        _app.PressKey(Key.Escape);
        _app.Await(watched, 1);
        _app.Step();
        _app.Tap("Claim");
        // After the ad, the same button takes one tap, time runs at full speed and the back key is
        // free.
        Assert.Equal((1, 1, false), (_taps, Time.Scale, BackKeyStop.IsHeld));
    }
}
