namespace Vantle.UI;

/// <summary>A bar that shows a share, with the numbers behind it as "3/10", "30%" or the time that is left.</summary>
public class ProgressBar : Component, INeedsRect
{
    private float m_value = -1, m_max = -1, m_fill;
    private int m_rank = -1;

    /// <summary>A filled image; its fill origin is the side the bar grows from.</summary>
    public Image? imgProgressValue { get; set; }
    public Label? txtValue { get; set; }
    public Label? txtRank { get; set; }
    /// <summary>Rides on the end of the fill, as a child of it.</summary>
    public UiRect? marker { get; set; }
    /// <summary>What the smallest and the largest fill look like; an empty one is always empty.</summary>
    public float minFillRatio { get; set; }
    public float maxFillRatio { get; set; } = 1;
    public bool isTimeCountdown { get; set; }
    public bool isPercent { get; set; }

    public virtual float FillAmount
    {
        get => m_fill;
        set
        {
            m_fill = Math.Clamp(value, 0, 1);
            var shown = m_fill == 0 ? 0 : float.Lerp(minFillRatio, maxFillRatio, m_fill);
            if (imgProgressValue != null) imgProgressValue.FillAmount = shown;
            MoveMarker(shown);
        }
    }

    public virtual float Value
    {
        get => m_value;
        set
        {
            if (m_value == value) return;
            m_value = value;
            Refresh();
        }
    }

    /// <summary>Below 0 the number is hidden.</summary>
    public virtual float Max
    {
        get => m_max;
        set
        {
            if (m_max == value) return;
            m_max = value;
            Refresh();
        }
    }

    /// <summary>Below 0 it is hidden.</summary>
    public int Rank
    {
        get => m_rank;
        set
        {
            m_rank = value;
            if (txtRank == null) return;
            txtRank.Text = value.ToString();
            txtRank.Enabled = value >= 0;
        }
    }

    public void Active(bool pValue) => Owner.SetActive(pValue);

    private void Refresh()
    {
        FillAmount = m_max > 0 ? m_value / m_max : 0;
        if (txtValue == null) return;
        txtValue.Enabled = m_max >= 0;
        txtValue.Text =
            isPercent ? $"{(m_max > 0 ? MathF.Round(m_value / m_max * 100) : 0)}%" :
            isTimeCountdown ? TimeHelper.FormatHhMmSs(Math.Max(0, m_max - m_value)) :
            $"{m_value}/{m_max}";
    }

    private void MoveMarker(float shown)
    {
        if (marker == null || imgProgressValue == null) return;
        var way = imgProgressValue.Rect.Size * (shown - .5f);
        marker.AnchoredPosition = imgProgressValue.FillOrigin switch
        {
            FillOrigin.Left => marker.AnchoredPosition with { X = way.X },
            FillOrigin.Right => marker.AnchoredPosition with { X = -way.X },
            FillOrigin.Up => marker.AnchoredPosition with { Y = -way.Y },
            _ => marker.AnchoredPosition with { Y = way.Y },
        };
    }
}
