using SkiaSharp;
using Stages;

namespace StageTests;

/// <summary>Collecting garbage stops the game for a moment, so a screen that is left open makes none.</summary>
public sealed class SteadyScreenTests
{
    /// <summary>Long enough for all that repeats: clocks, fireworks, the keeper's wave, the look at the race.</summary>
    private const int Frames = 11 * 60;

    public static TheoryData<string> Names => [.. SteadyScreens.All.Keys];

    [Theory, MemberData(nameof(Names))]
    public void AFrameAllocatesNothingUnlessATextChanges(string name)
    {
        using var app = new HeadlessApp(135, 240);
        SteadyScreens.All[name].Show();
        app.Run(SteadyScreens.SettlingTime);
        for (var i = 0; i < Frames; i++) Frame();

        var garbage = FrameGarbage.MeasureWhatRepeats(Frame, Frames);

        Assert.Equal(0, garbage.Bytes);
        Assert.InRange(garbage.TextFrames, 0, Frames / 10);

        void Frame()
        {
            app.Step();
            app.DrawWithAllCores();
        }
    }

    /// <summary>In a tall window on a large screen, this board shows more than the memory of pictures otherwise holds.</summary>
    [Fact]
    public void AFullBoardKeepsEachStepOfItsTurningRays()
    {
        using var app = new HeadlessApp(1215, 2160);
        using var nowhere = new SKNoDrawCanvas(1215, 2160);
        BoardStages.Level20.Show();
        app.Run(SteadyScreens.SettlingTime);
        for (var i = 0; i < Frames; i++) Frame();

        Assert.Equal(0, FrameGarbage.MeasureWhatRepeats(Frame, 120).Bytes);

        void Frame()
        {
            app.Step();
            app.Draw(nowhere);
        }
    }
}
