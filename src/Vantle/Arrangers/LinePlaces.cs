namespace Vantle;

/// <summary>The arithmetic that rows, columns and the lines of tables share.</summary>
public static class LinePlaces
{
    /// <summary>How many neighbours' distances a place lies from the origin.</summary>
    public static float Steps(LineAnchor anchor, int index, int count) => anchor switch
    {
        LineAnchor.First => index,
        LineAnchor.Last => index - (count - 1),
        _ => index - (count - 1) / 2f,
    };

    /// <summary>The distance at which so many cells are no longer than the limit. A limit of 0 is none.</summary>
    public static float Limited(float distance, int count, float limit)
    {
        var span = MathF.Abs(distance * count);
        return limit > 0 && span > limit ? distance * (limit / span) : distance;
    }

    /// <summary>A row that rises by the offset with each place. A centred one starts one offset above the origin.</summary>
    public static Vector2[] Row(LineAnchor anchor, int count, float distance, float offset)
    {
        var places = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            var steps = Steps(anchor, i, count);
            places[i] = new(distance * steps, offset * (anchor == LineAnchor.Middle ? i + 1 : steps));
        }
        return places;
    }

    /// <summary>The same with the axes exchanged.</summary>
    public static Vector2[] Column(LineAnchor anchor, int count, float distance, float offset) =>
        Array.ConvertAll(Row(anchor, count, distance, offset), static place => new Vector2(place.Y, place.X));
}
