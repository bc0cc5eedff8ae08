namespace Runtime;

public sealed partial class TutorialStep
{
    private Image? _shade;
    private SceneObject tutorialBar = null!;

    /// <param name="text">The common text that the stall keeper says.</param>
    /// <param name="isShaded">Whether everything else gets dark meanwhile.</param>
    /// <param name="waitsForTap">Whether a tap anywhere leads on: he says so.</param>
    public static TutorialStep Build(int text, bool isShaded = true, bool waitsForTap = false)
    {
        var step = new TutorialStep { tutorialBar = TutorialLook.WorldBar(TutorialLook.BarText().Localize(text), waitsForTap) };
        var owner = new SceneObject("Tutorial step") { step, step.tutorialBar }.Off();
        if (!isShaded) return step;
        step._shade = Theme.Shade(0);
        owner.Add(TutorialLook.WorldShade(step._shade));
        return step;
    }
}
