namespace LiveOps.UI;

/// <summary>Copies of things on the screen, to fly in their place.</summary>
public static class SceneCopies
{
    /// <summary>An active copy under another parent that covers the original exactly: same place, angle and size on the screen.</summary>
    public static SceneObject CopyInPlace(this SceneObject original, SceneObject parent)
    {
        var copy = original.Copy(parent, active: false).At(0, 0);
        copy.Rect.SizeDelta = original.Rect.Size;
        var parentScale = parent.Transform.WorldScale;
        var scale = original.Transform.WorldScale;
        copy.Transform.LocalScale = new(Ratio(scale.X, parentScale.X), Ratio(scale.Y, parentScale.Y), 1);
        copy.Transform.Rotation = original.Transform.Rotation;
        copy.Transform.Position = original.Transform.Position;
        copy.SetActive(true);
        return copy;
    }

    private static float Ratio(float scale, float parentScale) => MathF.Abs(parentScale) < 1e-6f ? 1 : scale / parentScale;
}
