/*
 * Checks the pacing of frames against a simulated screen, without real waiting. Screen replaces
 * the clock and the sleep of FramePace with a counter, and NextFrame keeps the order of calls in a
 * frame: read the frame time, work, wait, show, wait again. The random work and oversleeping come
 * from a fixed seed, so each run is the same.
 */
namespace EngineTests;

public sealed class FramePaceTests
{
    /// <summary>
    /// A screen that shows a new picture at every beat. A drawn frame waits for the next one, unless the screen takes all at once.
    /// </summary>
    private sealed class Screen(double perSecond, bool holdsFrames) : FramePace
    {
        private readonly Random _chance = new(1);
        private double _clock;

        protected override double Now => _clock;
        protected override void Sleep(double seconds) => _clock += seconds + _chance.NextDouble() * 2e-4;

        public (float Seconds, int Picture) NextFrame()
        {
            var seconds = SinceLastFrame();
            _clock += .001 + _chance.NextDouble() * .004; // the game's work
            WaitToShow();
            // The first beat at or after the present time: at 100 beats per second, 0.0234 seconds
            // gives 2.34 and so picture 3, which a holding screen shows at 0.03.
            var picture = (int)Math.Ceiling(_clock * perSecond);
            if (holdsFrames) _clock = picture / perSecond + _chance.NextDouble() * 5e-4;
            WaitAfterShowing();
            return (seconds, picture);
        }
    }

    [Theory]
    [InlineData(59.94, 1)]
    [InlineData(75, 1)]
    [InlineData(90, 1)]
    [InlineData(100, 1)]
    [InlineData(119.88, 2)]
    [InlineData(144, 2)]
    [InlineData(165, 2)]
    [InlineData(240, 4)]
    public void EveryFrameStaysForTheSameNumberOfPictures(double perSecond, int pictures)
    {
        foreach (var holdsFrames in (bool[])[true, false])
        {
            var screen = new Screen(perSecond, holdsFrames);
            screen.Follow(perSecond);
            for (var i = 0; i < 5; i++) screen.NextFrame();
            var last = screen.NextFrame().Picture;
            var first = last;
            for (var i = 1; i <= 1000; i++)
            {
                var (seconds, picture) = screen.NextFrame();
                // The time told must be even although the work varies: at 240 beats and 4 pictures
                // it is 1/60 second.
                Assert.Equal(pictures / perSecond, seconds, 1e-5);
                if (holdsFrames) Assert.Equal(last + pictures, picture);
                last = picture;
            }
            // Without a screen that holds frames, a single one may slip by a beat, but slips must
            // not add up: at 144 the sum stays within 1999 to 2001.
            Assert.InRange(last - first, 1000 * pictures - 1, 1000 * pictures + 1);
        }
    }

    [Theory]
    [InlineData(75, 0)]
    [InlineData(60, 144)] // the window's own screen, while another one sets the pace
    public void AScreenThatTellsAWrongRhythmIsFollowedInItsOwn(double perSecond, double told)
    {
        var screen = new Screen(perSecond, holdsFrames: true);
        screen.Follow(told);
        // These frames are not judged. They give the pace time to find the real rhythm.
        for (var i = 0; i < 60; i++) screen.NextFrame();
        for (var i = 0; i < 1000; i++) Assert.Equal(1 / perSecond, screen.NextFrame().Seconds, 1e-3);
    }
}
