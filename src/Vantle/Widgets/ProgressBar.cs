namespace Vantle.UI;

/// <summary>A bar that shows a share, with the numbers behind it as "3/10", "30%" or the time that is left.</summary>
public partial class ProgressBar : Component, INeedsRect
{
    private float mValue = -1, mMax = -1, mFill;
    private int m_rank = -1;

    public Image? imgBackground { get; set; }
    /// <summary>A filled image, unless the bar fills by size. A sliced one keeps its round end.</summary>
    public Image? imgProgressValue { get; set; }
    public Label? txtValue { get; set; }
    public Label? txtRank { get; set; }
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
    public virtual int Rank
    {
        get => m_rank;
        set
        {
            if (m_rank != value)
            {
                m_rank = value;
                SetRankDisplay();
            }
            txtRank?.Enabled = value >= 0;
        }
    }

    // A new image is filled completely, so the bar's own fill is applied here.
    protected override void OnCreated() => FillAmount = mFill;

    /// <summary>Shows or hides the objects of the background, the fill and the texts.</summary>
    public virtual void Active(bool pValue)
    {
        foreach (var part in (Component?[])[imgBackground, imgProgressValue, txtValue, txtRank]) part?.Owner.SetActive(pValue);
    }

    protected virtual void SetRankDisplay() => txtRank?.Text = m_rank.ToString();

    protected virtual void SetProgressDisplay()
    {
        if (txtValue == null) return;
        txtValue.Enabled = mMax >= 0;
        if (!isPercent && !isTimeCountdown && mMax >= 0) txtValue.Text = $"{mValue}/{mMax}";
        else if (mMax > 0)
            txtValue.Text = isPercent ? $"{(int)MathF.Round(mValue / mMax * 100)}%" : TimeHelper.FormatHhMmSs(Math.Max(0, mMax - mValue));
    }
}
