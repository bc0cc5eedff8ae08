/*
 * Checks that board, dock, tray, pause button and banner do not cover each other in windows of
 * different shapes. The parts live in two spaces, so PixelsOf and WorldPoint.ScreenArea bring them
 * to screen pixels, where y grows upwards. CheckLayout holds the shared rules, and the tests call
 * it after a resize or once a banner has appeared. Both let the app run for a while first, so that
 * the layout can follow.
 */
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

/// <summary>The board and the buttons around it share every window, and give way to a banner together.</summary>
public sealed class WindowTests : PlayerSession
{
    /// <summary>
    /// The first level of this test with a banner: the level before it must have none.
    /// </summary>
    private const int BannerLevel = 100;

    /// <summary>
    /// Turns a world rectangle into pixels by its two corners at depth 0.
    /// </summary>
    private static Area PixelsOf(Area world)
    {
        var min = Camera.Main!.WorldToScreen(new(world.Min, 0));
        var max = Camera.Main.WorldToScreen(new(world.Max, 0));
        return Area.FromCorners(new(min.X, min.Y), new(max.X, max.Y));
    }

    /// <summary>
    /// Looked up anew on each read, since the dock moves with the window and the banner.
    /// </summary>
    private Area Dock => WorldPoint.ScreenArea(App.Find("Dock").Rect);

    private void CheckLayout(string window)
    {
        var dock = Dock;
        var tray = PixelsOf(Director.CacheHoles.RowBackground.Get<SpriteRenderer>()!.Bounds);
        var grills = Director.EntitiesManager.Shelves.SelectMany(static s => s.Owner.GetAllInChildren<SpriteRenderer>())
            .Where(static r => r.Owner.Name == "Trough").Select(static r => PixelsOf(r.Bounds)).ToList();
        Assert.All(grills, grill =>
        {
            // A grill's lower edge must not be below the dock's upper edge. One pixel of rounding
            // is allowed here and at the sides, but none towards the tray.
            Assert.True(grill.Min.Y >= dock.Max.Y - 1, $"a grill lies behind the dock in {window}");
            Assert.True(grill.Max.Y <= tray.Min.Y, $"a grill lies behind the tray in {window}");
            Assert.True(grill.Min.X >= -1 && grill.Max.X <= Screen.Width + 1, $"a grill leaves {window}");
        });
        Assert.True(App.Find("Background").Transform.LocalScale.Y == 1, $"the painted counter has left the boxes in {window}");
        var pause = WorldPoint.ScreenArea(App.Find("Pause").Rect);
        // Either is enough: the tray lies below the pause button or to the right of it.
        Assert.True(tray.Max.Y < pause.Min.Y || tray.Min.X > pause.Max.X, $"the tray lies behind the head in {window}");
    }

    [Theory]
    [InlineData(20)]
    [InlineData(4)] // few grills, shown large
    public void NothingOfABoardIsCoveredInAnyWindow(int level)
    {
        App.Step();
        new LevelPlayer(App).Open(level);
        (int, int)[] windows = [(400, 1040), (1080, 1920), (900, 2100), (1080, 2340), (1200, 1600), (1920, 1080), (640, 480)];
        foreach (var (width, height) in windows)
        {
            App.Resize(width, height);
            // The new size has to pass through some frames before positions are measured.
            App.Run(.1f);
            CheckLayout($"{width} × {height}");
        }
    }

    [Fact]
    public void ABannerShowsInLaterLevelsBelowEverythingElse()
    {
        App.Step();
        StartServices();
        App.Run(3);
        new LevelPlayer(App).Open(BannerLevel - 1);
        App.Run(1);
        // Without a banner the dock stands on the window's lower edge, to within half a pixel.
        Assert.Equal(0, Dock.Min.Y, .5);

        Data.PlayerData.level = BannerLevel;
        // Raising LevelNext by hand moves on to the level set above without playing the current
        // one.
        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.LevelNext);
        App.Run(4);
        var banner = WorldPoint.ScreenArea(App.Find("Banner/Strip").Rect);
        Assert.Equal(0, banner.Min.Y, .5);
        // The dock must begin just where the banner ends, with neither gap nor overlap.
        Assert.Equal(banner.Max.Y, Dock.Min.Y, .5);
        CheckLayout("a window with a banner");

        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.ReturnHome);
        App.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_HOME_MENU);
        App.Run(1);
        // Find throws when there is no such object, so the exception is the proof that the banner
        // is gone at home.
        Assert.Throws<InvalidOperationException>(() => App.Find("Banner/Strip"));
    }
}
