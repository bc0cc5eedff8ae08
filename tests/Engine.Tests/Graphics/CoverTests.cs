/*
 * Checks that what lies behind an opaque picture as large as the window is left unpainted, and is
 * painted in the very frame in which that picture stops covering it. A red Wall lies behind a
 * green cover. Each case changes one thing, and Look draws a frame and returns a corner pixel
 * together with whether the wall was painted.
 */
using SkiaSharp;

namespace EngineTests;

/// <summary>What an opaque picture as large as the window hides is not painted, until it shows again.</summary>
public sealed class CoverTests
{
    private static readonly SKColor s_green = SKColors.Lime, s_red = SKColors.Red;

    /// <summary>Red paint that knows whether any of it reached the canvas.</summary>
    private sealed class Wall : Graphic
    {
        public bool IsPainted { get; private set; }

        protected override void Draw(DrawContext context)
        {
            // A call of Draw does not prove that something was painted, as an empty clip lets
            // nothing through. If Draw is not called, the last value stays.
            IsPainted = !context.Canvas.IsClipEmpty;
            context.Canvas.DrawColor(s_red);
        }
    }

    [Theory]
    [InlineData("stays", false)]
    [InlineData("moves", true)]
    [InlineData("shrinks", true)]
    [InlineData("turns", true)]
    [InlineData("fades", true)]
    [InlineData("fades with its group", true)]
    [InlineData("is clipped", true)]
    [InlineData("is filled in part", true)]
    [InlineData("gets a picture with holes", true)]
    [InlineData("is hidden", true)]
    [InlineData("goes", true)]
    [InlineData("sinks below", true)]
    [InlineData("stays in a larger window", false)]
    public void WhatACoverHidesShowsInTheFrameInWhichTheCoverChanges(string what, bool shows)
    {
        using var app = new HeadlessApp(100, 100);
        var wall = new Wall();
        var cover = new Image { Color = "#00FF00" };
        var group = new CanvasGroup();
        var parent = Ui.Box("Parent").With([group, Ui.Box(cover)]);
        Scenes.Active.Add(Ui.Screen("Screen").With([Ui.Box("Wall").With([wall]), parent]));
        Look();
        // Only the second frame is judged: from then on the wall must be hidden.
        Assert.Equal((s_green, false), Look());

        switch (what)
        {
            case "moves": cover.Rect.AnchoredPosition = new(0, 500); break;
            case "shrinks": cover.Transform.LocalScale = new(1, .5f, 1); break;
            case "turns": cover.Transform.LocalAngle = 30; break;
            case "fades": cover.Color = "#00FF0080"; break;
            case "fades with its group": group.Alpha = .5f; break;
            // A clip as large as the window would cut nothing off, so the parent is also made 500
            // units less high.
            case "is clipped": parent.Add(new ClipRect()); parent.Rect.SizeDelta = new(0, -500); break;
            // Half filled from the right, the cover leaves the left side open, where Look takes
            // its pixel.
            case "is filled in part": (cover.Kind, cover.FillOrigin, cover.FillAmount) = (ImageKind.Filled, FillOrigin.Right, .5f); break;
            case "gets a picture with holes": cover.Sprite = Art.Get("food-02-corn"); break;
            case "is hidden": cover.Visible = false; break;
            case "goes": cover.Owner.Destroy(); break;
            // The first sibling is drawn first, so the wall now lies above the cover.
            case "sinks below": parent.SetAsFirstSibling(); break;
            case "stays in a larger window": app.Resize(200, 300); break;
        }
        var (corner, isPainted) = Look();
        Assert.Equal(shows, isPainted);
        // Compares with green and not with red, because a half transparent cover mixes the two.
        Assert.Equal(shows, corner != s_green);
        Assert.Equal(255, corner.Alpha);

        (SKColor Corner, bool IsPainted) Look()
        {
            app.Step();
            using var picture = app.Picture();
            // The pixel lies one in from the lower left corner, which a moved, shrunken or turned
            // cover leaves free. The picture is drawn before IsPainted is read, so both belong to
            // the same frame.
            return (picture.GetPixel(1, picture.Height - 2), wall.IsPainted);
        }
    }
}
