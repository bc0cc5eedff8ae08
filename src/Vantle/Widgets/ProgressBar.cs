namespace Vantle.UI;

/// <summary>A bar that shows a share, with the numbers behind it as "3/10", "30%" or the time that is left.</summary>
public class ProgressBar : Component, INeedsRect
{
    private float mValue = -1, mMax = -1, mFill;
    private int m_rank = -1;

    /// <summary>A filled image; its fill origin is the side that the bar grows from. A sliced one keeps its round end.</summary>
    public Image? imgProgressValue { get; set; }
    public Label? txtValue { get; set; }
    public Label? txtRank { get; set; }
    /// <summary>Rides on the end of the fill; it is placed from the bar's middle.</summary>
    public UiRect? marker { get; set; }
    /// <summary>What the smallest and the largest fill look like; an empty one is always empty.</summary>
    public float minFillRatio { get; set; }
    public float maxFillRatio { get; set; } = 1;
    public bool isTimeCountdown { get; set; }
    public bool isPercent { get; set; }

    public virtual float FillAmount
    {
        get => mFill;
        set
        {
            mFill = Math.Clamp(value, 0, 1);
            FillBar(mFill == 0 ? 0 : float.Lerp(minFillRatio, maxFillRatio, mFill));
        }
    }

    /// <summary>Moves the fill only while there is a <see cref="Max"/>.</summary>
    public virtual float Value
    {
        get => mValue;
        set
        {
            if (mValue == value) return;
            mValue = value;
            if (mMax > 0) FillAmount = value / mMax;
            SetProgressDisplay();
        }
    }

    /// <summary>Below 0 the number is hidden.</summary>
    public virtual float Max
    {
        get => mMax;
        set
        {
            if (mMax == value) return;
            mMax = value;
            FillAmount = value > 0 ? mValue / value : 0;
            SetProgressDisplay();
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

    // A new image is filled completely, so the bar's own fill is applied here.
    protected override void OnCreated() => FillAmount = mFill;

    public void Active(bool pValue) => Owner.SetActive(pValue);

    private void SetProgressDisplay()
    {
        if (txtValue == null) return;
        txtValue.Enabled = mMax >= 0;
        if (!isPercent && !isTimeCountdown) txtValue.Text = $"{mValue}/{mMax}";
        else if (mMax > 0)
            txtValue.Text = isPercent ? $"{(int)MathF.Round(mValue / mMax * 100)}%" : TimeHelper.FormatHhMmSs(Math.Max(0, mMax - mValue));
    }

    private void FillBar(float share)
    {
        if (imgProgressValue is not { FillOrigin: var origin } fill) return;
        fill.FillAmount = share;
        if (marker == null) return;
        var end = fill.Rect.Size * (origin is FillOrigin.Right or FillOrigin.Up ? .5f - share : share - .5f);
        marker.AnchoredPosition = origin is FillOrigin.Up or FillOrigin.Down
            ? marker.AnchoredPosition with { Y = end.Y }
            : marker.AnchoredPosition with { X = end.X };
    }
}
