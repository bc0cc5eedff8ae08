namespace EngineTests;

/// <summary>In a window, large and sharper pictures are made on other threads.</summary>
public sealed class BackgroundPictureTests
{
    [Fact]
    public void ALargePictureShowsAtOnceAndEndsAsIfTheFrameHadWaited()
    {
        // The size is one that no other test draws, so its pictures are still to be made.
        using var app = new HeadlessApp(613, 1091) { MakesPicturesInBackground = true };
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image("bg-home-wide") { Covers = true },
            Ui.Box(new Image("popup-frame") { Color = new(.6f, .8f, 1) }, 900, 1100),
        ]));
        var draft = Pixels();
        var sharp = draft;
        for (var tries = 0; app.IsMakingPictures && tries < 3000; tries++)
        {
            Thread.Sleep(10);
            sharp = Pixels();
        }

        app.MakesPicturesInBackground = false;
        Assert.Equal(Pixels(), sharp);
        Assert.NotEqual(draft, sharp);
        Assert.InRange(draft.Zip(sharp, static (a, b) => Math.Abs(a - b)).Average(), 0, 4);

        byte[] Pixels()
        {
            app.Step();
            using var picture = app.Picture();
            return picture.Bytes;
        }
    }
}
