using Runtime.Utilities;

namespace Runtime.Gameplay;

/// <summary>Keeps a thing of the world behind a rectangle of the interface; it looks once a second.</summary>
public sealed class FollowCanvasBounder : UpdateOptimizeComponent
{
    public CanvasBounder? canvasBounder;

    public Vector2 Offset { get; set; }

    protected override void OnStart() => UpdatePosition();
    protected override void DoUpdate() => UpdatePosition();

    public void UpdatePosition()
    {
        if (canvasBounder.IsAlive()) Transform.Position = canvasBounder.GetPosition() + Offset.WithZ();
    }
}
