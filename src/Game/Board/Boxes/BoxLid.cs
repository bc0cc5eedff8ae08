namespace Runtime.Gameplay;

/// <summary>The flap that stands open behind a box and the lid that falls onto it.</summary>
public sealed class BoxLid : Component
{
    private const float FoldTime = .12f, DropTime = .18f, DropHeight = 4;

    /// <summary>The open flap; it folds down to its lower edge.</summary>
    public required Transform Flap { get; init; }
    public required SpriteRenderer Cover { get; init; }

    public void Open()
    {
        Tween.KillAll(Flap.Owner);
        Tween.KillAll(Cover.Owner);
        Flap.Owner.SetActive(true);
        Flap.LocalScale = Vector3.One;
        Cover.Owner.SetActive(false);
    }

    /// <summary>Ends in the moment in which the lid hits.</summary>
    public async Task Close(CancellationToken token)
    {
        Cover.Owner.SetActive(true);
        Cover.Color = Color.White.WithAlpha(0);
        Cover.Transform.LocalPosition = new(0, DropHeight, 0);
        await Sequence.Create()
            .Append(Flap.TweenScale(new Vector3(1, 0, 1), FoldTime).SetEase(Ease.InQuad))
            .Join(Cover.TweenFade(1, FoldTime))
            .Append(Cover.Transform.TweenLocalMoveY(0, DropTime).SetEase(Ease.InQuad))
            .Wait(token);
        Flap.Owner.SetActive(false);
    }
}
