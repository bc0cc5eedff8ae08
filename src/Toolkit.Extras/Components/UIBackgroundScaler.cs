namespace Runtime.Utilities;

/// <summary>Sizes an image once so that it covers its canvas and stands on its lower edge.</summary>
public sealed class UIBackgroundScaler : Component, INeedsRect
{
    private Canvas? m_canvas;

    public void Init()
    {
        m_canvas = Owner.GetInParents<Canvas>();
        if (m_canvas == null)
        {
            Log.Error("UIBackgroundScaler: Could not find a parent Canvas component.");
            return;
        }
        Rect.Anchor = new(.5f, 0);
        Rect.Pivot = new(.5f, 0);
        ScaleImageToCover();
    }

    public void ScaleImageToCover()
    {
        if (m_canvas == null || Get<Image>()?.Sprite is not { } sprite) return;
        Rect.SizeDelta = FillParentImage.Covering(sprite, m_canvas.Rect.Size);
        Rect.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnStart() => Init();
}
