namespace Runtime;

/// <summary>Puts its object at one of two places along an axis: "b" when a remote switch is on.</summary>
public sealed class ABTestPosition : Component
{
    public enum Direction { X, Y }

    public required string Key { get; init; }
    public Direction Axis { get; init; }
    public float pos_a { get; init; }
    public float pos_b { get; init; }

    protected override void OnStart()
    {
        var place = Transform.LocalPosition;
        var chosen = KoreaThemeConfig.GetBoolValue(Key) ? pos_b : pos_a;
        Transform.LocalPosition = Axis == Direction.X ? place with { X = chosen } : place with { Y = chosen };
    }
}
