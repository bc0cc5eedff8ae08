using Runtime.Extensions;
using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Taps what it sees: an item that a box wants or, after a short search, just any. It looks neither behind the front row
/// nor at the tray, and has no patience for boxes that are on their way.
/// </summary>
public sealed class CarelessPlayer : PlayerHabit
{
    private const float Pace = .5f, Patience = 1.2f;

    public override GoodsItem? Choose(float pause)
    {
        if (pause < Pace) return null;
        if (Wanted is { Count: > 0 } wanted) return wanted.GetRandomFromList();
        return pause < Patience ? null : InFront.GetRandomFromList();
    }
}
