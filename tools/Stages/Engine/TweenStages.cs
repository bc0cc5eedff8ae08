/*
 * Runs looping tweens on pictures so that their motion can be judged by eye. Eases gives the same
 * slide to a row of lanes, Tricks chains tweens of several kinds into one sequence, and Belt moves
 * dishes along a path from a single shared number. Show puts the root object on a plain backdrop,
 * and the tweens are built after it.
 */
namespace Stages;

/// <summary>The ways in which code moves things.</summary>
[Stages]
public static class TweenStages
{
    /// <summary>A race of foods, each with an ease of its own.</summary>
    public static Stage Eases => new(() =>
    {
        (Ease Ease, string Food)[] lanes =
        [
            (Ease.Linear, "food-01-prawn"), (Ease.InQuad, "food-02-corn"), (Ease.OutQuad, "food-03-octopus"),
            (Ease.InOutCubic, "food-04-pepper"),
            (Ease.InBack, "food-05-mushroom"), (Ease.OutBack, "food-07-fish"), (Ease.OutElastic, "food-13-crab"),
            (Ease.OutBounce, "food-16-strawberry"),
        ];
        var track = Show(Ui.Column("Lanes", spacing: 70));
        foreach (var (ease, food) in lanes)
        {
            var runner = Ui.Picture(food, 140).At(-300, 0);
            track.Add(Ui.Box("Lane", 900, 130).With([new Image("board-tray"), Ui.Text(ease.ToString(), 40).Top(-48), runner]));
            // One round takes 1.2 seconds of sliding and .6 of rest. The lanes differ only in
            // their ease, so they all start again together after 1.8 seconds.
            Sequence.Create().Append(runner.Rect.TweenAnchoredX(260, 1.2f).SetEase(ease)).AppendInterval(.6f).SetLoops(-1);
        }
    });

    /// <summary>Jump, punch, shake and spin, one after the other in a sequence.</summary>
    public static Stage Tricks => new(() =>
    {
        var food = Ui.Picture("food-02-corn", 220).At(-300, -300);
        var box = Ui.Picture("box-amber-closed", 420).At(200, 100);
        var coin = Ui.Picture("icon-coin", 200).At(200, 520);
        Show(Ui.Box("Tricks", 1000, 1400).With([box, coin, food]));
        // Food and box have the same parent, so the box's local position can serve as the target
        // of the jump. Join starts a tween beside the one appended before it: the box is squeezed
        // while the food shrinks into it, and the coin spins while the box shakes.
        Sequence.Create()
            .Append(food.Transform.TweenLocalJump(box.Transform.LocalPosition, 420, 1, .7f))
            .Append(food.Transform.TweenScale(0, .15f))
            .Join(box.Transform.TweenPunchScale(new(.2f, -.2f, 0), .4f))
            .Append(box.Transform.TweenShakeAngle(12, .5f))
            .Join(coin.Transform.TweenSpin(360, .5f))
            .AppendInterval(.5f)
            .SetLoops(-1);
    })
    { LookAfter = .3f };

    /// <summary>Dishes ride around a closed path at one speed.</summary>
    public static Stage Belt => new(() =>
    {
        const int Dishes = 10;
        var path = ClosedPath.RoundedBox(new(760, 420), 200);
        var belt = Show(Ui.Box("Belt", 960, 620).With([new Image("board-tray")]));
        // Select is lazy, so ToList is what really adds the dishes to the belt, once each, and
        // gives the list that the tween indexes on each update.
        var foods = Enumerable.Range(0, Dishes).Select(i => belt.Add(Ui.Box("Dish", 160, 160)
            .With([new Image("box-hole"), Ui.Picture(i % 2 == 0 ? "food-14-roll" : "food-12-riceball", 120)]))).ToList();
        Tween.Share(12, share =>
        {
            // Each dish keeps a tenth of the path between itself and the next. The sum runs past
            // 1: with share .75, dish 5 asks for 1.25, a quarter into the next lap, so PointAt
            // must wrap. Without the cast to float, the division would give 0 for each dish and
            // pile them up.
            for (var i = 0; i < Dishes; i++) foods[i].Rect.AnchoredPosition = path.PointAt(share + i / (float)Dishes);
        }).SetEase(Ease.Linear).SetLoops(-1).SetTarget(belt);
    });

    private static SceneObject Show(SceneObject thing)
    {
        Backdrop.Plain(thing);
        return thing;
    }
}
