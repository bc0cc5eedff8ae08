/*
 * Holds the hand picture four times, each at its own corner and angle, and Show switches on at
 * most one. TutorialManager lays the rectangle over the target, so the hand stands at the target's
 * corner.
 */
namespace Orlexia.Shared;

/// <summary>A hand at one of the four corners of its rectangle.</summary>
public sealed class TutorialHand : Component, INeedsRect
{
    /// <summary>
    /// Used for both edges of a corner, so the four hands keep the same distance from the
    /// rectangle.
    /// </summary>
    private const float Reach = -90;

    private SceneObject groupTopRight = null!;
    private SceneObject groupTopLeft = null!;
    private SceneObject groupBotRight = null!;
    private SceneObject groupBotLeft = null!;

    /// <summary>
    /// The two pairs let TutorialManager give the upper and the lower hands different sprites.
    /// </summary>
    internal Image[] UpperImages => [groupTopLeft.Get<Image>()!, groupTopRight.Get<Image>()!];
    internal Image[] LowerImages => [groupBotLeft.Get<Image>()!, groupBotRight.Get<Image>()!];

    internal static TutorialHand Build()
    {
        var hand = new TutorialHand();
        Ui.Box("Hand").With([
            hand,
            hand.groupTopRight = Ui.Picture("hand").Angle(-45).Top(Reach).Right(Reach).Owner,
            hand.groupTopLeft = Ui.Picture("hand").Angle(45).Top(Reach).Left(Reach).Owner,
            hand.groupBotRight = Ui.Picture("hand").Angle(-135).Bottom(Reach).Right(Reach).Owner,
            hand.groupBotLeft = Ui.Picture("hand").Angle(135).Bottom(Reach).Left(Reach).Owner,
        ]);
        return hand;
    }

    /// <summary>A side shows none.</summary>
    public void Show(ETutorialDirection direction)
    {
        // At most one comparison holds, so the former hand goes off; None switches off all four.
        groupTopRight.SetActive(direction == ETutorialDirection.TopRight);
        groupTopLeft.SetActive(direction == ETutorialDirection.TopLeft);
        groupBotRight.SetActive(direction == ETutorialDirection.BotRight);
        groupBotLeft.SetActive(direction == ETutorialDirection.BotLeft);
    }
}
