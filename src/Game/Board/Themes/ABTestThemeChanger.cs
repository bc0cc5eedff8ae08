namespace Runtime;

/// <summary>Gives the sprite on its object one of two pictures: "b" when a remote switch is on.</summary>
public sealed class ABTestThemeChanger : Component
{
    public required string Key { get; init; }
    public required Sprite image_a { get; init; }
    public required Sprite image_b { get; init; }

    protected override void OnStart() => Get<SpriteRenderer>()?.Sprite = KoreaThemeConfig.GetBoolValue(Key) ? image_b : image_a;
}
