namespace Vantle.UI;

public sealed partial class MirrorFlipImage
{
    /// <summary>Squeezes one axis of a picture into half its length. Borders keep their width, and the middle gives way.</summary>
    private readonly record struct AxisMap
    {
        // The first, second, second-to-last and last edge.
        private readonly float m_x0, m_x1, m_x2, m_x3;
        /// <summary>The length that is left for the middle.</summary>
        private readonly float m_centerNew;
        private readonly bool m_hasBorder;

        /// <param name="edges">Distinct and ascending.</param>
        public AxisMap(List<float> edges, float budget)
        {
            m_x0 = edges.Count > 0 ? edges[0] : 0;
            m_hasBorder = edges.Count >= 4;
            if (!m_hasBorder) return;
            m_x1 = edges[1];
            m_x2 = edges[^2];
            m_x3 = edges[^1];
            m_centerNew = MathF.Max(0, budget - (m_x1 - m_x0) - (m_x3 - m_x2));
        }

        public float Map(float x)
        {
            if (!m_hasBorder) return m_x0 + (x - m_x0) / 2;
            if (x <= m_x1) return x;
            if (x >= m_x2) return x - m_x2 + m_x1 + m_centerNew;
            return m_x1 + (x - m_x1) / (m_x2 - m_x1) * m_centerNew;
        }
    }
}
