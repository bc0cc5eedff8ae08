/*
 * Builds a still picture with the load of a busy level: 310 sprites under one world object and 23
 * graphics on a canvas. Full adds the camera, then the world with its background, four boxes, a
 * tray and 45 shelves, and last the head with its counters and buttons. The pieces come from
 * Shelf, Box, Tray and Head, which place their parts through At and Sprite or, on the canvas,
 * through Put. Changing a loop or a count changes the load, and so what measurements can be
 * compared with.
 */
namespace Stages;

/// <summary>As much as a full level shows, built from pictures alone: what the engine is measured with.</summary>
[Stages]
public static class BoardLikeStages
{
    private const int Columns = 5, Rows = 9;
    /// <summary>
    /// Shelves wrap around this list, but the boxes read entries 0 to 3 and the tray 0, 5 and 10
    /// directly, so it needs at least 11 foods.
    /// </summary>
    private static readonly IReadOnlyList<string> s_foods = FoodStages.Foods;

    public static Stage Full => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 9.6f } });
        var world = new SceneObject("World") { Sprite("bg-board", -10) };
        for (var i = 0; i < 4; i++) world.Add(Box(i));
        world.Add(Tray());
        for (var i = 0; i < Columns * Rows; i++) world.Add(Shelf(i));
        Scenes.Active.Add(world);
        Scenes.Active.Add(Head());
    });

    /// <summary>
    /// The index runs row by row. Index 7 is column 2 of row 1, so it stands at x 0 and y 3.05 -
    /// 1.24 = 1.81, and takes foods 21 to 23, wrapped to the length of the list.
    /// </summary>
    private static SceneObject Shelf(int index)
    {
        var shelf = new SceneObject("Shelf " + index) { Sprite("grill-back", 1), Sprite("grill-embers", 2), Sprite("grill-front", 5) };
        for (var i = 0; i < 3; i++)
            shelf.Add(At(Sprite(s_foods[(index * 3 + i) % s_foods.Count], 3), (i - 1) * 1.02f, -.02f));
        // Scales the shelf with its children, so the foods end up about .53 apart instead of 1.02.
        shelf.Transform.LocalScale = new(.52f);
        return At(shelf, (index % Columns - 2) * 2.1f, 3.05f - index / Columns * 1.24f);
    }

    /// <summary>
    /// Shows one food large above three holes that hold the same food, smaller. The four boxes are
    /// centred on 0, from x -3.93 to 3.93.
    /// </summary>
    private static SceneObject Box(int index)
    {
        var box = new SceneObject("Box " + index) { Sprite("box-green-open", 1), At(Sprite(s_foods[index], 2, .66f), 0, .64f) };
        for (var i = 0; i < 3; i++)
        {
            box.Add(At(Sprite("box-hole", 2), (i - 1) * .75f, -.48f));
            box.Add(At(Sprite(s_foods[index], 3, .6f), (i - 1) * .75f, -.48f));
        }
        return At(box, (index - 1.5f) * 2.62f, 7);
    }

    private static SceneObject Tray()
    {
        var tray = new SceneObject("Tray") { Sprite("board-tray", 1) };
        // Children[0] is the tray's own picture, as long as it is the first child.
        tray.Children[0].Get<SpriteRenderer>()!.Size = new(10, 1.5f);
        // The first three places hold food and the other three are free holes, from x -4 to 4.
        for (var i = 0; i < 6; i++) tray.Add(At(Sprite(i < 3 ? s_foods[i * 5] : "hole-free", 2), (i - 2.5f) * 1.6f, .07f));
        return At(tray, 0, 4.8f);
    }

    private static SceneObject Head()
    {
        var head = new SceneObject("Head") { new Canvas() };
        Put(new Image("btn-blue"), -480, 100);
        Put(new Image("icon-pause"), -480, 70);
        Put(new Image("pill"), 0, 280);
        Put(new Label { Text = "LEVEL 48", Style = TextStyle.Gold, FontSize = 46 }, 0, 280);
        Put(new Image("pill"), 400, 220);
        Put(new Label { Text = "2,450", FontSize = 40 }, 410, 160);
        Put(new Image("icon-coin"), 310, 84);
        for (var i = 0; i < 4; i++)
        {
            Put(new Image("btn-blue"), (i - 1.5f) * 252, 212, up: 130);
            Put(new Image("icon-magnet"), (i - 1.5f) * 252, 122, up: 130);
            Put(new Image("badge"), (i - 1.5f) * 252 + 84, 66, up: 190);
            Put(new Label { Text = (i + 1).ToString(), Style = TextStyle.Badge, FontSize = 42 }, (i - 1.5f) * 252 + 84, 66, up: 190);
        }
        return head;

        // A positive up hangs the graphic from the bottom edge at that height; with 0 it hangs 64
        // below the top. An Image must have a sprite here, as its name is taken for the object.
        void Put(Graphic graphic, float x, float width, float up = 0)
        {
            var o = head.Add(new SceneObject(graphic is Image image ? image.Sprite!.Name : "Text") { graphic });
            o.Rect.Anchor = new(.5f, up > 0 ? 0 : 1);
            o.Rect.AnchoredPosition = new(x, up > 0 ? up : -64);
            // Only the wide buttons at the bottom are 172 high. Others are as high as wide, up to
            // 82: a badge of 66 stays square, a pill of 280 becomes 82 high.
            o.Rect.SizeDelta = new(width, width > 200 && up > 0 ? 172 : MathF.Min(width, 82));
        }
    }

    private static SceneObject At(SceneObject o, float x, float y)
    {
        o.Transform.LocalPosition = new(x, y, 0);
        return o;
    }

    private static SceneObject Sprite(string art, int order, float scale = 1)
    {
        var o = new SceneObject(art) { new SpriteRenderer { Sprite = Art.Get(art), SortingLayer = "Shelves", SortingOrder = order } };
        o.Transform.LocalScale = new(scale);
        return o;
    }
}
