namespace LiveOps.UI;

/// <summary>Parts that the screens of the contests are built from.</summary>
public static class ContestParts
{
    /// <summary>Wide enough for the widest window.</summary>
    public const float AcrossTheWindow = 5 * 1080;

    public static readonly TextStyle Ink = TextStyle.Body with { Weight = FontWeight.Black, WrapsFirst = false };

    /// <summary>Places the middle of a part at (x, y) of a parent that is 1080 wide, counted from its upper left corner.</summary>
    public static T Spot<T>(this T part, float x, float y) where T : IPlaced => part.At(x - 540, 0).Top(y - part.Rect.Height / 2);

    /// <summary>A picture that is one screen wide, repeated to both sides.</summary>
    public static Image Repeated(string art)
    {
        const float overlap = 4; // tiles that only touch leave a hairline at some window sizes
        var image = Ui.Picture(art);
        foreach (var step in (ReadOnlySpan<int>)[-2, -1, 1, 2]) image.Owner.With([Ui.Picture(art).At(step * (1080 - overlap), 0)]);
        return image;
    }

    /// <summary>A picture whose sides do not meet, repeated to both sides with every other one mirrored.</summary>
    public static SceneObject Mirrored(string art)
    {
        const float width = 1082; // tiles that only touch leave a hairline at some window sizes
        var size = Art.Get(art).Size;
        var row = Ui.Box(art, width, width * size.Y / size.X);
        for (var i = -2; i <= 2; i++)
        {
            var tile = Ui.Picture(art, width).At(i * 1080, 0);
            tile.Transform.LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1);
            row.With([tile]);
        }
        return row;
    }

    /// <summary>The ground of a full panel whose parts stand on the window's lower edge; a taller window shows more of the sky.</summary>
    public static SceneObject Ground(string art, Color sky) =>
        Ui.Box("Ground").With([new Image { Color = sky, CatchesPointer = false }, Repeated(art).Bottom(-210)]);

    public static AvatarView Avatar(float size) => Ui.Box(new AvatarView(), size, size).Named("Avatar");

    public static void Show(this AvatarView view, LeaderboardRecordData record) =>
        view.Init(record.AvatarFrame, record.Avatar, (int)record.Score);

    /// <summary>A label for a name that somebody else chose: it reads no markup and stays on one line.</summary>
    public static Label NameLabel(float size, TextStyle? style = null)
    {
        var label = Ui.Text("", size, style).Named("Name");
        label.RichText = false;
        label.Wrap = false;
        label.MinSize = .45f;
        return label;
    }

    /// <summary>
    /// An event's invitation: a frame of 920 by 1390 under the event's sign, with a window onto its scene. The parts lie in the
    /// frame, whose paper is free from 830 below its top.
    /// </summary>
    /// <param name="panel">The popup; it gets the close button.</param>
    /// <param name="sign">A <see cref="Theme.Sign"/>.</param>
    /// <param name="scene">Fills the window of 844 by 760.</param>
    /// <param name="parts">Clock, text and buttons.</param>
    public static T Invitation<T>(T panel, Image sign, SceneObject scene, params ReadOnlySpan<UiPart> parts) where T : PanelController
    {
        var close = Theme.CloseButton(100, 96).Top(64).Right(-26).Follows(2);
        panel.btnBack = close;
        var window = Ui.Box("Window", 844, 760).Top(36).With([new ClipRect { Radius = 44 }, scene]);
        var frame = Theme.Frame(920, 1390).At(0, -50).With([window]).With(parts).With([sign.Top(-110), close]);
        Ui.Box(panel.GetType().Name).With([panel, frame]);
        return panel;
    }
}
