using Runtime.Utilities;

namespace Runtime.Gameplay;

/// <summary>Keeps a world object behind an interface rectangle. It updates once a second.</summary>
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
