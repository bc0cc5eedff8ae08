namespace Runtime.UI;

/// <summary>A hammer that takes a swing over the middle of the board, and comes down on the heap of food there.</summary>
public sealed class HammerVFXPanel : BoosterVFXPanel
{
    /// <summary>Seconds from its start until the difficulty manager removes the heap.</summary>
    private const float Strike = 1.93f;
    private const float Swing = .13f;

    private static readonly AnimationClip s_clip = new AnimationClip("strike").On("Hammer").Angle(
        (0, 20), (.35f, -6), (.6f, 10), (.85f, 0), (Strike - Swing - .25f, 48), (Strike - Swing, 54),
        (Strike, -55), (Strike + .1f, -38), (Strike + .22f, -50));

    private SceneObject _poofVFX = null!;

    public static SceneObject Template()
    {
        var poof = Ui.Box("Poof", 1, 1).With([Burst(Effects.Puff), Burst(Effects.Dust), Burst(Effects.Sparks)]).Off();
        // It turns about the end of its handle.
        var hammer = Ui.Picture("icon-hammer", 440).Pivot(.25f, .14f).At(-175, 320).Named("Hammer");
        return Build(new HammerVFXPanel { _poofVFX = poof }, s_clip, stay: 1.8f, poof, hammer);
    }

    protected override void OnCreated() => ShowAt(Strike, _poofVFX);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _poofVFX.SetActive(false);
    }
}
