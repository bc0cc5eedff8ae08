/*
 * Plays the flight of the chosen bottles from the tray into the pot. PlayAnimCollectBottles places
 * two rows of invisible goals, one for the hover and one for the pouring, then starts a FlyToPot
 * for each bottle a tenth of a second apart. Cook runs beside them and waits for _isPouring, which
 * the first bottle to pour sets, before the hearth begins to cook. The flights are not awaited, so
 * a fixed wait decides when the bottles are freed. The token of the current showing ends these
 * tasks.
 */
using Anim = Orlexia.MagicCauldron.UIMagicCauldronElixir.EMagicCauldronElixir;

namespace Orlexia.MagicCauldron;

public sealed partial class MagicCauldronPopup
{
    private const float middleDuration = .45f;
    private const float endDuration = .4f;
    private const float waitFloating = 14;
    private const float PouringDistance = 100;

    private static readonly Curve middleCurve = Curve.EaseInOut;
    private static readonly Curve endCurve = Curve.EaseInOut;
    /// <summary>Seconds that a bottle hovers: x in the middle of the arc, y at its ends.</summary>
    private static readonly Vector2 waitDuration = new(.25f, .4f);

    private bool _isPouring;

    /// <summary>The bottles leave their slots, hover in an arc, and pour themselves into the pot.</summary>
    public async Task PlayAnimCollectBottles(IReadOnlyList<int> result)
    {
        var token = ShowingToken;
        // Cleared on each run, or the second brew would start cooking before a bottle has poured.
        _isPouring = false;
        middleRewardPoint.Free();
        endRewardPoint.Free();
        foreach (var (slot, color) in result.Index())
        {
            // The position in result is the slot and the value is the index of the bottle, so a
            // value must not occur twice: one bottle cannot fly from two slots.
            var bottle = elixirList[color];
            selectingTray.SetElixirToTray(slot, bottle);
            bottle.ReadyToMove();
            bottle.LinkTray(null);
            bottle.PlayAnim(Anim.Idle, isLoop: true);
            // Distance from the centre of the row, in slots. Four bottles give -1.5, -.5, .5 and
            // 1.5; the outer ones hover at x 217.5 to either side and 31.5 lower, as the square
            // bends the row into an arc.
            var fromMiddle = slot - (result.Count - 1) / 2f;
            middleRewardPoint.ShowNext().At(fromMiddle * 145, -fromMiddle * fromMiddle * 14);
            endRewardPoint.ShowNext().At(fromMiddle * 40, -fromMiddle * fromMiddle * 5);
        }
        // Leaves a frame between placing the goals and reading their positions in FlyToPot.
        await Frames.Next(token);

        foreach (var (slot, color) in result.Index())
        {
            CauldronSounds.Host?.PlaySoundPop();
            FlyToPot(elixirList[color], slot, result.Count, token).Forget(Name);
            await Frames.Milliseconds(100, token);
        }
        // Not awaited, because hearth.Cook alone takes 4.5 seconds and outlasts the wait below.
        Cook(token).Forget(Name);
        // Comes to .45 + .4 + 3 = 3.85 seconds. Lengthening the hover or the pour in FlyToPot
        // calls for a longer wait here, since the bottles are freed right after it.
        await Frames.Milliseconds((int)MathF.Round((middleDuration + endDuration + 3) * 1000), token);
        elixirList.Free();
        hearth.IsPotMasked = false;
    }

    private static bool IsRightSideScreen(Transform thing) => WorldPoint.ToScreen(thing).X >= Screen.Width / 2f;

    private async Task FlyToPot(UIMagicCauldronElixir bottle, int slot, int count, CancellationToken token)
    {
        var body = bottle.Transform;
        var hoverPoint = body.Parent!.ToLocal(middleRewardPoint[slot].Transform.Position);
        var edge = Math.Clamp(MathF.Abs(slot - count * .5f) / (count * .5f), 0, 1);
        var hover = float.Lerp(waitDuration.X, waitDuration.Y, edge);
        await Sequence.Create()
            .Append(body.TweenLocalMove(hoverPoint, middleDuration).SetEase(middleCurve))
            .Join(body.TweenScale(1.2f, middleDuration).SetEase(middleCurve))
            .Append(body.TweenLocalMoveY(hoverPoint.Y + waitFloating, hover / 3).SetEase(Ease.InOutSine))
            .Append(body.TweenLocalMoveY(hoverPoint.Y - waitFloating, hover * 2 / 3).SetEase(Ease.InOutSine))
            .Wait(token);

        var isRight = IsRightSideScreen(body);
        var pouringPoint = body.Parent.ToLocal(endRewardPoint[slot].Transform.Position);
        // The bottle stops 100 to the outer side of its goal, on the half of the screen where it
        // hovers, and is flipped on the left half so that it faces the pot.
        pouringPoint.X += isRight ? PouringDistance : -PouringDistance;
        bottle.SetAnimFlip(!isRight);
        await Sequence.Create()
            .Append(body.TweenLocalMove(pouringPoint, endDuration).SetEase(endCurve))
            .Join(body.TweenScale(1, endDuration).SetEase(endCurve))
            .Wait(token);

        // The last bottle to set off turns the mask on before it sinks, and PlayAnimCollectBottles
        // turns it off once the bottles are freed.
        if (slot == count - 1) hearth.IsPotMasked = true;
        bottle.Pour(_Service.GetElixirColor(bottle.ID));
        _isPouring = true;
        await body.TweenScale(0, 1).SetDelay(1.75f).Wait(token);
    }

    private async Task Cook(CancellationToken token)
    {
        await Frames.Until(() => _isPouring, token);
        await hearth.Cook(token);
    }
}
