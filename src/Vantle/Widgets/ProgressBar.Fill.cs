namespace Vantle.UI;

// How a share is drawn: by the fill amount of an image or by its size, with a marker at its end.
public partial class ProgressBar
{
    /// <summary>The side that a fill grows from.</summary>
    public enum FillDirection { Left, Right, Top, Bottom }

    private float mWidthOffset, mHeightOffset;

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
