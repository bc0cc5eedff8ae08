using System.Collections;

namespace Vantle;

/// <summary>An effect made of particle systems, which it plays, recolours and scales together.</summary>
public sealed class CFX_ParticleComponent : CFX_Component
{
    private Particle[] mParticles = [];
    private Vector2[] mParticlesPos = [];

    /// <summary>Found below the object when left empty.</summary>
    public IParticles[] mParticleSystems { get; set; } = [];
    /// <summary>The first system unless set.</summary>
    public IParticles? mMain { get; set; }
    /// <summary>The radius that the effect has at scale 1.</summary>
    public float m_radius { get; set; } = 1;
    /// <summary>Whether an emitting system loops.</summary>
    public bool isLoop { get; private set; }

    private IEnumerable<ParticleCloud> Clouds => mParticleSystems.OfType<IParticles>().Select(static system => system.Cloud);

    public IParticles[] GetParticleSystems() => mParticleSystems;

    public override void Play(bool p_pAutoDeactivate, float p_pCustomLifeTime = 0)
    {
        Initialize();
        Owner.SetActive(true);
        foreach (var cloud in Clouds)
        {
            cloud.Clear();
            cloud.Emits = true;
            cloud.Play();
        }
        base.Play(p_pAutoDeactivate, p_pCustomLifeTime);
    }

    public override void Stop()
    {
        Initialize();
        foreach (var cloud in Clouds)
        {
            cloud.Stop();
            cloud.Emits = false;
        }
    }

    public override void Clear()
    {
        Initialize();
        foreach (var cloud in Clouds) cloud.Clear();
    }

    public void Loop(bool pValue)
    {
        Initialize();
        isLoop = pValue;
        Restyle(style => style with { Loops = pValue });
    }

    /// <summary>All new particles get this colour. With <paramref name="pOverrideAlpha"/> each system keeps its own alpha.</summary>
    public void SetColor(Color pColor, bool pOverrideAlpha = true)
    {
        Initialize();
        Restyle(style => style with { ColorPick = ColorPick.OneOf, Colors = [pOverrideAlpha ? WithAlphaOf(style, 0, pColor) : pColor] });
    }

    /// <summary>
    /// Systems that blend two colours get both, plain ones the first, and gradients stay. Without
    /// <paramref name="pOverrideAlpha"/> each colour keeps the alpha of the one that it replaces.
    /// </summary>
    public void SetColors(Color pColor1, Color pColor2, bool pOverrideAlpha = true)
    {
        Initialize();
        Restyle(style =>
        {
            var lower = pOverrideAlpha ? pColor1 : WithAlphaOf(style, 0, pColor1);
            var upper = pOverrideAlpha ? pColor2 : WithAlphaOf(style, 1, pColor2);
            return style.ColorPick switch
            {
                ColorPick.OneOf => style with { Colors = [lower] },
                ColorPick.Between => style with { Colors = [lower, upper] },
                _ => style,
            };
        });
    }

    /// <summary>All systems take their start colours from a gradient of evenly spaced colours.</summary>
    public void SetGradient(Color[] pGradient) => Restyle(style => style with { ColorPick = ColorPick.Gradient, Colors = pGradient });

    /// <summary>Replaces the gradient of the systems that have one. Colours without an entry in the alphas keep their own.</summary>
    public void SetGradient(Color[] pColors, float[] pAlphas)
    {
        Initialize();
        Color[] keys = [.. pColors.Select((color, i) => i < pAlphas.Length ? color.WithAlpha(pAlphas[i]) : color)];
        Restyle(style => style.ColorPick == ColorPick.Gradient ? style with { Colors = keys } : style);
    }

    public void Scale(float pRadius) => Transform.LocalScale = new(pRadius / m_radius);

    /// <summary>Fits the effect to a collider; null leaves it as it is.</summary>
    public void Scale(BoxCollider? collider)
    {
        if (collider != null) Scale((collider.Size.X + collider.Size.Y) / 3);
    }

    protected override void Validate()
    {
        if (mParticleSystems.Length == 0) mParticleSystems = [.. Owner.GetAllInChildren<IParticles>(includeInactive: true)];
        if (renderers.Length == 0) renderers = [.. Owner.GetAllInChildren<Visual>(includeInactive: true)];
        mMain ??= Owner.GetInChildren<IParticles>(includeInactive: true);
        foreach (var system in mParticleSystems)
            if (system is null) Debug.LogError(Name);

        var emitting = Clouds.Where(static cloud => cloud.Emits).Select(static cloud => cloud.Style).ToArray();
        isLoop = emitting.Any(static style => style.Loops);
        if (emitting.Length > 0) lifeTime = emitting.Max(static style => MathF.Max(style.Life.Max, style.Duration));
    }

    private static Color WithAlphaOf(ParticleStyle style, int index, Color color) =>
        color.WithAlpha(style.Colors.Length == 0 ? 1 : style.Colors[Math.Min(index, style.Colors.Length - 1)].A);

    private void Restyle(Func<ParticleStyle, ParticleStyle> change)
    {
        foreach (var cloud in Clouds) cloud.Style = change(cloud.Style);
    }

    // Routines that fly the live particles of one system to a target, which may move meanwhile. The caller runs them.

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
