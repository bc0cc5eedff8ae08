/*
 * Keeps four turned copies of one picture, one for each side, and Show switches on the one that
 * matches the direction. TutorialManager lays the rectangle over the target, and the arrow's place
 * follows from that.
 */
namespace Orlexia.Shared;

/// <summary>An arrow on one of the four sides of its rectangle.</summary>
public sealed class TutorialArrow : Component, INeedsRect
{
    private SceneObject groupTop = null!;
    private SceneObject groupBot = null!;
    private SceneObject groupLeft = null!;
    private SceneObject groupRight = null!;

    internal static TutorialArrow Build()
    {
        var arrow = new TutorialArrow();
        Ui.Box("Arrow").With([
            arrow,
            arrow.groupTop = Ui.Picture("pointer").Top(-100).Owner,
            arrow.groupBot = Ui.Picture("pointer").Angle(180).Bottom(-100).Owner,
            arrow.groupLeft = Ui.Picture("pointer").Angle(90).Left(-100).Owner,
            arrow.groupRight = Ui.Picture("pointer").Angle(270).Right(-100).Owner,
        ]);
        return arrow;
    }

    /// <summary>A corner shows none.</summary>
    public void Show(ETutorialDirection direction)
    {
        // All four are set on each call, so the arrow of the step before goes off; None leaves
        // none on.
        groupTop.SetActive(direction == ETutorialDirection.Top);
        groupBot.SetActive(direction == ETutorialDirection.Bot);
        groupLeft.SetActive(direction == ETutorialDirection.Left);
        groupRight.SetActive(direction == ETutorialDirection.Right);
    }
}
