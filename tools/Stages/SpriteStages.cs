/*
 * Shows a grill with three skewers under an orthographic camera. Sprite puts every picture on the
 * same sorting layer, so the order numbers alone decide what covers what: the food's 3 must stay
 * above the embers' 2 and below the front's 5.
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
            var food = grill.Add(Sprite(foods[i], 3));
            // Centres the row on the middle food: x is -1.02, 0 and 1.02, and the angles below are
            // 6, 0 and -6 degrees, so the outer two lean opposite ways.
            food.Transform.LocalPosition = new((i - 1) * 1.02f, -.02f, 0);
            food.Transform.LocalAngle = (1 - i) * 6;
        }
        Scenes.Active.Add(grill);
    });

    private static SceneObject Sprite(string art, int order, Vector2? size = null, string color = "#FFFFFF") => new(art)
    {
        new SpriteRenderer { Sprite = Art.Get(art), SortingLayer = "Shelves", SortingOrder = order, Size = size, Color = color },
    };
}
