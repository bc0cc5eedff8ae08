namespace Runtime.Gameplay;

/// <summary>The light around the lanterns of the stall: it breathes as if there were some wind.</summary>
public sealed class LanternGlow : Component
{
    private const float Width = 300, Weakest = .05f, Strongest = .28f;
    private const int Height = 390;
    /// <summary>Where lanterns hang in the background picture.</summary>
    private static readonly int[] s_places = [438, 700, 962, 1538, 1800, 2062, 2638, 2900, 3162];

    public required SpriteRenderer[] Lights { get; init; }

    /// <summary>Lights for a background, to be hung below it.</summary>
    public static SceneObject Over(Sprite background, int order)
    {
        SpriteRenderer[] lights = [.. s_places.Select(_ => ArtScale.Stall.Draw("glow", order, width: Width))];
        return new("Lanterns")
        {
            new LanternGlow { Lights = lights },
            lights.Select((light, i) => new SceneObject("Light") { light }.At(ArtScale.Stall.Point(background.Size, s_places[i], Height))),
        };
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < Lights.Length; i++)
        {
            var wind = .6f * MathF.Sin(Time.Now * 1.9f + i * 2.1f) + .4f * MathF.Sin(Time.Now * 4.3f + i);
            Lights[i].Color = Lights[i].Color.WithAlpha(float.Lerp(Weakest, Strongest, .5f + wind / 2));
        }
    }
}
