namespace Runtime;

/// <summary>Scales the board by the window's shape. <see cref="BoardFit"/> divides it out: only what developers add shows.</summary>
public sealed class LevelContainerScaler : OnlyOne<LevelContainerScaler>
{
    private (ScaleBreakpoint Wide, ScaleBreakpoint Tall) m_scaleBreakpoints;
    private Vector2 m_lastScreenSize;
    private bool m_isInitialized;

    public static LevelContainerScaler? Instance => Current;

    public required Transform LevelContainer { get; init; }

    /// <summary>The scale that suits the window, without what developers add.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Steps of a twentieth that developers can add.</summary>
    public int SetScaleOffset
    {
        get;
        set
        {
            field = value;
            AdjustScale();
        }
    }

    /// <summary>The scales at 16:9 and at 13:6; between them it grows evenly.</summary>
    public void Init(float minScale, float maxScale)
    {
        m_isInitialized = true;
        m_scaleBreakpoints = (new(16 / 9f, minScale), new(13 / 6f, maxScale));
        AdjustScale();
    }

    protected override void OnFrame()
    {
        if (m_lastScreenSize != Screen.Size) AdjustScale();
    }

    private void AdjustScale()
    {
        if (!m_isInitialized) return;
        m_lastScreenSize = Screen.Size;
        Scale = GetScaleForAspectRatio(m_lastScreenSize.Y / m_lastScreenSize.X);
        var scale = Scale + SetScaleOffset / 20f;
        LevelContainer.LocalScale = new(scale, scale, 1);
    }

    public float GetScaleForAspectRatio(float aspectRatio)
    {
        var (wide, tall) = m_scaleBreakpoints;
        return float.Lerp(wide.Scale, tall.Scale,
            Math.Clamp((aspectRatio - wide.AspectRatio) / (tall.AspectRatio - wide.AspectRatio), 0, 1));
    }
}

/// <summary>The board's scale in a window that is so many times as high as wide.</summary>
public readonly record struct ScaleBreakpoint(float AspectRatio, float Scale);
