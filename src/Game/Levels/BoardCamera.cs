namespace Runtime.Gameplay.Manager;

/// <summary>Shows the whole stall in every window, and stretches its background over what is left.</summary>
public sealed class BoardCamera : Component
{
    private const float Width = 22.5f, Height = 40;

    public required Camera Camera { get; init; }
    public required SpriteRenderer Background { get; init; }

    protected override void OnLateFrame()
    {
        Camera.OrthographicSize = MathF.Max(Height, Width / Camera.Aspect) / 2;
        var (view, picture) = (Camera.View.Size, Background.NaturalSize);
        Background.Transform.LocalScale = new(MathF.Max(1, MathF.Max(view.X / picture.X, view.Y / picture.Y)));
    }
}
