namespace Vantle.UI;

// The pictures of the two states, and the size of their corners.
public partial class JustButton
{
    private Sprite? m_ownSprite;
    private bool m_isGrey;
    [NotCopied] private Sprite? m_perfectSprite;

    /// <summary>An inactive button turns grey with all that is on it, unless it swaps its picture.</summary>
    public bool greyscaleEffect { get; set; } = true;
    /// <summary>The button shows <see cref="imgOn"/> or <see cref="imgOff"/> by its state, and never turns grey.</summary>
    public bool imgOnOffSwap { get; set; }
    /// <summary>The picture while active; null brings back the one that the button had before it became inactive.</summary>
    public Sprite? imgOn { get; set; }
    /// <summary>The picture while inactive.</summary>
    public Sprite? imgOff { get; set; }
    /// <summary>The side by which a sliced picture's corners are sized.</summary>
    public PerfectRatio perfectRatio { get; set; } = PerfectRatio.Height;

    public Look imgMaterial
    {
        get => img?.Look ?? Look.Default;
        set => img?.Look = value;
    }

    public static Look GetGreyMat() => Look.Grayscale;

    /// <summary>Takes effect at the next <see cref="SetEnable"/>.</summary>
    public void EnableGrey(bool pValue) => greyscaleEffect = pValue;

    /// <summary>Takes effect at the next <c>SetEnable(true)</c>.</summary>
    public void SetActiveSprite(Sprite pSprite) => imgOn = pSprite;

    /// <summary>Gives a button that is smaller than its sliced picture smaller corners too, once for each picture.</summary>
    protected void CheckPerfectRatio()
    {
        if (perfectRatio == PerfectRatio.None) return;
        if (img?.Sprite is not { IsSliced: true } sprite || sprite == m_perfectSprite) return;
        m_perfectSprite = sprite;
        var axis = perfectRatio == PerfectRatio.Width ? 0 : 1;
        var length = Rect.Size[axis];
        img.PixelsPerUnitMultiplier = length > 0 ? MathF.Max(1, sprite.Size[axis] / length) : 1;
    }

    private void SwapPicture()
    {
        if (img is not { } image) return;
        if (image.Sprite != imgOff) m_ownSprite = image.Sprite;
        image.Sprite = m_active ? imgOn ?? m_ownSprite ?? imgOff : imgOff;
    }

    private void ShowGrey(bool grey)
    {
        if (m_active) imgMaterial = Look.Default;
        if (!grey && !m_isGrey) return; // parts that their owner has greyed stay so
        m_isGrey = grey;
        foreach (var graphic in Owner.GetAllInChildren<Graphic>(includeInactive: true))
            graphic.Look = grey ? GetGreyMat() : Look.Default;
    }
}
