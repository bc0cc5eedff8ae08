namespace Runtime.Gameplay;

/// <summary>The flap that stands open behind a box and the lid that falls onto it.</summary>
public sealed class BoxLid : Component
{
    private const float FoldTime = .08f, DropTime = .14f, DropHeight = 2.9f, Backswing = .5f, ShineTime = .45f, ShineWay = 3.8f;

    /// <summary>The open flap; it folds down to its lower edge.</summary>
    public required Transform Flap { get; init; }
    public required SpriteRenderer Cover { get; init; }
    /// <summary>Light that runs over the closed box, and the shape that holds it.</summary>
    public required SpriteRenderer Light { get; init; }

    public void Open()
    {
        Tween.KillAll(Flap.Owner);
        Tween.KillAll(Cover.Owner);
        Tween.KillAll(Light.Owner);
        Flap.Owner.SetActive(true);
        Flap.LocalScale = Vector3.One;
        Cover.Owner.SetActive(false);
        Light.Owner.Parent!.SetActive(false);
    }

    /// <summary>Closes the lid. Completes at the moment it hits the box.</summary>
    public async Task CloseBox(CancellationToken token)
    {
        Cover.Owner.SetActive(true);
        Cover.Color = Color.White.WithAlpha(0);
        var cover = Cover.Transform;
        cover.LocalPosition = new(0, DropHeight - Backswing, 0);
        cover.LocalScale = new(.7f);
        await Sequence.Create()
            .Append(Flap.TweenScale(new Vector3(1, 0, 1), FoldTime).SetEase(Ease.InQuad))
            .Join(Cover.TweenFade(1, FoldTime / 2))
            .Join(cover.TweenLocalMoveY(DropHeight, FoldTime))
            .Join(cover.TweenScale(new Vector3(.94f, 1.06f, 1), FoldTime))
            .Append(cover.TweenLocalMoveY(0, DropTime).SetEase(Ease.InQuad))
            .Insert(FoldTime + DropTime * .7f, cover.TweenScale(1, DropTime * .3f))
            .SetTarget(cover.Owner).Wait(token);
        Flap.Owner.SetActive(false);
    }

    public void Shine()
    {
        BoardEffects.Play(BoardEffects.LidDust, Cover.Transform.Position);
        BoardEffects.Play(BoardEffects.Sparkle, Cover.Transform.Position);
        Light.Owner.Parent!.SetActive(true);
        Light.Transform.LocalPosition = new(-ShineWay, 0, 0);
        Light.Transform.TweenLocalMoveX(ShineWay, ShineTime).SetEase(Ease.InOutSine).SetDelay(.1f);
    }
}
