using Runtime;
using Runtime.Gameplay;

namespace Stages;

/// <summary>Pieces of the board that need no level.</summary>
[Stages]
public static class BoardPieceStages
{
    /// <summary>Bars of small grills: full, half eaten, and for one item.</summary>
    public static Stage AmountBars => new(static () =>
    {
        AddCamera(4);
        foreach (var (y, most, left) in new[] { (2, 3, 3), (0, 8, 5), (-2, 1, 1) })
        {
            var bar = SingleShelfAmountBar.Build();
            Scenes.Active.Add(bar.Owner).Transform.Position = new(0, y, 0);
            bar.InitBarCount(most);
            bar.UpdateCurrentAmount(left);
        }
    });

    /// <summary>A table with a short last row, and a line that travels without end.</summary>
    public static Stage Arrangers => new(static () =>
    {
        AddCamera(6);
        var table = new GridArranger { columns = 3, horizontalSpacing = 1.6f, verticalSpacing = 1.6f, centerLastRow = true };
        Scenes.Active.Add(new SceneObject("Table") { table, Food("food-01-prawn", 7) }).Transform.Position = new(0, 2, 0);
        table.Arrange();

        var row = new GridArranger { columns = 6, horizontalSpacing = 1.6f };
        var line = new AutoMoveChildren();
        Scenes.Active.Add(new SceneObject("Line") { row, line, Food("food-02-corn", 6) }).Transform.Position = new(0, -3, 0);
        row.Arrange();
        line.CalculateStartAndEndPositions();
    })
    { LookAfter = 2 };

    private static void AddCamera(float size) => Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = size } });

    private static IEnumerable<SceneObject> Food(string art, int amount) =>
        Enumerable.Range(0, amount).Select(_ => new SceneObject(art) { new SpriteRenderer { Sprite = Art.Get(art) } });
}
