/*
 * Shows a reward's icon and amount for about three seconds, then shrinks and fades it. Init stores
 * what to show and leaves the start to Move, which runs at once on an active item and otherwise
 * from OnEnabled. Move sets a countdown that OnFrame runs down; at zero it calls Hide, which
 * deactivates the item and then invokes the callback given to Init.
 */
namespace LiveOps.UI;

/// <summary>One reward of a burst: it pops out, drifts a short way, stays for a few seconds and fades.</summary>
public sealed class TweenSimpleItem : Component, INeedsRect
{
    private const float m_timeOut = 3, m_duration = .5f, m_scaleUpDuration = .2f, m_scaleDownDuration = .4f;
    private const int m_distance = 100;

    private readonly Image m_imgIcon = Ui.Icon(84);
    private readonly Label m_txtValue = RewardParts.Amount(84);
    private readonly UiParticles m_particle = Ui.Particles(Effects.Sparks with { Speed = (60, 300), Spread = 360 });
    private readonly CanvasGroup m_group = new() { BlocksPointer = false };
    private Vector3 m_direction;
    /// <summary>
    /// False from Init until Move. It starts as true, so activating an item before its first Init
    /// moves nothing.
    /// </summary>
    private bool m_moved = true;
    /// <summary>
    /// Seconds left until Hide; at 0 or below no countdown runs.
    /// </summary>
    private float m_timeOutTemp;
    private Action? m_onHidden;

    /// <summary>The template.</summary>
    public static TweenSimpleItem Build()
    {
        var item = new TweenSimpleItem();
        Ui.Box("Burst item", 84, 84).Off().With([item, item.m_group, item.m_particle.Off(), item.m_imgIcon, item.m_txtValue]);
        return item;
    }

    /// <summary>Moves at once when the item is active, otherwise when it is activated.</summary>
    public void Init(Sprite? icon, string value, Vector2 direction, Vector3 startPosition, Action? pOnHidden)
    {
        Tween.KillAll(InstanceId, complete: true);
        m_moved = false;
        m_onHidden = pOnHidden;
        // Normalizing a zero vector would give NaN, so a tiny direction becomes zero. Others get
        // length 1, which makes the drift 100 local units long: (0, 5) becomes (0, 1) and moves
        // the item by (0, 100).
        m_direction = direction.Length() > 1e-5f ? new(Vector2.Normalize(direction), 0) : Vector3.Zero;
        Transform.Position = startPosition;
        m_imgIcon.Sprite = icon;
        m_imgIcon.Visible = icon != null;
        m_txtValue.Text = value;
        m_particle.SetActive(false);
        m_group.Alpha = 1;
        if (Owner.ActiveInHierarchy) Move();
    }

    /// <summary>An item without a direction stays where it is until its time is over.</summary>
    public void Move()
    {
        m_moved = true;
        m_timeOutTemp = m_timeOut;
        Transform.LocalScale = Vector3.One;
        if (m_direction == Vector3.Zero) return;
        m_particle.SetActive(true);
        Own(Transform.TweenScale(1, m_scaleUpDuration).From(Vector3.Zero));
        Own(Transform.TweenLocalMove(Transform.LocalPosition + m_direction * m_distance, m_duration));
    }

    public void Hide()
    {
        // Ends the countdown, so an early call to Hide is not followed by a second one from
        // OnFrame.
        m_timeOutTemp = 0;
        m_particle.Stop();
        Tween.KillAll(InstanceId, complete: true);
        Own(Transform.TweenScale(0, m_scaleDownDuration));
        Own(m_group.TweenAlpha(0, m_scaleDownDuration)).OnComplete(() =>
        {
            this.SetActive(false);
            m_onHidden?.Invoke();
        });
    }

    protected override void OnEnabled()
    {
        if (!m_moved) Move();
    }

    protected override void OnFrame()
    {
        if (m_timeOutTemp <= 0) return;
        m_timeOutTemp -= Time.Delta;
        if (m_timeOutTemp <= 0) Hide();
    }

    protected override void OnDisabled() => Tween.KillAll(InstanceId);

    /// <summary>
    /// The tag is what KillAll looks for in Init, Hide and OnDisabled; a tween started without it
    /// would escape them.
    /// </summary>
    private Tween Own(Tween tween) => tween.SetEase(Curve.EaseInOut).SetUnscaled().SetTag(InstanceId);
}
