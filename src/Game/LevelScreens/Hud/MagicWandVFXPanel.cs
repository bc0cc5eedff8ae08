namespace Runtime.UI;

/// <summary>A wand that winds up over the middle of the board and waves.</summary>
public static class MagicWandVFXPanel
{
    /// <summary>Seconds until magic leaves its star.</summary>
    public const float Wave = .95f;
    private const float End = Wave + .75f, Size = 420;

    private static readonly AnimationClip s_clip = new AnimationClip("wave")
        .On("Wand")
        .Scale((0, 0), (.2f, 1.12f), (.3f, 1), (Wave, 1), (Wave + .1f, 1.15f), (Wave + .25f, 1), (End - .2f, 1), (End, 0))
        .Angle((0, -20), (.3f, 0), (.5f, 28), (.7f, -16), (Wave - .08f, 26), (Wave + .06f, -8), (Wave + .3f, 4), (End, 0))
        .On("Magic").Active((0, false), (Wave, true));

    public static void Show(SceneObject layer)
    {
        var effect = Ui.Box("Wand at work", 1, 1).With([
            new Animator { Clips = [s_clip], DefaultClip = s_clip.Name },
            Ui.Box("Magic", 1, 1).With([Ui.Box(new UiParticles(Effects.Sparks), 1, 1)]),
            // Its star is in the middle, and it turns about the other end.
            Ui.Picture("icon-wand", Size).Pivot(.16f, .16f).At(-54, -64).Named("Wand"),
        ]);
        effect.Children[0].SetActive(false);
        layer.Add(effect);
        effect.Destroy(End + .3f);
    }
}
