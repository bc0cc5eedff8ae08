namespace LiveOps.UI;

/// <summary>Parts that the screens of the delivery championship share.</summary>
internal static class DeliveryParts
{
    public static Image Sign(float width = 820) =>
        Theme.Sign("delivery-sign", width: width).LocalizeLiveOps(LocalizationLiveOps.delivery_cup_started);

    /// <summary>The rabbit on her scooter, who brakes in from the left with swaying boxes.</summary>
    public static SceneObject Courier(float width)
    {
        var height = width * .9f;
        var boxes = Ui.Box("Boxes", 1, 1).At(-.32f * width, -.106f * height);
        boxes.With([new Swaying { Degrees = 4, Period = 1.6f }, Ui.Picture("delivery-hero-boxes", width).At(.32f * width, .106f * height)]);
        var smoke = Ui.Picture("smoke-1", width * .11f).At(-.47f * width, -.38f * height);
        smoke.Owner.With([new Bobbing { Height = 10, Period = .7f }, new Swaying { Degrees = 14, Period = .9f }]);
        return Ui.Box("Courier", width, height).With([
            new SlideIn { From = new(-width, 0), Seconds = .5f, Delay = .1f },
            new Bobbing { Height = 2, Period = .25f },
            smoke,
            boxes,
            Theme.Host(width, "delivery-hero", "delivery-hero-head"),
        ]);
    }
}
