/*
 * Checks a particle effect that is made of two systems under one CFX_ParticleComponent: when it
 * hides, how it is recoloured, and how its particles are led to a target. The constructor builds
 * the tree of objects, and the tests advance time to just before and just after the expected
 * moment.
 */
using Vantle;

namespace VantleTests;

public sealed class EffectTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly CFX_ParticleComponent _effect = new();
    /// <summary>
    /// Four particles start at once and live 9 s, which outlasts the smoke; that sets the time
    /// until the effect hides by itself.
    /// </summary>
    private readonly Particles _burst = new(new() { Bursts = [(0, 4)], Life = 9, Speed = 300, Colors = [Color.White.WithAlpha(.5f)] });
    private readonly Particles _smoke = new(new() { Life = .8f, Duration = 1.5f, ColorPick = ColorPick.Gradient });

    public EffectTests() => Scenes.Active.Add(new SceneObject("Effect") { _effect, _burst, new SceneObject("Smoke") { _smoke } });

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// A custom time of 0 means the longest life, 9 s, and 3 replaces it. An effect that is not to
    /// hide is still active after 12 s.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 9), InlineData(true, 3, 3), InlineData(false, 3, 12)]
    public void AnEffectHidesOnceAfterItsLongestLifeOrAGivenTime(bool hides, float custom, float seconds)
    {
        var hidden = 0;
        _effect.onHidden = () => hidden++;
        _effect.Play(hides, custom);
        _app.Run(seconds - .1f);
        Assert.Equal(0, hidden);
        _app.Run(1);
        Assert.Equal((hides ? 1 : 0, !hides), (hidden, _effect.Owner.ActiveSelf));
    }

    [Fact]
    public void GradientsReachOnlySystemsThatHaveOneAndAPlainColourKeepsTheirAlpha()
    {
        Color red = "#FF0000";
        _effect.SetGradient([red, red], [.25f]);
        // One alpha is given for two colours, so the second stays at 1. The burst has no gradient
        // and keeps its single colour.
        Assert.Equal([.25f, 1], _smoke.Cloud.Style.Colors.Select(static color => color.A));
        _effect.SetColor(red);
        Assert.Equal([red.WithAlpha(.5f)], _burst.Cloud.Style.Colors);
    }

    /// <summary>
    /// In the first two ways the particles land together after 1 s. Separately they need 1.75 s and
    /// report 4 arrivals.
    /// </summary>
    [Theory]
    [InlineData("even", 1, 0), InlineData("eased", 1, 0), InlineData("separate", 1.75f, 4)]
    public void ParticlesFlyToATargetThatMovesMeanwhile(string kind, float seconds, int arrivals)
    {
        var target = Scenes.Active.Add(new SceneObject("Target")).Transform;
        var arrived = 0;
        Particle[]? landed = null;
        _effect.mControllableParticle = _burst;
        _effect.onFinishedMovementSeparately = () => arrived++;
        _effect.onFinishedMovement = () => landed = _burst.Cloud.GetParticles();
        _app.Run(.2f);
        _effect.StopMovement();
        _effect.StartRoutine(kind switch
        {
            "even" => _effect.IE_MoveEmits(target, 1),
            "eased" => _effect.IE_MoveEmitsEase(target, 1),
            _ => _effect.IE_MoveEmitsSeparately(target, 1),
        });
        // The target moves after the routine has started, so its position must be read again on
        // the way.
        target.Position = new(2, 1, 0);

        _app.Run(seconds - .1f);
        Assert.Null(landed);
        _app.Run(.2f);
        Assert.Equal(arrivals, arrived);
        // One world unit is 100 particle units, so (2, 1) becomes (200, 100).
        Assert.Equal(Enumerable.Repeat(new Vector2(200, 100), 4), landed!.Select(static particle => Vector2.Round(particle.Position)));
    }
}
