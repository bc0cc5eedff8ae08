namespace Vantle.UI;

/// <summary>A bar that shows a share, with the numbers behind it as "3/10", "30%" or the time that is left.</summary>
public class ProgressBar : Component, INeedsRect
{
    private float mValue = -1, mMax = -1, mFill;
    private int m_rank = -1;
    private float mWidthOffset, mHeightOffset;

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

    // How a share is drawn: by the fill amount of an image or by its size, with a marker at its end.

    /// <summary>The side that a fill grows from.</summary>
    public enum FillDirection { Left, Right, Top, Bottom }

    /// <summary>True resizes the fill image, whose pivot must lie on the side that it grows from.</summary>
    public bool fillByBarSize { get; set; }
    /// <summary>A filled image needs the matching fill origin.</summary>
    public FillDirection fillDirection { get; set; }
    /// <summary>Rides on the end of the fill; it is placed from the bar's middle.</summary>
    public UiRect? marker { get; set; }
    /// <summary>How much narrower than the background a bar that fills by size is.</summary>
    public float WidthOffset { get => mWidthOffset; set => mWidthOffset = value; }
    /// <summary>How much lower than the background a bar that fills by size is.</summary>
    public float HeightOffset { get => mHeightOffset; set => mHeightOffset = value; }

    private bool IsUpright => fillDirection is FillDirection.Top or FillDirection.Bottom;

    /// <summary>The size of a full bar that fills by size; zero without a background.</summary>
    public Vector2 BarSize() => imgBackground == null ? Vector2.Zero : imgBackground.Rect.Size - new Vector2(mWidthOffset, mHeightOffset);

    protected virtual void FillBar(float pValue)
    {
        if (imgProgressValue is not { } fill) return;
        if (fillByBarSize) fill.Rect.SizeDelta = AlongBar(fill.Rect.SizeDelta, BarSize() * pValue);
        else fill.FillAmount = pValue;
        UpdateMarker(pValue);
    }

    protected virtual void UpdateMarker(float pValue)
    {
        if (marker == null || imgProgressValue == null) return;
        var size = fillByBarSize ? BarSize() : imgProgressValue.Rect.Size;
        var fromMiddle = fillDirection is FillDirection.Right or FillDirection.Top ? .5f - pValue : pValue - .5f;
        marker.AnchoredPosition = AlongBar(marker.AnchoredPosition, size * fromMiddle);
    }

    /// <summary>Takes the wanted value along the bar and keeps the present one across it.</summary>
    private Vector2 AlongBar(Vector2 present, Vector2 wanted) => IsUpright ? present with { Y = wanted.Y } : present with { X = wanted.X };
}
