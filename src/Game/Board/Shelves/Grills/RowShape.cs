namespace Runtime.Gameplay;

/// <summary>How a row of food stands in a grill's picture, in pixels.</summary>
/// <param name="Step">The distance between two foods.</param>
/// <param name="Y">The height of their middle.</param>
/// <param name="Width">The width of a food's picture.</param>
/// <param name="ShadowDrop">From a food's middle down to that of its shadow; null for a row that throws none.</param>
internal readonly record struct RowShape(float Step, float Y, float Width, float? ShadowDrop = null)
{
    public void Place(FoodSlot[] slots, Vector2 field)
    {
        for (var i = 0; i < slots.Length; i++)
        {
            var x = field.X / 2 + (i - (slots.Length - 1) / 2f) * Step;
            slots[i].Transform.LocalPosition = ArtScale.Grill.Point(field, x, Y);
            slots[i].Holder.Transform.LocalScale =
                new(Width / ArtScale.Grill.PixelsPerUnit / (GoodsItem.NaturalWidth / ArtScale.Stall.PixelsPerUnit));
        }
    }
}
