/*
 * Shows a tappable copy of a target with an arrow bobbing beside it. Build creates the object
 * switched off, SetTargetRect fills and places it through the base class, and SetOnClick arms it
 * for one tap. Disabling it stops the arrow and lets the base destroy the copy.
 */
using Direction = Orlexia.Shared.TutorialData.TutorialArrowDirection;

namespace Orlexia.Shared;

/// <summary>A copy of something that the player should tap, with a bobbing arrow. It takes one tap and goes.</summary>
public sealed class UITutorialClickGroup : UITutorialCopy
{
    private const float arrowMove = 50;
    private const float arrowMoveDuration = 1;

    private KButton button = null!;
    private Image arrow = null!;
    private SceneObject clickHolder = null!;

    protected override SceneObject Holder => clickHolder;

    internal static UITutorialClickGroup Build(out Image arrow)
    {
        var group = new UITutorialClickGroup();
        arrow = group.arrow = Ui.Picture("pointer");
        var hole = Ui.Box("Hole", 1, 1).Off().With(group, group.clickHolder = BuildHolder(), arrow);
        // Press scaling is off because the button shares its object with the copy, whose scale
        // CopyTargetImage sets; the button would overwrite it.
        group.button = hole.Tappable(new KButton { scale = false });
        return group;
    }

    public void SetTargetRect(UiRect target, bool follow, Direction direction, Canvas? popupCanvas)
    {
        CopyTargetImage(target, follow, popupCanvas);
        // The old bobbing loops without end and would fight the new position.
        Tween.KillAll(arrow.Owner);
        arrow.SetActive(direction != Direction.None);
        if (direction == Direction.None) return;

        var (side, angle) = direction switch
        {
            Direction.Top => (Vector2.UnitY, 0),
            Direction.Bot => (-Vector2.UnitY, 180),
            Direction.Left => (-Vector2.UnitX, 90),
            _ => (Vector2.UnitX, 270),
        };
        // For Top, a target 200 high and an arrow 100 high give a rest of 150, so the arrow moves
        // between 200 and 150.
        var rest = (arrow.Rect.Height + target.Height) / 2;
        arrow.Angle(angle).Owner.SetAsLastSibling();
        arrow.Rect.AnchoredPosition = side * (rest + arrowMove);
        arrow.Rect.TweenAnchored(side * rest, arrowMoveDuration).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true);
    }

    public void SetOnClick(Action action)
    {
        button.RemoveOnClick();
        button.RegisterOnClick(() =>
        {
            // The action may set up the next step, which can use this hole again.
            button.RemoveOnClick();
            Owner.SetActive(false);
            action();
        });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tween.KillAll(arrow.Owner);
    }
}
