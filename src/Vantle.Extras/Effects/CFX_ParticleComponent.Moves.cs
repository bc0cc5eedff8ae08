using System.Collections;

namespace Vantle;

// Routines that fly the live particles of one system to a target, which may move meanwhile. The caller runs them.
public sealed partial class CFX_ParticleComponent
{
    private Particle[] mParticles = [];
    private Vector2[] mParticlesPos = [];

    /// <summary>The system whose particles are moved.</summary>
    public IParticles? mControllableParticle { get; set; }
    public Action? onFinishedMovement { get; set; }
    /// <summary>Called for each particle of a separate move, when it arrives.</summary>
    public Action? onFinishedMovementSeparately { get; set; }

    private IParticles Controlled => mControllableParticle ?? throw new InvalidOperationException($"{this} has no particles to move");

    /// <summary>All together, at an even speed.</summary>
    public IEnumerator IE_MoveEmits(Transform pDestination, float pDuration, float pDelay = 0)
    {
        yield return IECapture(pDelay);
        for (var timer = Time.Delta; timer < pDuration; timer += Time.Delta)
        {
            PlaceAll(pDestination, timer / pDuration);
            yield return null;
        }
        PlaceAll(pDestination, 1);
        onFinishedMovement?.Invoke();
    }

    /// <summary>All together, gathering speed.</summary>
    public IEnumerator IE_MoveEmitsEase(Transform pDestination, float pDuration, float pDelay = 0)
    {
        yield return IECapture(pDelay);
        var move = Tween.Share(pDuration, share => PlaceAll(pDestination, share)).SetEase(Ease.InCirc).SetTarget(Owner);
        yield return Pause.While(() => move.IsActive);
        onFinishedMovement?.Invoke();
    }

    /// <summary>One after another: all start within the duration, and each takes as long again.</summary>
    public IEnumerator IE_MoveEmitsSeparately(Transform pDestination, float pDuration, float pDelay = 0)
    {
        yield return IECapture(pDelay);
        var count = mParticles.Length;
        Tween? last = null;
        for (var i = 0; i < count; i++) last = MoveEmit(pDestination, pDuration, i).SetDelay(pDuration * i / count);
        yield return last == null ? Pause.Seconds(pDuration) : Pause.While(() => last.IsActive);
        onFinishedMovement?.Invoke();
    }

    /// <summary>Stops the live particles where they are. Running moves go on from there.</summary>
    public void StopMovement()
    {
        Capture();
        for (var i = 0; i < mParticles.Length; i++) mParticles[i].Velocity = Vector2.Zero;
        Controlled.Cloud.SetParticles(mParticles);
    }

    private IEnumerator IECapture(float delay)
    {
        if (delay > 0) yield return Pause.Seconds(delay);
        Capture();
    }

    private void Capture()
    {
        mParticles = Controlled.Cloud.GetParticles();
        mParticlesPos = Array.ConvertAll(mParticles, static particle => particle.Position);
    }

    private Tween MoveEmit(Transform destination, float duration, int index) => Tween
        .Share(duration, share => Place(destination, share, index, index + 1))
        .SetEase(Ease.InCirc).SetTarget(Owner)
        .OnComplete(() =>
        {
            if (index < mParticles.Length) mParticles[index].Color = Color.Clear;
            Controlled.Cloud.SetParticles(mParticles);
            onFinishedMovementSeparately?.Invoke();
        });

    private void PlaceAll(Transform destination, float share) => Place(destination, share, 0, mParticles.Length);

    private void Place(Transform destination, float share, int from, int to)
    {
        var target = Controlled.ToCloud(destination.Position);
        for (var i = from; i < Math.Min(to, mParticles.Length); i++) mParticles[i].Position = Vector2.Lerp(mParticlesPos[i], target, share);
        Controlled.Cloud.SetParticles(mParticles);
    }
}
