using System.Collections;

namespace LiveOps.UI;

/// <summary>
/// A feature's rules: pictures with a line each, which pop in one after another. A tap anywhere closes it once all are there.
/// </summary>
public partial class PopupIntroduction : PanelController
{
    private const float Gap = .25f, GroundSeconds = 1, GroundAlpha = 155 / 255f;

    /// <summary>In the order in which they appear.</summary>
    protected SceneObject[] m_introductions { get; set; } = [];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_ground.TweenFade(GroundAlpha, GroundSeconds).SetUnscaled();
        StartRoutine(IEIntroduction());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var part in m_introductions) Tween.KillAll(part, complete: true);
        Tween.KillAll(m_ground);
        m_ground.SetAlpha(0);
    }

    protected virtual IEnumerator IEIntroduction()
    {
        Lock(true);
        foreach (var part in m_introductions) part.SetActive(false);
        foreach (var part in m_introductions)
        {
            PopIn(part);
            yield return Pause.UnscaledSeconds(Gap);
        }
        Lock(false);
    }

    /// <summary>A mirrored picture stays mirrored.</summary>
    private static void PopIn(SceneObject part)
    {
        var transform = part.Transform;
        var full = new Vector3(transform.LocalScale.X < 0 ? -1 : 1, transform.LocalScale.Y < 0 ? -1 : 1, 1);
        transform.SwellIn(full).SetUnscaled();
        part.SetActive(true);
    }
}
