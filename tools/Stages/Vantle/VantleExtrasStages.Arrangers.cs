using Toolkit;
using Vantle;
using Vantle.UI;

namespace Stages;

public static partial class VantleExtrasStages
{
    /// <summary>Food spreads out into a slanted row, a column, and a table that fills row by row.</summary>
    public static Stage WorldArrangers => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        Spread(new HorizontalAlignment { cellDistance = 1.8f, yOffset = .4f }, "food-01-prawn", 5, new(0, 5));
        Spread(new VerticalAlignment { rowDistance = -2.6f, xOffset = .15f }, "food-02-corn", 4, new(-4, -2));
        Spread(new TableAlignment { maxColumn = 3, columnDistance = 1.8f, rowDistance = -3 }, "food-03-octopus", 8, new(1.6f, -2));

        static void Spread(AlignmentBase arranger, string art, int count, Vector2 place)
        {
            var container = Scenes.Active.Add(new SceneObject("Food") { arranger });
            for (var i = 0; i < count; i++) container.Add(new SceneObject(art) { new SpriteRenderer { Sprite = Art.Get(art) } });
            container.Transform.Position = place.WithZ();
            arranger.tweenTime = .5f;
            arranger.AlignByTweener();
        }
    })
    { LookAfter = 1.7f };

    /// <summary>A column that spreads out, and two rows whose ends touch their cards' padding.</summary>
    public static Stage ColumnAndEdges => new(() =>
    {
        var column = new VerticalAlignmentUI { rowDistance = -190, tweenTime = .4f, moveFromRoot = true };
        Backdrop.With([ArrangerStages.Gifts(column, 4).At(0, 380), Edges(2).At(0, -260), Edges(4).At(0, -540)]);
        column.AlignByTweener();

        static SceneObject Edges(int count) => Ui.Box("Edges", 900, 220).With([
            new Image("cell"),
            new EdgeAlignedHorizontalLayoutGroup { Padding = new(30) },
            .. Enumerable.Range(0, count).Select(static _ => (UiPart)Ui.Picture("icon-star", 150)),
        ]);
    });

    /// <summary>A list that scrolls sideways, inside one that scrolls up and down and gets the drags that go its way.</summary>
    public static Stage NestedLists => new(() =>
    {
        var shelves = Ui.Column("Shelves", spacing: 30);
        foreach (var art in (string[])["icon-coin", "icon-heart", "icon-hammer", "icon-wand", "icon-magnet", "icon-shuffle", "icon-star"])
        {
            var row = Ui.Row("Row", spacing: 30).With([.. Enumerable.Range(0, 9).Select(_ => (UiPart)Ui.Picture(art, 170))]);
            var shelf = new ScrollRectEx { Horizontal = true, Vertical = false, Content = row.Rect };
            shelves.With([Ui.Box("Shelf", 900, 230).With([new Image("cell"), new ClipRect(), shelf, row.Left()])]);
        }
        Backdrop.With([Ui.Scroll(shelves, 900, 1400)]);
    });
}
