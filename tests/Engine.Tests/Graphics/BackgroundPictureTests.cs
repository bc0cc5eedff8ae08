/*
 * Checks what a window shows while its pictures are still being made on other threads, and that
 * the finished frame is exact. NextFrame steps the app, draws it into a new bitmap and returns the
 * bytes. The tests compare these with a frame made with the background work switched off, or with
 * Photo.OfScreen, which shows finished pictures.
 */
using SkiaSharp;

namespace EngineTests;

/// <summary>In a window, large and sharper pictures are made on other threads.</summary>
public sealed class BackgroundPictureTests
{
    // Each test has a size, and where its first frames count also pictures, that no other test draws. So they are still to be made.
    [Fact]
    public void ALargePictureShowsAtOnceAndEndsAsIfTheFrameHadWaited()
    {
        using var app = ShowLargePictures(613, 1091);
        var draft = NextFrame(app);
        var sharp = draft;
        // Waits at least 30 seconds before giving up, 3000 times 10 milliseconds, so that work
        // that never ends fails the test instead of hanging it.
        for (var tries = 0; app.IsMakingPictures && tries < 3000; tries++)
        {
            Thread.Sleep(10);
            sharp = NextFrame(app);
        }

        app.MakesPicturesInBackground = false;
        // With the background work off, a frame makes its pictures itself. What the other threads
        // made must match it to the byte.
        Assert.Equal(NextFrame(app), sharp);
        // Were draft and result equal, nothing would have been left to the other threads. They may
        // differ by no more than 4 of 255 on average.
        Assert.NotEqual(draft, sharp);
        Assert.InRange(Difference(draft, sharp), 0, 4);
    }

    [Theory]
    [InlineData("icon-coin", 619), InlineData("btn-green", 621)]
    public void WhatGrowsFromNothingIsNoSmear(string art, int width)
    {
        using var app = new HeadlessApp(width, 1099) { MakesPicturesInBackground = true };
        var picture = Ui.Picture(art, 700, 700);
        Scenes.Active.Add(Ui.Screen("Screen").With([picture]));
        // At a hundredth of its size the picture of 700 units is 7 wide. Stretching what was made
        // for that would give the smear that the test rules out.
        picture.Transform.LocalScale = new(.01f);
        NextFrame(app);
        while (app.IsMakingPictures) NextFrame(app);
        NextFrame(app);

        picture.Transform.LocalScale = Vector3.One;
        var grown = NextFrame(app);

        using var photo = Photo.OfScreen();
        Assert.InRange(Difference(grown, photo.Bytes), 0, .2);
    }

    [Fact]
    public void APhotoShowsNoDrafts()
    {
        using var app = ShowLargePictures(617, 1097);
        app.Step();

        using var photo = Photo.OfScreen();

        // Taking the photo must leave the switch as it was, and the next frame without background
        // work must equal the photo.
        Assert.True(app.MakesPicturesInBackground);
        app.MakesPicturesInBackground = false;
        Assert.Equal(NextFrame(app), photo.Bytes);
    }

    [Fact]
    public void WhileAScreenOpensNothingBlinksAndAllIsThereInItsThirdFrame()
    {
        using var app = new HeadlessApp(623, 1103) { MakesPicturesInBackground = true };
        var shown = Ui.Picture("icon-settings", 300, 300).Top();
        var screen = Scenes.Active.Add(Ui.Screen("Screen").With([shown]));
        NextFrame(app);
        // Finishes the first icon, so that only the pictures added below are still to be made.
        app.WaitForPictures();

        shown.Sprite = Art.Get("icon-video");
        string[] arts = ["bank", "coffer-gold", "coffer-silver", "feature-contest", "wreath-gold"];
        foreach (var (index, art) in arts.Index()) screen.With([Ui.Picture(art, 330, 330).Bottom(330 * index)]);
        // Sleeps inside the coming frame, for longer than the 16.7 milliseconds that a frame has
        // at 60 per second.
        shown.After(0, static () => Thread.Sleep(20)); // no time is left to wait in
        var first = NextFrame(app);
        NextFrame(app);
        var third = NextFrame(app);

        using var photo = Photo.OfScreen();
        // The bytes of the upper 150 rows, where the icon changes its sprite. They must be final
        // in the first frame, while the whole window has until the third.
        var top = photo.RowBytes * 150;
        Assert.Equal(photo.Bytes[..top], first[..top]);
        Assert.Equal(photo.Bytes, third);
    }

    [Fact]
    public void AGroupThatGetsReadyFirstAppearsWhole()
    {
        using var app = new HeadlessApp(631, 1117) { MakesPicturesInBackground = true };
        var shown = Ui.Picture("avatar-owl", 300, 300).Top();
        var screen = Scenes.Active.Add(Ui.Screen("Screen").With([shown]));
        NextFrame(app);
        app.WaitForPictures();
        var before = NextFrame(app);

        shown.After(0, () => screen.With([Ui.Box("Panel").With([
            new CanvasGroup { GetsReadyFirst = true }, Ui.Picture("avatar-panda", 330, 330), Ui.Text("PANEL", 90, TextStyle.Button),
        ])]));
        // The panel is added during this frame, yet the frame equals the one before it: no part of
        // the group shows until all of it is ready.
        Assert.Equal(before, NextFrame(app));
        app.WaitForPictures();

        var whole = NextFrame(app);
        using var photo = Photo.OfScreen();
        Assert.Equal(photo.Bytes, whole);
    }

    [Fact]
    public void WhatLiesBehindACoverIsNotPaintedButReadyWhenItOpens()
    {
        using var app = ShowLargePictures(627, 1109);
        var cover = Scenes.Active.Add(Ui.Screen("Cover", order: 10)).Get<Canvas>()!;
        cover.HidesAllBelow = true;
        var covered = NextFrame(app);
        // Runs 20 frames even if no work is reported, and then goes on until none is left, so that
        // what is covered can get ready.
        for (var frame = 0; frame < 20 || app.IsMakingPictures; frame++)
        {
            Thread.Sleep(5);
            covered = NextFrame(app);
        }

        cover.HidesAllBelow = false;
        var opened = NextFrame(app);

        // Four bytes are one pixel. A single distinct value means that nothing but one plain
        // colour was painted.
        Assert.Single(covered.Chunk(4).Select(static pixel => BitConverter.ToInt32(pixel)).Distinct());
        using var photo = Photo.OfScreen();
        // The very first frame after opening must be final, with no draft in it.
        Assert.Equal(photo.Bytes, opened);
    }

    /// <summary>
    /// The caller owns the app that is returned and has to dispose it.
    /// </summary>
    private static HeadlessApp ShowLargePictures(int width, int height)
    {
        var app = new HeadlessApp(width, height) { MakesPicturesInBackground = true };
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image("bg-home-wide") { Covers = true },
            Ui.Box(new Image("popup-frame") { Color = new(.6f, .8f, 1) }, 900, 1100),
        ]));
        return app;
    }

    /// <summary>
    /// The mean difference per byte, from 0 to 255. Subtracting bytes gives an int, so a negative
    /// result does not wrap before Abs.
    /// </summary>
    private static double Difference(byte[] one, byte[] other) => one.Zip(other, static (a, b) => Math.Abs(a - b)).Average();

    private static byte[] NextFrame(HeadlessApp app)
    {
        using var pixels = new SKBitmap(Screen.Width, Screen.Height);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(); // new memory takes some systems longer than a frame has
        app.Step();
        app.Draw(canvas);
        return pixels.Bytes;
    }
}
