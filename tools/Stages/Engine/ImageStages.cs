/*
 * Lays images on a bare canvas to show the ways in which one can be drawn: stretched, filled,
 * tiled, grey, tinted or shining. Both stages fill their canvas through Put and add it to the
 * scene when it is complete. Later images lie over earlier ones, so a background has to be put
 * before what stands on it.
 */
namespace Stages;

[Stages]
public static class ImageStages
{
    /// <summary>Buttons of several sizes keep their round corners; bars are filled by a share; locked things are grey.</summary>
    public static Stage Kinds => new(() =>
    {
        var canvas = new SceneObject("Canvas") { new Canvas() };
        Put(canvas, new Image("btn-green"), 0, 700, 620, 180);
        Put(canvas, new Image("icon-star"), -220, 710, 110, 110);
        Put(canvas, new Image("btn-blue"), -300, 480, 212, 172);
        Put(canvas, new Image("btn-amber") { PixelsPerUnitMultiplier = 1.6f }, 0, 480, 212, 96);
        Put(canvas, new Image("btn-blue") { Look = Look.Grayscale }, 300, 480, 212, 172);
        Put(canvas, new Image("bar-back"), 0, 300, 700, 56);
        // Fills .6 of 684, about 410. The bar is 16 smaller than its back both ways, which leaves
        // a rim of 8 on every side.
        Put(canvas, new Image("bar-fill") { Kind = ImageKind.Filled, FillAmount = .6f }, 0, 300, 684, 40);
        Put(canvas, new Image("icon-coin")
        {
            Kind = ImageKind.Filled,
            FillOrigin = FillOrigin.Radial,
            FillAmount = .7f,
        }, -300, 120, 180, 180);
        Put(canvas, new Image("board-plate") { Kind = ImageKind.Tiled }, 100, 120, 520, 84);
        Put(canvas, new Image("mascot-bear") { KeepAspect = true }, 0, -160, 700, 300);
        // Has the same rectangle as the bear above, so the half-clear red shows how much room
        // KeepAspect leaves unused.
        Put(canvas, new Image { Color = "#E8343E80" }, 0, -160, 700, 300);
        Scenes.Active.Add(canvas);
    });

    /// <summary>Light runs over a prize and a button, inside their shapes.</summary>
    public static Stage Shining => new(() =>
    {
        var canvas = new SceneObject("Canvas") { new Canvas() };
        Put(canvas, new Image("coffer-silver") { Look = Look.Shiny, KeepAspect = true }, 0, 200, 500, 400);
        Put(canvas, new Image("btn-green"), 0, -200, 620, 180);
        // Children[1] is the green button, because it was put second; another image put before it
        // would get the shine instead.
        canvas.Children[1].Add(new Shine { Loops = true });
        Scenes.Active.Add(canvas);
    })
    { LookAfter = .45f };

    private static void Put(SceneObject canvas, Image image, float x, float y, float width, float height)
    {
        // An image without a sprite, such as the red rectangle, is called "Plain".
        var o = canvas.Add(new SceneObject(image.Sprite?.Name ?? "Plain") { image });
        o.Rect.AnchoredPosition = new(x, y);
        o.Rect.SizeDelta = new(width, height);
    }
}
