using Vantle;

namespace Stages;

/// <summary>The parts of the framework's extras that draw or move.</summary>
[Stages]
public static partial class VantleExtrasStages
{
    public static Stage DebugDrawing => new(() =>
    {
        const float Seconds = 600;
        if (Camera.Main == null) Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        DebugDraw.Enabled = true;
        DebugDraw.DrawCapsule(new(-3, 3, 0), new(-2, 8, 2), ColorHelper.LightGold, 1, Seconds);
        DebugDraw.DrawCylinder(new(2, 4, 0), new(2, 7, 2), ColorHelper.LightLime, 1, Seconds);
        DebugDraw.DrawArrow(new(-3, -1, 0), new(5, 2, 1), ColorHelper.LightAzure, Seconds);
        DebugDraw.DrawWireSphere(new(-2, -5, 0), ColorHelper.LightPurple, 1.5f, Seconds);
        DebugDraw.DrawLocalCube(Matrix4x4.CreateFromYawPitchRoll(.5f, .4f, 0) with { Translation = new(2, -5, 0) }, new(2),
            duration: Seconds);
        DebugDraw.DrawCone(new(-3, -9.5f, 0), new Vector3(0, 2, 1), ColorHelper.LightGold, 25, Seconds);
        DebugDraw.DrawCircle(new(0, -8.5f, 0), Vector3.UnitZ, ColorHelper.LightLime, 1, Seconds);
        DebugDraw.DrawPoint(new(0, -8.5f, 0), ColorHelper.LightAzure, 1, Seconds);
        DebugDraw.DrawColoredRectangle(new(3, -8.5f, 0), 2, 1.4f, ColorHelper.LightPurple, Seconds);
    });

    /// <summary>A square grid and an isometric one. Such outlines last a frame, so they are drawn in each.</summary>
    public static Stage DebugGrids => new(() => Scenes.Active.Add(new SceneObject("Grids") { new Camera(), new Grids() }));

    private sealed class Grids : Component
    {
        protected internal override void OnFrame()
        {
            DebugDraw.DrawGridLinesGizmos(new Vector2(-4, 2), 8, 6, Vector2.One);
            DebugDraw.DrawGridIsometricGizmos(new(0, -4), 4, 4, new(2, 1));
        }
    }
}
