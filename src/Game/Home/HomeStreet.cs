namespace LiveOps.UI;

/// <summary>
/// The street behind all pages. It keeps its size, so that the stall stands on its ground, and grows only in very wide windows.
/// </summary>
public sealed class HomeStreet : Component, INeedsRect
{
    /// <summary>Where bulbs hang in the picture.</summary>
    private static readonly (float X, float Y)[] s_bulbs =
    [
        (1330, 446), (1420, 474), (1520, 486), (1620, 474), (1710, 448), (1900, 392), (2000, 378), (2100, 376), (2200, 382), (2290, 392),
    ];

    public static HomeStreet Build()
    {
        var street = new HomeStreet();
        var picture = Ui.Picture("bg-home-wide");
        picture.Owner.With([street, .. s_bulbs.Select(static (b, i) => (UiPart)Glow(i).Left(b.X - 70).Top(b.Y - 70))]);
        return street;
    }

    private static Image Glow(int i)
    {
        var glow = Ui.Picture("glow", 140);
        glow.Owner.Add(new Flickering { Depth = .9f, Speed = .25f + .03f * (i % 4) });
        return glow;
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        var room = ((UiRect)Rect.Parent!).Size / Rect.Size;
        Rect.LocalScale = new(MathF.Max(1, MathF.Max(room.X, room.Y)));
    }
}
