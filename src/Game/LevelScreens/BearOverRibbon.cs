namespace Runtime.UI;

/// <summary>The bear who looks over the ribbon of a popup, happy or sad.</summary>
internal static class BearOverRibbon
{
    private const float Width = 340, Height = Width * 230 / 260, BehindRibbon = 60, RibbonTop = 66, PawsAside = 200, PawsAbove = 52;
    /// <summary>From the middle of the screen down to the lower edge of frames that change their height.</summary>
    private const float LowerEdge = 640;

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
        var ribbon = frame.Shift(0, -80).Find("Ribbon")!;
        foreach (var aside in (ReadOnlySpan<float>)[-PawsAside, PawsAside])
            ribbon.Add(Paw(aside).Top(-PawsAbove).Owner).SetAsFirstSibling(); // behind the accents of the title
        var behind = Ui.Box("Behind", frame.Rect.Width, frame.Rect.Height).At(0, -80)
            .With([Face(mood).Top(BehindRibbon - RibbonTop - Height)]);
        popup.Owner.Add(behind);
        behind.SetAsFirstSibling();
        return popup;
    }

    /// <summary>
    /// For popups whose contents differ from player to player. The lower edge always stands in the same place, and with it the
    /// buttons there.
    /// </summary>
    public static void SetFrameHeight(this PanelController popup, float height)
    {
        Fit(popup.Owner.Find("Frame"));
        Fit(popup.Owner.Find("Behind"));

        void Fit(SceneObject? part) => part?.Height(height).At(0, height / 2 - LowerEdge);
    }
}
