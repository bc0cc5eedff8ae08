namespace LiveOps.UI;

/// <summary>The street behind all pages. It keeps its size, so that the stall stands on its ground, and grows only in very wide windows.</summary>
public sealed class HomeStreet : Component, INeedsRect
{
    public static HomeStreet Build()
    {
        var street = new HomeStreet();
        Ui.Box("Picture").With([new Image("bg-home-wide") { Covers = true, CatchesPointer = false }, street]);
        return street;
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        Rect.Anchor = new(.5f);
        Rect.SizeDelta = Vector2.Max(((UiRect)Rect.Parent!).Size, Get<Image>()!.Sprite!.Size);
    }
}
