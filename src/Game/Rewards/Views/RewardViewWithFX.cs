namespace LiveOps.UI;

/// <summary>A reward that flies: it leaves a trail while it moves, and stands in an aura once it has landed.</summary>
public sealed class RewardViewWithFX : RewardView, ITweenItem
{
    private const float AuraShare = 1.85f;

    private static readonly ParticleStyle s_trail = Effects.Sparks with
    {
        Loops = true,
        Bursts = [],
        Rate = 45,
        Speed = (20, 160),
        Spread = 360,
        Size = (.4f, .8f),
    };

    private SceneObject? m_fxTrail;
    private SceneObject? m_fxAura;
    private SceneObject m_body = null!;

    /// <param name="side">Of the icon.</param>
    /// <param name="effects">False for small views, which have no room for trail and aura.</param>
    public static new RewardViewWithFX Build(float side = 216, bool effects = true)
    {
        var view = new RewardViewWithFX();
        if (effects)
        {
            view.m_fxTrail = Ui.Box(new UiParticles(s_trail) { StaysBehind = true }, 1, 1).Named("Trail").Owner.Off();
            view.m_fxAura = Theme.Aura(side * AuraShare).Follows(0).Owner.Off();
        }
        view.m_body = Ui.Box("Body", side, side).With([view.m_fxAura, view.BuildFace(side, durationTag: false)]);
        Ui.Box("Reward", side, side).With([view, view.m_fxTrail, view.m_body]);
        return view;
    }

    /// <summary>Draws the reward smaller or larger. The view's own scale belongs to whatever moves it.</summary>
    /// <param name="zoom">1 is the size that it was built with.</param>
    /// <param name="isCrowded">The aura stays close to the icon, so that it does not pale a neighbour's amount.</param>
    public void SetZoom(float zoom, bool isCrowded = false)
    {
        m_body.Scale(zoom);
        var aura = m_body.Rect.Width * (isCrowded ? 1.45f : AuraShare);
        m_fxAura?.Size(aura, aura);
    }

    public override void Init(RewardConfig pReward)
    {
        base.Init(pReward);
        ShowEffects(trail: false, aura: false);
    }

    void ITweenItem.OnStart() => ShowEffects(trail: true, aura: false);
    public void OnFinish() => ShowEffects(trail: false, aura: true);

    /// <summary>A view with a trail keeps its size while its container is scaled.</summary>
    protected override void OnFrame()
    {
        if (m_fxTrail != null && Transform.Parent?.LocalScale is { X: not 0, Y: not 0 } scale && !Tween.IsTweening(Owner))
            Transform.LocalScale = new(1 / scale.X, 1 / scale.Y, 1);
    }

    private void ShowEffects(bool trail, bool aura)
    {
        m_fxTrail?.SetActive(trail);
        m_fxAura?.SetActive(aura);
    }
}
