namespace Runtime.Gameplay;

/// <summary>A box with bare dishes: a sticker beside its order counts the items that it still waits for.</summary>
public sealed class NumberBox : Box
{
    public required WorldText RequireAmountText { get; init; }

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template(int size)
    {
        var carton = Carton.Build(size);
        var amount = new WorldText { Style = TextStyle.Badge, FontSize = 84, SortingOrder = Carton.StickerOrder + 1 };
        var sticker = new SceneObject("Sticker")
        {
            ArtScale.Stall.Draw("badge", Carton.StickerOrder, width: 62),
            new SceneObject("Amount") { amount },
        };
        carton.IconRenderer.Owner.Add(sticker.At(new(1.3f, -.35f, 0)));
        return new(Constant.GetNumberBoxAddressableId(size))
        {
            new NumberBox { Carton = carton, RequireAmountText = amount },
            carton.Owner,
        };
    }

    public override void InitBox(int color)
    {
        base.InitBox(color);
        foreach (var hole in _holes) hole.HideSprite();
        RequireAmountText.Text = $"{SlotCount}";
    }

    /// <summary>Boxes further right lie above those further left, the other way round than boxes with ghosts.</summary>
    public override void InitSortingLayers(int slotId) => Carton.Raise(slotId * GameConfig.TOTAL_SORTING_LAYERS_IN_A_BOX);

    protected override void OnChildHoleChange(bool isLinking)
    {
        RequireAmountText.Text = $"{AvailableLinkCount}";
        base.OnChildHoleChange(isLinking);
    }
}
