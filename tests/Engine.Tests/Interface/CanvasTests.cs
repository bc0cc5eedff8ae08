/*
 * Checks the size and place of canvases in a window of 540 × 960 and which of them lies on top.
 * Box adds a child of fixed size whose anchor marks a point of the canvas; its position then shows
 * where that point ends up. Some checks follow a change without a step, since the new values must
 * be readable at once.
 */
namespace EngineTests;

public sealed class CanvasTests : IDisposable
{
    private readonly HeadlessApp _app = new(540, 960);
    public void Dispose() => _app.Dispose();

    private static UiRect Box(string name, SceneObject parent, float width = 100, float height = 100)
    {
        var rect = parent.Add(new SceneObject(name)).Rect;
        rect.SizeDelta = new(width, height);
        return rect;
    }

    [Fact]
    public void OverlayCanvasesFitTheWindowAndItsChanges()
    {
        var canvas = Scenes.Active.Add(new SceneObject("canvas") { new Canvas() });
        var corner = Box("corner", canvas);
        corner.Anchor = Vector2.One;
        // 540 × 960 is wider than the reference: the whole height fits, the width gains units.
        Assert.Equal(2340, canvas.Rect.Height, .01f);
        // The scale is 960 / 2340, so 540 pixels are 1316.25 units.
        Assert.Equal(540 / 960f * 2340, canvas.Rect.Width, .01f);
        Assert.Equal(new Vector3(540, 960, 0), corner.Position);
        // Now the width decides: 1080 / 1080 = 1 is smaller than 2400 / 2340, so units equal
        // pixels and the height gains 60.
        _app.Resize(1080, 2400);
        Assert.Equal((1080f, 2400f), (canvas.Rect.Width, canvas.Rect.Height));
        Assert.Equal(new Vector3(1080, 2400, 0), corner.Position);
    }

    [Fact]
    public void CameraCanvasesLieBeforeTheirCamera()
    {
        var eye = Scenes.Active.Add(new SceneObject("eye") { new Camera { OrthographicSize = 5 } });
        var canvas = Scenes.Active.Add(new SceneObject("canvas") { new Canvas { Kind = CanvasKind.Camera } });
        var top = Box("top", canvas);
        top.Anchor = new(.5f, 1);
        eye.Transform.Position = new(3, 2, -10);
        // The canvas follows the camera during a step, so this must come after the move and before
        // the places are read.
        _app.Step();
        // The camera shows 10 units of height, which the canvas divides into 2340. Its top is then
        // at 2 + 5 = 7, the camera's y plus half the height.
        Assert.Equal(10 / 2340f, canvas.Transform.LocalScale.X, 1e-6f);
        Assert.Equal(7, top.Position.Y, .001f);
        Assert.Equal(3, top.Position.X, .001f);
        Assert.Equal(960, WorldPoint.ToScreen(top).Y, .01f);
        // The middle of the window's upper edge is the anchored point itself, so its local place
        // is zero.
        Assert.Equal(0, WorldPoint.ToLocal(top, new(270, 960)).Length(), .01f);

        canvas.Get<Canvas>()!.Kind = CanvasKind.Overlay; // what flies there in this frame must not miss it
        Assert.Equal(new(270, 960), WorldPoint.ToScreen(top));
    }

    [Fact]
    public void CanvasesLieOverEachOtherByLayerOrderAndTree()
    {
        SceneObject Sheet(string name, Canvas canvas) => new(name) { canvas, new Image() };
        Scenes.Active.Add(new SceneObject("eye") { new Camera() });
        var hud = Scenes.Active.Add(Sheet("hud", new() { SortingOrder = 5 }));
        hud.Add(Sheet("popup", new() { OverrideSorting = true, SortingOrder = 500 }));
        // Without OverrideSorting this canvas stays within hud's order and lies above hud only as
        // its child.
        hud.Add(Sheet("part", new()));
        hud.Add(Sheet("low", new() { OverrideSorting = true, SortingOrder = 5 }));
        Scenes.Active.Add(Sheet("board", new() { Kind = CanvasKind.Camera, SortingOrder = 9000 }));
        Scenes.Active.Add(Sheet("cover", new() { SortingOrder = 5 }));
        // Names run from the top down. At equal order 5 the later one in the tree wins: cover,
        // low, then hud with its part. The camera canvas is last in spite of its 9000, since
        // overlays lie above it.
        Assert.Equal("popup cover low part hud board", string.Join(' ', Input.AllAt(Screen.Size / 2).Select(o => o.Name)));
    }
}
