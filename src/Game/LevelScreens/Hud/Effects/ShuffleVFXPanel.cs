namespace Runtime.UI;

/// <summary>Arrows that spin in the middle of the board while the food whirls into them, and go up in a puff.</summary>
public sealed class ShuffleVFXPanel : BoosterVFXPanel
{
    // Seconds from its start.
    private const float WhirlBegins = .4f, WhirlEnds = 1.4f;

    private static readonly AnimationClip s_clip = new AnimationClip("stir")
        .On("Arrows")
        .Angle((0, 0), (WhirlBegins, 25), (WhirlEnds + .3f, -900))
        .Scale((0, 1), (WhirlBegins, 1), (WhirlEnds - .1f, .7f), (WhirlEnds, 1.2f), (WhirlEnds + .15f, 0));

    private SceneObject _poofVFX = null!;

    public static SceneObject Template()
    {
        var poof = Ui.Box("Poof", 1, 1).With([Burst(Effects.Puff), Burst(Effects.Sparks)]).Off();
        var arrows = Ui.Picture("icon-shuffle", 340).Named("Arrows");
        return Build(new ShuffleVFXPanel { _poofVFX = poof }, s_clip, stay: 1.3f, Theme.Rays(1000), poof, arrows);
    }

    protected override void OnCreated() => ShowAt(WhirlEnds - .05f, _poofVFX);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _poofVFX.SetActive(false);
    }
}
