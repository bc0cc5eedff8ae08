namespace Runtime.UI;

/// <summary>The bear who looks over the ribbon of a popup, happy or sad.</summary>
internal static class BearOverRibbon
{
    private const float Width = 340, Height = Width * 230 / 260, BehindRibbon = 60, RibbonTop = 66, PawsAside = 200, PawsAbove = 52;

    /// <summary>A head for a place of its own: "happy" or "sad".</summary>
    public static UiFigure Face(string mood, float width = Width)
    {
        var face = Ui.Box(new UiFigure("bear-face", mood) { Unscaled = true }, width, width * Height / Width).Named("Bear").Pivot(.5f, 0);
        face.Owner.Add(new PopIn { Delay = .2f });
        return face;
    }

    public static Image Paw(float aside)
    {
        var paw = Ui.Picture("paw", 80).Shift(aside, 0);
        paw.Owner.Add(new PopIn { Delay = .3f });
        return paw;
    }

    /// <summary>Adds the bear above a popup's frame, which moves down a little.</summary>
    public static T WithBear<T>(this T popup, string mood) where T : PanelController
    {
        var frame = popup.Owner.Find("Frame")!;
        frame.Shift(0, -80).With([Paw(-PawsAside).Top(-RibbonTop - PawsAbove), Paw(PawsAside).Top(-RibbonTop - PawsAbove)]);
        var behind = Ui.Box("Behind", frame.Rect.Width, frame.Rect.Height).At(0, -80)
            .With([Face(mood).Top(BehindRibbon - RibbonTop - Height)]);
        popup.Owner.Add(behind);
        behind.SetAsFirstSibling();
        return popup;
    }

    /// <summary>For popups whose contents differ from player to player.</summary>
    public static void SetFrameHeight(this PanelController popup, float height)
    {
        popup.Owner.Find("Frame")!.Rect.Height = height;
        if (popup.Owner.Find("Behind") is { } behind) behind.Rect.Height = height;
    }
}
