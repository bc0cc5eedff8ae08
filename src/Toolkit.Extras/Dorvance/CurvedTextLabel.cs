using System.Collections;

namespace Dorvance.Common.UI;

/// <summary>Bends the label on its object along a curve. It takes over changes of the curve for a second after it is enabled.</summary>
public sealed class CurvedTextLabel : Component
{
    private const int Refreshes = 10;
    private const float RefreshInterval = .1f;

    /// <summary>The height over the text's width, from 0 to 1.</summary>
    public Curve VertexCurve = new(new(0, 0), new(.5f, 1), new(1, 0));
    public float CurveScale = 15;

    private Label m_TextComponent = null!;

    public void UpdateText() => m_TextComponent.Bend = new(VertexCurve, CurveScale);

    protected override void OnCreated() => m_TextComponent = Get<Label>()!;
    protected override void OnEnabled() => StartRoutine(Refresh());

    private IEnumerator Refresh()
    {
        for (var i = 0; i < Refreshes; i++)
        {
            UpdateText();
            yield return Pause.Seconds(RefreshInterval);
        }
    }
}
