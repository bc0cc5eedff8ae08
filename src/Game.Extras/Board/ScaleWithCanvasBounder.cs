using Runtime.Utilities;

namespace Runtime.Gameplay;

/// <summary>Scales a world object with the width of an interface rectangle. It updates once a second.</summary>
public sealed class ScaleWithCanvasBounder : UpdateOptimizeComponent
{
    public CanvasBounder? canvasBounder;
    public float minScale = .8f, maxScale = 1.2f;
    /// <summary>The width in the world that gives scale one.</summary>
    public float baseSize = 10;

    protected override void OnStart() => UpdateScale();
    protected override void DoUpdate() => UpdateScale();

    public void UpdateScale()
    {
        if (!canvasBounder.IsAlive()) return;
        var scale = Math.Clamp(canvasBounder.GetSize().X / baseSize, minScale, maxScale);
        Transform.LocalScale = new(scale, scale, 1);
    }
}
