namespace Runtime.Gameplay;

/// <summary>What every kind of box is made of: a painted body with dishes, a flap that shows the order, and a lid.</summary>
public sealed partial class Carton : Component
{
    /// <summary>All that lies under the items. The lid and its light keep their orders, above them.</summary>
    [NotCopied] private (Visual Part, int Order)[] _layers = [];

    public required BoxAnimation Animation { get; init; }
    public required SpriteRenderer FlapRenderer { get; init; }
    public required SpriteRenderer BoxRenderer { get; init; }
    public required SpriteRenderer LidRenderer { get; init; }
    /// <summary>The order hangs on the open flap.</summary>
    public required SpriteRenderer IconRenderer { get; init; }
    /// <summary>Lies over a box whose turn has not come.</summary>
    public required SceneObject PreviewDarkener { get; init; }
    /// <summary>Where praise pops up.</summary>
    public required Transform ComboSpawn { get; init; }

    /// <summary>The box's own colour, which all boxes of its food share.</summary>
    public string Paint { get; private set; } = "";

    protected override void OnCreated() => _layers =
        [.. Owner.GetAllInChildren<Visual>(includeInactive: true).Where(v => v.SortingLayer == BoxRenderer.SortingLayer)
            .Select(static v => (v, v.SortingOrder))];

    public void Raise(int orders)
    {
        foreach (var (part, order) in _layers) part.SortingOrder = order + orders;
    }

    public void Order(Sprite? food, string paint)
    {
        IconRenderer.Sprite = food;
        Paint = paint;
        FlapRenderer.Sprite = Art.Get($"board-box-{Paint}-flap");
        BoxRenderer.Sprite = Art.Get($"board-box-{Paint}-body");
        LidRenderer.Sprite = Art.Get($"board-box-{Paint}-lid");
    }
}
