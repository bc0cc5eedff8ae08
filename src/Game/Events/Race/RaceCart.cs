/*
 * Draws a cart and animates it between standing and driving. Build puts the body, the food and the
 * flame on a chassis that tilts, and leaves the wheels and the smoke outside it, so they don't
 * tilt along. Drive and Stop switch the state, and OnFrame animates the wheels and the flame only
 * while it is driving.
 */
namespace LiveOps.UI;

/// <summary>A food cart on a lane. While it drives it rears, its wheels spin and its exhaust burns; it dips its nose as it stops.</summary>
public sealed class RaceCart : Component, INeedsRect
{
    private const float WheelDegreesPerSecond = 900;

    private static readonly ParticleStyle s_smoke = new()
    {
        Art = ["smoke-1", "smoke-2"],
        Loops = true,
        Rate = 16,
        Life = (.35f, .6f),
        Speed = (120, 260),
        Direction = 172,
        Spread = 24,
        Size = (.35f, .6f),
        Spin = (-120, 120),
        SizeOverLife = Curve.Smooth((0, .5f), (.4f, 1), (1, .3f)),
    };

    private Image _body = null!;
    private UiRect _chassis = null!;
    private Image[] _wheels = [];
    private Image _flame = null!;
    private UiParticles _smoke = null!;

    public bool IsDriving { get; private set; }

    public static RaceCart Build(string leftFood, string rightFood)
    {
        var cart = new RaceCart
        {
            _body = Ui.Picture("race-cart-1-bot"),
            _wheels = [Ui.Picture("race-wheel").At(-58, -74), Ui.Picture("race-wheel").At(74, -74)],
            _flame = Ui.Picture("flame-1", 72).Angle(90).At(-172, -48).Off(),
            _smoke = Ui.Box(new UiParticles(s_smoke) { PlaysWhenShown = false, StaysBehind = true }, 1, 1).At(-190, -48),
        };
        // The pivot lies 280 * (.3 - .5) = -56 and 220 * (.15 - .5) = -77 from the middle, almost
        // on the left wheel at (-58, -74), so the chassis rears about its back axle.
        cart._chassis = Ui.Box("Chassis", 280, 220).Pivot(.3f, .15f).With([
            new Bobbing { Height = 1.5f, Period = .3f },
            cart._flame,
            Ui.Picture(leftFood, 76).At(-42, 18),
            Ui.Picture(rightFood, 76).At(30, 18),
            cart._body,
        ]).Rect;
        Ui.Box("Cart", 280, 220).With([cart, cart._smoke, cart._chassis.Owner, cart._wheels[0], cart._wheels[1]]);
        return cart;
    }

    public void SetSkin(string art) => _body.Sprite = Art.Get(art);

    public void Drive()
    {
        // A repeated call must not restart the smoke and the tilt.
        if (IsDriving) return;
        SetDriving(true);
        _smoke.Play();
        Tilt(3, .15f);
    }

    public void Stop()
    {
        if (!IsDriving) return;
        SetDriving(false);
        _smoke.Stop();
        // Dips to -2.5 degrees first; levelling out waits for that to complete, as a second Tilt
        // at once would kill the first.
        Tilt(-2.5f, .12f).OnComplete(() => Tilt(0, .25f).SetEase(Ease.OutBack));
    }

    protected override void OnFrame()
    {
        if (!IsDriving) return;
        // Scaled by the frame's time to keep the speed even: 900 degrees a second is 15 in a frame
        // of 1/60 second.
        foreach (var wheel in _wheels) wheel.Transform.LocalAngle -= WheelDegreesPerSecond * Time.Delta;
        // Flickers between .85 and 1.15 of its size, about seven times a second (45 / 2π).
        _flame.Scale(1 + .15f * (float)Math.Sin(Time.Now * 45));
    }

    private void SetDriving(bool driving)
    {
        IsDriving = driving;
        _flame.SetActive(driving);
    }

    private Tween Tilt(float degrees, float seconds)
    {
        Tween.KillAll(_chassis.Owner);
        return _chassis.TweenLocalRotate(new(0, 0, degrees), seconds);
    }
}
