namespace Runtime.Gameplay;

/// <summary>
/// The boards of wood that standing grills share, with lamps under those that leave room. It lies in the shelves' container.
/// </summary>
public sealed class Planks : Component
{
    // In pixels of the grills.
    private const float Overhang = 22, Drop = 100, Height = 76, LampDrop = 40, LampInset = 20, LampWidth = 352;
    /// <summary>Grills that stand further apart, in units of the container, have a plank each.</summary>
    private const float LongestGap = 9.9f;
    /// <summary>From one row down to the next, where lamps fit between.</summary>
    private const float RoomForLamps = 6.75f;
    private static readonly float s_pixel = 1 / ArtScale.Grill.PixelsPerUnit;

    public void Clear()
    {
        foreach (var plank in Owner.Children.ToArray()) plank.Destroy();
    }

    /// <param name="standing">The grills that stand on planks.</param>
    /// <param name="others">All that lamps must not hang over.</param>
    public void Lay(IReadOnlyList<Shelf> standing, IReadOnlyList<Shelf> others)
    {
        foreach (var row in standing.GroupBy(static shelf => shelf.Transform.LocalPosition.Y))
        {
            var places = row.OrderBy(static shelf => shelf.Transform.LocalPosition.X).ToList();
            for (var first = 0; first < places.Count;)
            {
                var last = first;
                while (last + 1 < places.Count && XOf(places[last + 1]) - XOf(places[last]) <= LongestGap) last++;
                Lay(XOf(places[first]) + places[first].Room.X, XOf(places[last]) + places[last].Room.Max.X, row.Key, others);
                first = last + 1;
            }
        }
    }

    private void Lay(float left, float right, float row, IReadOnlyList<Shelf> others)
    {
        left -= Overhang * s_pixel;
        right += Overhang * s_pixel;
        var top = row - Drop * s_pixel;
        var below = others.Where(shelf => shelf.Transform.LocalPosition.Y < row)
            .Where(shelf => XOf(shelf) + shelf.Room.Max.X > left && XOf(shelf) + shelf.Room.X < right)
            .Select(static shelf => shelf.Transform.LocalPosition.Y).DefaultIfEmpty(float.PositiveInfinity).Max();
        if (row - below >= RoomForLamps) HangLamps(left + LampInset * s_pixel, right - LampInset * s_pixel, top - LampDrop * s_pixel);

        // Sliced pictures keep their corners at 100 units to one of the world.
        var plank = GrillKit.DrawOnGround("board-shelf", StallWall.ShelfOrder);
        plank.Size = new Vector2((right - left) / s_pixel, Height) / 100;
        Owner.Add(new SceneObject("Plank") { plank }.At(new((left + right) / 2, top - Height / 2 * s_pixel, 0), 100 * s_pixel));
    }

    private void HangLamps(float left, float right, float top)
    {
        var amount = Math.Max(1, (int)MathF.Round((right - left) / s_pixel / LampWidth));
        var width = (right - left) / amount;
        for (var i = 0; i < amount; i++)
        {
            var lamps = GrillKit.DrawOnGround("board-lights", StallWall.ShelfOrder - 1, width / s_pixel);
            Owner.Add(new SceneObject("Lamps") { lamps }.At(new(left + (i + .5f) * width, top - lamps.NaturalSize.Y / 2, 0)));
        }
    }

    private static float XOf(Shelf shelf) => shelf.Transform.LocalPosition.X;
}
