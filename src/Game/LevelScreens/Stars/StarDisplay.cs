/*
 * Shows a star count beside an icon and answers landing stars with a sparkle, a sound and a punch
 * of its scale. The number and the effect are independent: SetValue always writes the label, while
 * EmitFx may skip its turn.
 */
using Runtime.UI;

namespace Quilmark._Game;

/// <summary>The counter of the stars that the running level has earned.</summary>
public sealed class StarDisplay : Component, INeedsRect
{
    private const float emitInterval = .2f;
    private readonly UiParticles vfx = new(Effects.Sparks with { Duration = .2f, Rate = 0, Bursts = [(0, 8)], Speed = (150, 500) });
    private ImageWithTextLabel counter = null!;
    /// <summary>
    /// One interval before zero, so the first effect passes the check even at time 0.
    /// </summary>
    private double lastTimeEmit = -emitInterval;

    public Image Icon => counter.image!;

    public static StarDisplay Build()
    {
        var display = new StarDisplay { counter = HeadParts.Counter("icon-star", "0") };
        Ui.Box("Star display", 118, HeadParts.CounterHeight).With([display, display.counter.Fill(), Ui.Box(display.vfx, 1, 1).Left()]);
        return display;
    }

    public void SetValue(int value) => counter.label.Text = $"{value}";

    /// <summary>Many stars may land together: they sparkle and sound as one.</summary>
    public void EmitFx()
    {
        // Measured from the last effect that played, so a steady stream of stars still gives one
        // about every .2 seconds.
        if (Time.Now - lastTimeEmit < emitInterval) return;
        lastTimeEmit = Time.Now;
        vfx.Play();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
        // Ends a running punch first, since two at once would both drive the scale.
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Transform.TweenPunchScale(new(.5f), .32f, 1);
    }
}
