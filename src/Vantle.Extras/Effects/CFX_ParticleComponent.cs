namespace Vantle;

/// <summary>An effect made of particle systems, which it plays, recolours and scales together.</summary>
public sealed partial class CFX_ParticleComponent : CFX_Component
{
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
}
