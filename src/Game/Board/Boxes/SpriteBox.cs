using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>The box that the game plays with: each dish shows faintly the item that belongs there.</summary>
public sealed partial class SpriteBox : Box
{
    private int[] _originalOrders = [];
    private int _originalHoleSortingOrder;

    /// <summary>Flap, body and dishes: all that lies under the items. The lid keeps its own order, above them.</summary>
    public required SpriteRenderer[] Layers { get; init; }
    public required SpriteRenderer FlapRenderer { get; init; }
    public required SpriteRenderer BoxRenderer { get; init; }
    public required SpriteRenderer LidRenderer { get; init; }
    /// <summary>The order hangs on the open flap.</summary>
    public required SpriteRenderer OrderRenderer { get; init; }

    /// <summary>The box's own colour; no two in the row share one.</summary>
    public string Paint { get; private set; } = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        _originalOrders = [.. Layers.Select(l => l.SortingOrder)];
        _originalHoleSortingOrder = _holes[0].SpriteSortingOrder;
    }

    public override void InitSortingLayers(int slotId)
    {
        var offset = (4 - slotId) * GameConfig.TOTAL_SORTING_LAYERS_IN_A_BOX;
        for (var i = 0; i < Layers.Length; i++) Layers[i].SortingOrder = _originalOrders[i] + offset;
        foreach (var hole in _holes) hole.SpriteSortingOrder = _originalHoleSortingOrder + offset;
    }

    public override void InitBox(int color)
    {
        base.InitBox(color);
        var food = GameDirector.Instance.EntitiesManager.CurrentSpriteConfigDictionary.GetValueOrDefault(color);
        foreach (var hole in _holes) hole.SetSprite(food);
        OrderRenderer.Sprite = food;

        Paint = BoxPaints.Choose(food, GameDirector.Instance.BoxesContainer.ActiveBoxes.OfType<SpriteBox>().Select(b => b.Paint));
        FlapRenderer.Sprite = Art.Get($"box-{Paint}-flap");
        BoxRenderer.Sprite = Art.Get($"box-{Paint}-body");
        LidRenderer.Sprite = Art.Get($"box-{Paint}-lid");
    }
}
