/*
 * Measures how many bytes the game's thread allocates while a busy but steady scene runs, and
 * demands none. The scene holds a text, 100 sprites that move and fade, and 100 buttons that
 * pulse. Frames steps and draws the app; it first runs as a warm-up and then inside Garbage, which
 * compares the thread's allocation counter before and after.
 */
using SkiaSharp;

namespace EngineTests;

public sealed class GarbageTests
{
    /// <summary>Collecting garbage stops the game for a moment, so frames in which nothing new happens make none.</summary>
    [Fact]
    public void ASteadyFrameMakesNoGarbage()
    {
        using var app = new HeadlessApp(270, 480);
        using var surface = SKSurface.Create(new SKImageInfo(270, 480));
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        var canvas = Scenes.Active.Add(new SceneObject("Canvas")
        {
            new Canvas(),
            new SceneObject("Text") { new Label { Text = "LEVEL 1" } },
        });
        for (var i = 0; i < 100; i++)
        {
            var food = Scenes.Active.Add(new SceneObject("Food") { new SpriteRenderer
            {
                Sprite = Art.Get("food-02-corn"),
                SortingOrder = i % 7,
            } });
            food.Transform.LocalPosition = new(i % 10 - 5, i / 10 - 5, 0);
            food.Transform.TweenLocalMoveY(i / 10 - 4, 1).SetLoops(-1, backAndForth: true);
            food.Get<SpriteRenderer>()!.TweenFade(.5f, 1).SetLoops(-1, backAndForth: true);
            canvas.Add(new SceneObject("Button") { new Image("btn-green"), new Button() })
                .Transform.TweenScale(1.1f, .7f).SetLoops(-1, backAndForth: true);
        }
        // The warm-up takes the allocations of the first frames, such as filling caches and
        // compiling methods, out of the measurement.
        Frames(200);
        // On a busy machine, code that is compiled late allocates once.
        Assert.Equal(0, Math.Min(Garbage(), Garbage()));

        long Garbage()
        {
            // Counts this thread alone, so work on other threads does not disturb the result.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames(120);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                app.Step();
                app.Draw(surface.Canvas);
            }
        }
    }
}
