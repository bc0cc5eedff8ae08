namespace LiveOps.UI;

public sealed partial class TweenFXManager
{
    private const float BurstTime = 1;

    private readonly List<UiParticles> m_burstParticle =
        [Ui.Particles(Effects.Sparks with { Duration = .1f, Speed = (100, 460), Spread = 360, Size = (.25f, .6f) }).Off()];

    /// <summary>Lies behind the header, whose counters stay bright.</summary>
    public Image m_imgDarkBackground { get; } = BuildDarkness();

    /// <param name="coinView">Where coins land.</param>
    /// <param name="liveView">Where hearts land.</param>
    /// <param name="playButton">Where boosters and power-ups land.</param>
    /// <param name="mainTab">Takes them while the play button is out of sight.</param>
    public TweenFXManager(CurrencyView coinView, LiveView liveView, UiRect playButton, UiRect mainTab)
    {
        CoinModule = new(this, coinView);
        LiveModule = new(this, liveView);
        InventoryModule = new(this, playButton, mainTab);
        m_itemPools = new(Ui.Box("Flights", 1, 1).With(this, InventoryModule, m_burstParticle[0]));
        m_itemOnWayPoints.Add(TweenItemOnWayPoints.Build(Rect));
        Owner.Add(m_itemOnWayPoints[0]);
    }

    /// <summary>Something has landed on a counter or button, which swells and glitters. Does nothing without a target.</summary>
    /// <param name="pTarget">Where it landed.</param>
    /// <param name="sfxId">The sound; the first one of the list stands for silence.</param>
    public void ReachTarget(Transform? pTarget, SfxIDs.Sfx sfxId)
    {
        if (pTarget == null || pTarget.Owner.IsDestroyed) return;
        if (sfxId > 0) AudioPlayer.Instance.PlaySFX(sfxId);
        Punch(pTarget);
        PlayBurst(pTarget);
    }

    /// <summary>A veil: home still shows through it at its darkest.</summary>
    private static Image BuildDarkness()
    {
        var darkness = Ui.Block(PanelRoot.DimmerColor).Fill().Off();
        darkness.Owner.Add(new CanvasGroup { Alpha = .7f, BlocksPointer = false });
        return darkness;
    }

    private void PlayBurst(Transform at)
    {
        var burst = m_burstParticle.Obtain(Owner);
        burst.Transform.Position = at.Position;
        burst.SetActive(true);
        After(BurstTime, () => burst.SetActive(false));
    }

    /// <summary>Lets the target swell briefly. Its own animation pauses meanwhile.</summary>
    internal static void Punch(Transform target)
    {
        Tween.KillAll(target, complete: true);
        var motion = target.Owner.Components.FirstOrDefault(static c => c is Animator or IdlePulse && c.Enabled);
        motion?.Enabled = false;
        target.LocalScale = Vector3.One;
        target.TweenPunchScale(new(.1f), .4f).SetUnscaled().SetTag(target).OnComplete(() => motion?.Enabled = true);
    }

    /// <summary>Darkens the screen behind the flights for so many seconds, then lets the light come back.</summary>
    public void FadeInAndOutDimmerOverlay(float delay)
    {
        Tween.KillAll(m_imgDarkBackground);
        m_imgDarkBackground.SetActive(true);
        m_imgDarkBackground.SetAlpha(.99f);
        m_imgDarkBackground.TweenFade(0, 1).SetDelay(delay).SetUnscaled().OnComplete(() => m_imgDarkBackground.SetActive(false));
    }
}
