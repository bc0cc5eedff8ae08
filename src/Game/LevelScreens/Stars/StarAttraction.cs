using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>A star that flies to the centre of its parent.</summary>
public sealed class StarAttraction : Component, INeedsRect
{
    public required UiParticles vfx { get; init; }

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var sparks = new UiParticles(Effects.Sparks with { Duration = 1, Rate = 10, Bursts = [(0, 3)], Speed = (30, 160) });
        return Ui.Box(Constant.ADDRESSABLE_ID_STAR_ATTRACT_EFFECT, 84, 84)
            .With([new StarAttraction { vfx = sparks }, Ui.Box(sparks, 1, 1), Ui.Picture("icon-star", 84)]);
    }

    /// <summary>Pops up, waits so many seconds, and flies. It goes back to its pool also when it is cancelled.</summary>
    public async Task Play(float delay, CancellationToken token)
    {
        try
        {
            vfx.Play();
            Transform.LocalScale = Vector3.Zero;
            await Transform.TweenScale(1, .2f).SetEase(Ease.OutBack).Wait(token);
            if (delay > 0) await Frames.Seconds(delay, token);
            await Transform.TweenLocalMove(Vector3.Zero, 1).SetEase(Ease.InBack).Wait(token);
        }
        finally { BackToPool(); }
    }

    public void BackToPool() => PoolManager.Instance.Return(Owner);
}
