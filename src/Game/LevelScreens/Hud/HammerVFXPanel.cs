namespace Runtime.UI;

/// <summary>A hammer that takes a swing over the middle of the board, and comes down on what lies there.</summary>
public static class HammerVFXPanel
{
    /// <summary>Seconds until it hits.</summary>
    public const float Strike = 1.5f;
    private const float Swing = .13f, End = Strike + .6f, Size = 440;

    private static readonly AnimationClip s_clip = new AnimationClip("strike")
        .On("Hammer")
        .Scale((0, 0), (.2f, 1.12f), (.3f, 1), (End - .2f, 1), (End, 0))
        .Angle((0, 10), (.5f, 0), (Strike - Swing - .25f, 48), (Strike - Swing, 52), (Strike, -55),
            (Strike + .1f, -38), (Strike + .22f, -50), (End, -42))
        .On("Hit").Active((0, false), (Strike, true));

    public static void Show(SceneObject layer)
    {
        var effect = Ui.Box("Hammer at work", 1, 1).With([
            new Animator { Clips = [s_clip], DefaultClip = s_clip.Name },
            Ui.Box("Hit", 1, 1).With([Ui.Box(new UiParticles(Effects.Puff), 1, 1), Ui.Box(new UiParticles(Effects.Dust), 1, 1),
                Ui.Box(new UiParticles(Effects.Sparks), 1, 1)]),
            // It turns about the end of its handle.
            Ui.Picture("icon-hammer", Size).Pivot(.25f, .14f).At(-175, 320).Named("Hammer"),
        ]);
        effect.Children[0].SetActive(false);
        layer.Add(effect);
        effect.Destroy(End + .5f);
    }
}
