using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>
/// How a grill moves by itself: it rises at the start of a level, and closes when it is empty. It sits on the
/// object that holds all pictures, so the shelf's own transform stays free for travelling and falling.
/// </summary>
public sealed class GrillMotion : Component
{
    private const float RiseTime = .35f, FirstWait = .3f, WaveStep = .02f, LongestWave = .55f, DropTime = .25f, DropHeight = .92f;
    private const float ThrowTime = .5f, ThrowHeight = 3, HalfBoard = 9;
    private const float SquashTime = .12f, BackTime = .2f;
    private static readonly Vector3 s_coals = new(0, -1, 0), s_corner = new(4, -2, 0), s_squashed = new(1.03f, .94f, 1);

    /// <summary>Null for a narrow grill, which stays open.</summary>
    public required SpriteRenderer? Lid { get; init; }
    /// <summary>What bursts out of the coals when the level is won.</summary>
    public required BoardEffect Blaze { get; init; }

    /// <summary>The grills of a board rise one after the other, from the upper left on. Each lights up the wall when it stands.</summary>
    public void Rise(Vector3 place, GrillFire? fire)
    {
        fire?.LightsWall = false;
        Transform.LocalScale = Vector3.Zero;
        Transform.TweenScale(1, RiseTime).SetEase(Ease.OutBack).SetDelay(FirstWait + WaveOf(place.X * .3f - place.Y))
            .OnComplete(() => fire?.LightsWall = true);
    }

    /// <summary>The last item has gone: the lid falls, and smoke creeps out from under it.</summary>
    public void Close()
    {
        if (Lid == null) return;
        Tween.KillAll(Owner, complete: true); // it may still rise
        Lid.Owner.SetActive(true);
        Lid.Color = Color.White.WithAlpha(0);
        Lid.Transform.SetLocal(new(0, DropHeight, 0), Quaternion.Identity, Vector3.One);
        Sequence.Create()
            .Append(Lid.Transform.TweenLocalMoveY(0, DropTime).SetEase(Ease.OutBounce))
            .Join(Lid.TweenFade(1, DropTime / 4))
            .AppendCallback(Smoke)
            .SetTarget(Owner);
    }

    /// <summary>A falling grill hits the one below it.</summary>
    public void Land()
    {
        Tween.KillAll(Owner, complete: true);
        Sequence.Create()
            .Append(Transform.TweenScale(s_squashed, SquashTime).SetEase(Ease.OutQuad))
            .Append(Transform.TweenScale(1, BackTime).SetEase(Ease.OutBack))
            .SetTarget(Owner);
        BoardEffects.Play(BoardEffects.Thud, Transform.ToWorld(s_corner));
        BoardEffects.Play(BoardEffects.Thud, Transform.ToWorld(s_corner with { X = -s_corner.X }));
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_shelf_land, limitNumber: 1);
    }

    /// <summary>The fires blaze up once more, from the lowest on, and throw off their lids.</summary>
    /// <param name="place">From the middle of the lowest row.</param>
    /// <param name="fire">The grill's own, if it has one.</param>
    public void Celebrate(Vector3 place, GrillFire? fire)
    {
        Tween.KillAll(Owner, complete: true); // the lid may still fall
        var party = Sequence.Create().AppendCallback(BlazeUp).Append(Transform.DOBouncyScale(.4f, .1f));
        if (Lid != null)
            party.Join(Lid.Transform.TweenLocalMoveY(ThrowHeight, ThrowTime).SetEase(Ease.OutCubic))
                .Join(Lid.Transform.TweenSpin(place.X > 0 ? -35 : 35, ThrowTime))
                .Join(Lid.TweenFade(0, ThrowTime).SetEase(Ease.InCubic));
        party.SetDelay(WaveOf(MathF.Abs(place.X) * .3f + place.Y - HalfBoard)).SetTarget(Owner);

        void BlazeUp()
        {
            if (fire == null) return;
            fire.Burn();
            fire.Flare();
            BoardEffects.Play(Blaze, Transform.ToWorld(s_coals));
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle, limitNumber: 1);
        }
    }

    public void Reset()
    {
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Lid?.Owner.SetActive(false);
    }

    /// <summary>Seconds by which a grill is behind the first one, that far from the board's middle.</summary>
    private static float WaveOf(float distance) => Math.Clamp((distance + HalfBoard) * WaveStep, 0, LongestWave);

    private void Smoke() => BoardEffects.Play(BoardEffects.Smoke, Transform.ToWorld(new(0, .8f, 0)));
}
