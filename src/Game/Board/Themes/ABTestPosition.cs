namespace Runtime;

/// <summary>Puts its object at one of two places along an axis: "b" when a remote switch is on.</summary>
public sealed class ABTestPosition : Component
{
    public enum Direction { X, Y }

    public required string Key { get; init; }
    public Direction Axis { get; init; }
    public float PosA { get; init; }
    public float PosB { get; init; }

    protected override void OnStart()
    {
        var place = Transform.LocalPosition;
        var chosen = KoreaThemeConfig.GetBoolValue(Key) ? PosB : PosA;
        Transform.LocalPosition = Axis == Direction.X ? place with { X = chosen } : place with { Y = chosen };
    }
}
