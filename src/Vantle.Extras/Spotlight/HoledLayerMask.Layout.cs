namespace Vantle.UI;

public sealed partial class HoledLayerMask
{
    /// <summary>The area that is covered. It lies on the middle of its parent, and the five images are its children.</summary>
    public UiRect rectContainer = null!;
    public Image imgHole = null!;
    public Image imgLeft = null!;
    public Image imgRight = null!;
    public Image imgTop = null!;
    public Image imgBot = null!;

    private Image[] Panels => [imgLeft, imgRight, imgTop, imgBot];

    /// <summary>A layer that fills its parent, hidden until it is focused on something.</summary>
    public static HoledLayerMask Build()
    {
        var mask = new HoledLayerMask();
        Ui.Box("Holed layer").With([mask]);
        mask.CreateComponents();
        mask.Active(false);
        return mask;
    }

    /// <summary>Makes the images that are not set: a clear hole, and panels of half-transparent black.</summary>
    public void CreateComponents()
    {
        rectContainer ??= Rect;
        var dim = Color.Black.WithAlpha(.5f);
        imgHole ??= AddImage("Hole", new(.5f, .5f), Color.Clear);
        imgLeft ??= AddImage("Left", new(0, .5f), dim);
        imgRight ??= AddImage("Right", new(1, .5f), dim);
        imgTop ??= AddImage("Top", new(.5f, 1), dim);
        imgBot ??= AddImage("Bot", new(.5f, 0), dim);
    }

    /// <summary>Colours the panels, not the hole.</summary>
    public void SetColor(Color color)
    {
        foreach (var panel in Panels) panel.Color = color;
    }

    /// <summary>Dims the hole too, but for the shape of a sprite. If that fails, the error is logged and the hole is clear.</summary>
    public void CreateHoleFromSprite(Sprite spriteToClone)
    {
        try
        {
            imgHole.Sprite = spriteToClone.Stencil();
            imgHole.Color = imgLeft.Color;
        }
        catch (Exception error)
        {
            ClearSpriteMask();
            Debug.LogError(error.ToString());
        }
    }

    public void ClearSpriteMask()
    {
        imgHole.Sprite = null;
        imgHole.SetAlpha(0);
    }

    protected override void OnEnabled()
    {
        imgLeft.Rect.Pivot = new(0, .5f);
        imgRight.Rect.Pivot = new(1, .5f);
        imgTop.Rect.Pivot = new(.5f, 1);
        imgBot.Rect.Pivot = new(.5f, 0);
    }

    private Image AddImage(string name, Vector2 anchor, Color color)
    {
        var image = new Image { Color = color };
        rectContainer.Owner.Add(new SceneObject(name) { image });
        image.Rect.Anchor = anchor;
        image.Rect.Pivot = anchor;
        image.Rect.AnchoredPosition = Vector2.Zero;
        image.Rect.SizeDelta = Vector2.Zero;
        return image;
    }

    private void PlacePanels()
    {
        var bounds = rectContainer.Bounds();
        var hole = imgHole.Rect.Bounds();
        var before = Vector2.Max(Vector2.Zero, hole.Min - bounds.Min);
        var after = Vector2.Max(Vector2.Zero, bounds.Max - hole.Max);
        imgLeft.Rect.SizeDelta = new(before.X, hole.Height);
        imgRight.Rect.SizeDelta = new(after.X, hole.Height);
        imgTop.Rect.SizeDelta = new(bounds.Width, after.Y);
        imgBot.Rect.SizeDelta = new(bounds.Width, before.Y);
        imgLeft.Rect.SetY(hole.Center.Y);
        imgRight.Rect.SetY(hole.Center.Y);
    }
}
