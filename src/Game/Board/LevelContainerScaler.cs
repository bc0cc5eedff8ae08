namespace Runtime;

/// <summary>Makes the board larger on tall screens, where it has more room.</summary>
public sealed class LevelContainerScaler : Component
{
    private static readonly float s_wide = 16 / 9f, s_tall = 13 / 6f;
    private float _minScale, _maxScale;
    private int m_scaleOffset;
    private Vector2 _lastScreen;

    public static LevelContainerScaler? Instance { get; private set; }

    public required Transform LevelContainer { get; init; }

    /// <summary>Steps of a twentieth that developers can add.</summary>
    public int SetScaleOffset
    {
        get => m_scaleOffset;
        set
        {
            m_scaleOffset = value;
            AdjustScale();
        }
    }

    protected override void OnCreated()
    {
        if (Instance.IsAlive()) Owner.Destroy();
        else Instance = this;
    }

    /// <summary>The scales at 16:9 and at 13:6; between them it grows evenly.</summary>
    public void Init(float minScale, float maxScale)
    {
        (_minScale, _maxScale) = (minScale, maxScale);
        AdjustScale();
    }

    protected override void OnFrame()
    {
        if (_maxScale > 0 && _lastScreen != Screen.Size) AdjustScale();
    }

    private void AdjustScale()
    {
        _lastScreen = Screen.Size;
        var scale = GetScaleForAspectRatio(_lastScreen.Y / _lastScreen.X) + m_scaleOffset / 20f;
        LevelContainer.LocalScale = new(scale, scale, 1);
    }

    public float GetScaleForAspectRatio(float aspectRatio) =>
        float.Lerp(_minScale, _maxScale, Math.Clamp((aspectRatio - s_wide) / (s_tall - s_wide), 0, 1));
}
