namespace Runtime;

/// <summary>The shade, the stall keeper's text bar and the hand that all tutorials share.</summary>
internal static class TutorialLook
{
    public const float ShadeAlpha = .74f, FadeTime = .2f;

    private const string Layer = Constant.SORTING_LAYER_TUTORIAL;
    private const int BarOrder = 10, HandOrder = 20;
    /// <summary>Interface parts in the world have the size of the stall's pictures.</summary>
    private const float PictureUnit = 1 / 48f;
    /// <summary>The window may grow while the shade lies over it.</summary>
    private const float ShadeMargin = 3000;

    /// <summary>A long sentence takes a second line before it grows small.</summary>
    public static TextStyle Words => TextStyle.Gold with { WrapsFirst = true };

    public static Image Plate() => new("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = .62f };

    /// <summary>Darkens the whole window, except for what was raised to the tutorial layer.</summary>
    public static SceneObject WorldShade(Image shade) => new("Shade")
    {
        new HudInWorld(),
        new Canvas { Kind = CanvasKind.Camera, SortingLayer = Layer },
        Ui.Box(shade).Fill(-ShadeMargin).Owner,
    };

    /// <summary>Fades a shade in, also while a pause stops the game. It keeps taps from all behind it at once.</summary>
    public static void Darken(Image shade, float alpha = ShadeAlpha)
    {
        Tween.KillAll(shade);
        shade.CatchesPointer = true;
        shade.TweenFade(alpha, FadeTime).SetUnscaled();
    }

    /// <summary>Fades a shade out, also while a pause stops the game. It lets taps through at once.</summary>
    public static void Brighten(Image shade, Action whenClear)
    {
        Tween.KillAll(shade);
        shade.CatchesPointer = false;
        shade.TweenFade(0, FadeTime).SetUnscaled().OnComplete(whenClear);
    }

    public static Label BarText() => Ui.Text("", 50, Words);

    /// <summary>The stall keeper, and below him a plate with this text.</summary>
    public static SceneObject WorldBar(Label text, bool waitsForTap) => InWorld("Bar", BarOrder, 940, 130).With([
        new PopIn { From = .6f },
        Ui.Box(new UiFigure("bear", "wave"), 342, 360).At(0, -20),
        Ui.Box("Plate", 940, waitsForTap ? 230 : 180).Bottom(waitsForTap ? -214 : -188).With([
            Plate(),
            text.Height(108).FillWidth(48).Shift(0, waitsForTap ? 22 : 0),
            waitsForTap ? Ui.Text("", 32).FillWidth(48).Shift(0, -62).Localize(LocalizationCommon.Tap_to_continue) : null,
        ]),
    ]);

    /// <summary>A hand that taps its object's position from below, so that the food there stays in view.</summary>
    public static SceneObject WorldHand()
    {
        var tap = new AnimationClip("tap") { Loops = true, Length = 1 }
            .On("Finger").X((0, 38), (.28f, 12), (.4f, 12), (.75f, 38)).Y((0, 0), (.28f, 44), (.4f, 44), (.75f, 0))
            .Scale((0, 1), (.28f, .92f), (.4f, .92f), (.6f, 1))
            .On("Ring").Scale((.26f, .2f), (.8f, 1)).Alpha((.26f, 0), (.3f, 1), (.8f, 0));
        return InWorld("Hand", HandOrder, 1, 1).With([
            new Animator { Clips = [tap], DefaultClip = tap.Name },
            Ui.Picture("ring", 190).Named("Ring"),
            Finger(-68).Shift(-21, 0).Angle(208),
        ]);
    }

    /// <summary>A hand that points down, with its fingertip this far above the middle of its parent.</summary>
    public static Image Finger(float y = 0)
    {
        var finger = Ui.Picture("hand", 150).Named("Finger").At(0, y);
        finger.Rect.Pivot = new(.36f, .05f);
        return finger;
    }

    /// <summary>Lets the child "Finger" draw back by this much and tap again, also while the game stands still.</summary>
    public static Animator Tapping(Vector2 back)
    {
        var tap = new AnimationClip("tap") { Loops = true, Length = 1 }
            .On("Finger").X((0, back.X), (.28f, 0), (.4f, 0), (.75f, back.X)).Y((0, back.Y), (.28f, 0), (.4f, 0), (.75f, back.Y));
        return new() { Clips = [tap], DefaultClip = tap.Name, Unscaled = true };
    }

    /// <summary>Lets the child "Finger" press and stay, and the child "Ring" grow around it as long as it does.</summary>
    public static Animator Holding(Vector2 back)
    {
        const float down = .25f, up = 1.9f;
        var hold = new AnimationClip("hold") { Loops = true, Length = 2.4f }
            .On("Finger").X((0, back.X), (down, 0), (up, 0), (up + .25f, back.X)).Y((0, back.Y), (down, 0), (up, 0), (up + .25f, back.Y))
            .Scale((down - .05f, 1), (down + .05f, .88f), (up, .88f), (up + .1f, 1))
            .On("Ring").Scale((down, .3f), (up, 1)).Alpha((down - .01f, 0), (down, 1), (up, 1), (up + .15f, 0));
        return new() { Clips = [hold], DefaultClip = hold.Name, Unscaled = true };
    }

    private static SceneObject InWorld(string name, int order, float width, float height)
    {
        var thing = Ui.Box(name, width, height);
        thing.Transform.LocalScale = new(PictureUnit);
        return thing.With([new Canvas { Kind = CanvasKind.World, SortingLayer = Layer, SortingOrder = order }]);
    }
}
