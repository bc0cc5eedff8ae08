/*
 * Builds a short-lived effect from a booster's icon, rays and sparks, plays one of two clips on it
 * and destroys it when the clip ends, after Stay + Fade = 1.5 seconds.
 */
using LiveOps;
using LiveOps.Config;

namespace Runtime.UI;

/// <summary>Shows a booster large over the board while it gets to work.</summary>
public static class BoosterVFXPanel
{
    private const float Stay = 1.25f, Fade = .25f;

    /// <summary>
    /// On directs the curves after it to the child named "Booster", so the angles turn the icon
    /// alone, while the scale from Appear acts on the whole effect. Renaming that child in Show
    /// would break the link.
    /// </summary>
    private static readonly AnimationClip
        s_shake = Appear("shake").On("Booster").Angle((Fade, 0), (.45f, 14), (.65f, -14), (.85f, 14), (1.05f, -14), (Stay, 0)),
        s_stir = Appear("stir").On("Booster").Angle((0, 0), (Fade, 20), (Stay + Fade, -720));

    private static AnimationClip Appear(string name) =>
        new AnimationClip(name).Scale((0, 0), (.18f, 1.1f), (Fade, 1), (Stay, 1.06f), (Stay + Fade, 0));

    public static void Show(SceneObject layer, IDs.Booster type)
    {
        var clip = type == IDs.Booster.b_Shuffle ? s_stir : s_shake;
        var icon = AssetsCollection.Instance.GetBoosterIcon(type)!;
        var effect = Ui.Box("Booster at work", 700, 700).With([
            new Animator { Clips = [clip], DefaultClip = clip.Name },
            Theme.Rays(1000),
            Ui.Box(new UiParticles(Effects.Sparks with { Duration = Stay }), 1, 1),
            Ui.Box(new Image { Sprite = icon, CatchesPointer = false }, 380, 380).Named("Booster"),
        ]);
        layer.Add(effect);
        effect.Destroy(Stay + Fade);
    }
}
