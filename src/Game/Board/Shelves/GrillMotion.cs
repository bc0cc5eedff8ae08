using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>
/// How a grill moves by itself: it rises at the start of a level and closes its lid when it is empty. It sits on all that
/// shows, so that the shelf's own place is left to those who travel or fall.
/// </summary>
public sealed class GrillMotion : Component
{
    private const float RiseTime = .35f, FirstWait = .3f, WaveStep = .02f, LongestWave = .55f, DropTime = .18f, DropHeight = 1.4f;
    private const float ThrowTime = .5f, ThrowHeight = 3, HalfBoard = 9;
    private static readonly Vector3 s_coals = new(0, -1, 0);

    public required SpriteRenderer Lid { get; init; }

    /// <summary>The grills of a board rise one after the other, from the upper left on.</summary>
    public void Rise(Vector3 place)
    {
        Transform.LocalScale = Vector3.Zero;
        Transform.TweenScale(1, RiseTime).SetEase(Ease.OutBack).SetDelay(FirstWait + WaveOf(place.X * .3f - place.Y));
    }

    /// <summary>The last item has gone: the lid falls and smoke creeps out from under it.</summary>
    public void Close()
    {
        Tween.KillAll(Owner, complete: true); // it may still rise
        var lid = Lid.Transform;
        Lid.Owner.SetActive(true);
        Lid.Color = Color.White.WithAlpha(0);
        lid.SetLocal(new(0, DropHeight, 0), Quaternion.Identity, Vector3.One);
        Sequence.Create()
            .Append(lid.TweenLocalMoveY(0, DropTime).SetEase(Ease.InQuad))
            .Join(Lid.TweenFade(1, DropTime / 2))
            .AppendCallback(Smoke)
            .Append(Transform.DOBouncyScale(.35f, .07f))
            .SetTarget(Owner);
    }

    /// <summary>The fires blaze up once more, from the lowest on, and throw off their lids.</summary>
    public void Celebrate(Vector3 place, GrillFire fire)
    {
        var lid = Lid.Transform;
        Sequence.Create()
            .AppendCallback(Blaze)
            .Append(lid.TweenLocalMoveY(ThrowHeight, ThrowTime).SetEase(Ease.OutCubic))
            .Join(lid.TweenSpin(place.X > 0 ? -35 : 35, ThrowTime))
            .Join(Lid.TweenFade(0, ThrowTime).SetEase(Ease.InCubic))
            .Insert(0, Transform.DOBouncyScale(.4f, .1f))
            .SetDelay(WaveOf(MathF.Abs(place.X) * .3f + place.Y)).SetTarget(Owner);

        void Blaze()
        {
            fire.Burn();
            fire.Flare();
            BoardEffects.Play(BoardEffects.Flames, Transform.ToWorld(s_coals));
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle, limitNumber: 1);
        }
    }

    /// <summary>Seconds by which a grill is behind the first one, that far from the board's middle.</summary>
    private static float WaveOf(float distance) => Math.Clamp((distance + HalfBoard) * WaveStep, 0, LongestWave);

    private void Smoke() => BoardEffects.Play(BoardEffects.Smoke, Transform.ToWorld(new(0, .8f, 0)));

    public void Reset()
    {
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Lid.Owner.SetActive(false);
    }
}
