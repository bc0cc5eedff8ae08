namespace Runtime.Gameplay;

/// <summary>Two sparks that blink before a golden item, and in the front row rays that turn behind it.</summary>
public sealed class GoldenShine : ItemCover
{
    private const float DegreesPerSecond = 30, BlinkRate = 3;
    private const int DegreesBetweenRays = 36;

    public required SpriteRenderer Rays { get; init; }
    public required SpriteRenderer[] Sparks { get; init; }

    /// <summary>Adds the shine to the picture of an item.</summary>
    internal static GoldenShine Build(SpriteRenderer token)
    {
        var rays = ArtScale.Stall.Draw("mech-shine", 0, width: 118);
        var shine = new GoldenShine { Food = token, Rays = rays, Sparks = [Spark(), Spark()] };
        token.Owner.Add(new SceneObject("Shine")
        {
            shine,
            new SceneObject("Rays") { shine.Rays },
            new SceneObject("Spark") { shine.Sparks[0] }.At(new(.5f, .5f, 0)),
            new SceneObject("Spark") { shine.Sparks[1] }.At(new(-.5f, -.15f, 0)),
        });
        return shine;

        static SpriteRenderer Spark() => ArtScale.Stall.Draw("spark", 0, width: 30);
    }

    protected override void OnLateFrame()
    {
        Rays.Enabled = Food.SortingOrder == GoodsItem.FrontRowOrder; // further back they would outshine the orders
        Follow(Rays, -2, shade: 0);
        Rays.Turn = -((int)(Time.Now * DegreesPerSecond) % DegreesBetweenRays);
        for (var i = 0; i < Sparks.Length; i++)
        {
            Follow(Sparks[i], 1, shade: 0);
            Sparks[i].Transform.LocalScale = new(MathF.Max(0, (float)Math.Sin(Time.Now * BlinkRate + i * Math.PI)));
        }
    }
}
