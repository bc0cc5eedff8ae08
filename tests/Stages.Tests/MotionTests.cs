/*
 * Runs stages of the game in a headless app and measures how far successive pictures differ. Each
 * test shows a stage by name, waits until it is ready and hands AssertEven the action that starts
 * the movement. AssertEven then steps the app, and Difference turns each pair of pictures into one
 * number. Show creates the app, and its caller must dispose it.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Manager;
using SkiaSharp;
using Stages;

namespace StageTests;

/// <summary>What fills the screen comes evenly, and so does the light after a lesson: nothing jumps from one picture to the next.</summary>
public sealed class MotionTests
{
    /// <summary>
    /// The largest share of the whole change that one step may bring. If the first and last
    /// pictures differ by 1000, no two neighbours may differ by more than 550; a screen that jumps
    /// there in a single step scores 1 and fails.
    /// </summary>
    private const double MostAtOnce = .55;

    [Theory]
    [InlineData("BattlePass/Ladder")]
    [InlineData("League/BlitzStandings")]
    [InlineData("League/BlitzMilestones")]
    [InlineData("League/DeliveryStandings")]
    [InlineData("Collection/Ladder")]
    public void AScreenOpensEvenlyAlsoForTheSecondTime(string stage)
    {
        using var app = Show(stage);
        app.RunUntil(static () => HomeUIRoot.Instance is { PageMain.initialized: true });
        AssertEven(app, static () => { });
        // Kept before Back closes it, because the same panel is pushed again below.
        var panel = HomeUIRoot.PanelHome!.TopPanel!;
        app.Run(1);
        panel.Back();
        app.Run(1);
        AssertEven(app, () => HomeUIRoot.PanelHome.PushPanelToTop(panel));
    }

    [Theory, InlineData("Mechanic/GoldenLesson"), InlineData("Lesson/Magnet")]
    public void ALessonsShadeGoesEvenlyAndStopsNoTapMeanwhile(string stage)
    {
        // Rounds 3 to 15 tap the booster that many frames after the tap on the lesson, while the
        // shade may still be fading. Round 0 first spends 30 steps on measuring the fade.
        for (var frames = 0; frames < 16; frames += 3)
        {
            using var app = Show(stage);
            app.RunUntil(static () => TutorialManager.Instance.ActiveTutorialHandler != null);
            app.Run(1);
            if (frames == 0) AssertEven(app, () => app.Tap(Vector2.One));
            else app.Tap(Vector2.One);
            app.Run(frames * HeadlessApp.FrameTime);

            // Read before the tap: one magnet fewer proves that the tap got through to the
            // booster.
            var magnets = DataManager.Instance.GetBoosters(IDs.Booster.b_Magnet);
            app.Tap("Boosters/b_Magnet/b_Magnet");
            app.Run(.5f);
            Assert.Equal(magnets - 1, DataManager.Instance.GetBoosters(IDs.Booster.b_Magnet));
        }
    }

    private static HeadlessApp Show(string stage)
    {
        var app = new HeadlessApp(270, 480);
        Stage.Of(typeof(InterfaceStages).Assembly).Single(s => s.Name == stage).Show();
        return app;
    }

    /// <summary>Compares each picture of the next half second with the one before, and the last with the first.</summary>
    private static void AssertEven(HeadlessApp app, Action begin)
    {
        // Taken before the action, so that a jump which it causes at once is counted too.
        List<SKBitmap> pictures = [app.Picture()];
        begin();
        for (var i = 0; i < 30; i++)
        {
            app.Step();
            pictures.Add(app.Picture());
        }
        var largest = pictures.Zip(pictures.Skip(1), Difference).Max();
        // A screen that never changes fails as well, since 0 / 0 gives NaN, which lies outside the
        // range.
        Assert.InRange(largest / Difference(pictures[0], pictures[^1]), 0, MostAtOnce);
        pictures.ForEach(static picture => picture.Dispose());
    }

    /// <summary>
    /// Sums the differences in red, green and blue at every sixth pixel of every sixth row, which
    /// is 45 * 80 = 3600 points at 270 by 480. Returning a double keeps the division in AssertEven
    /// from being cut to a whole number.
    /// </summary>
    private static double Difference(SKBitmap before, SKBitmap after)
    {
        const int step = 6;
        var sum = 0;
        for (var y = 0; y < after.Height; y += step)
            for (var x = 0; x < after.Width; x += step)
            {
                var (a, b) = (before.GetPixel(x, y), after.GetPixel(x, y));
                sum += Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
            }
        return sum;
    }
}
