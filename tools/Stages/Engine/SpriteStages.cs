/*
 * Shows how world sprites cover and cut each other, seen by a camera of size 3. FoodOnGrill relies
 * on sorting orders, and MaskedShine on a mask that acts on a range of them. Sprite puts every
 * picture on the layer "Shelves", so the order numbers within a stage can be compared.
 */
namespace Stages;

[Stages]
public static class SpriteStages
{
    /// <summary>A skewer between the embers and the front of a grill, sorted by order alone.</summary>
    public static Stage FoodOnGrill => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 3 } });
        var grill = new SceneObject("Grill")
        {
            Sprite("light-pool", 0, new(5.4f, 4.4f), "#FFFFFF8C"),
            Sprite("grill-back", 1),
            Sprite("grill-embers", 2),
            Sprite("grill-front", 5),
        };
        string[] foods = ["food-01-prawn", "food-02-corn", "food-06-bacon"];
        for (var i = 0; i < foods.Length; i++)
        {
            // Order 3 lies between the embers at 2 and the front at 5. The foods stand at x -1.02,
            // 0 and 1.02 and lean by 6, 0 and -6.
            var food = grill.Add(Sprite(foods[i], 3));
            food.Transform.LocalPosition = new((i - 1) * 1.02f, -.02f, 0);
            food.Transform.LocalAngle = (1 - i) * 6;
        }
        Scenes.Active.Add(grill);
    });

    /// <summary>Light runs over a full box and is seen only inside the box's shape.</summary>
    public static Stage MaskedShine => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 3 } });
        // Its order of 6000 lies within the mask's range of 5999 to 6001, while the box at 5990
        // lies outside and is drawn whole. Moving any of these orders means moving the others too.
        var shine = Sprite("box-shine", 6000);
        shine.Get<SpriteRenderer>()!.Masked = true;
        shine.Transform.LocalPosition = new(.9f, 0, 0);
        Scenes.Active.Add(new SceneObject("Box")
        {
            Sprite("box-teal-closed", 5990),
            new SceneObject("Shape") { new SpriteMask
            {
                Sprite = Art.Get("box-teal-closed"),
                SortingLayer = "Shelves",
                BackOrder = 5999,
                FrontOrder = 6001,
            } },
            shine,
        });
    });

    /// <summary>
    /// Size is given for the pool of light alone; the other pictures pass null and set no size of
    /// their own.
    /// </summary>
    private static SceneObject Sprite(string art, int order, Vector2? size = null, string color = "#FFFFFF") => new(art)
    {
        new SpriteRenderer { Sprite = Art.Get(art), SortingLayer = "Shelves", SortingOrder = order, Size = size, Color = color },
    };
}
