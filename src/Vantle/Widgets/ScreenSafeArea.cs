namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and clear of banners.</summary>
public sealed class ScreenSafeArea : Component, INeedsRect
{
    private const float Tolerance = 1.01f;

    private static readonly PerRun<List<ScreenSafeArea>> screenSafeAreas = new(() => []);
    private static readonly PerRun<Action?> offsetChanged = new();
    private static readonly PerRun<float> bottomOffset = new();
    private static readonly PerRun<float> topOffset = new();
    private static readonly PerRun<bool> isBannerShown = new();
    private static readonly PerRun<bool> keepsRoom = new();

    /// <summary>The rectangles whose anchors are fitted. Without any, the area's own rectangle fills the free space.</summary>
    public UiRect[]? safeRects { get; set; }
    /// <summary>Reaches the top of the screen, also under a banner.</summary>
    public bool fullTop { get; set; }
    /// <summary>Reaches the foot of the screen, or the banner there.</summary>
    public bool fullBottom { get; set; }

    /// <summary>Screen pixels that are kept free for a banner.</summary>
    public static float topBannerOffset => topOffset.Value;
    public static float bottomBannerOffset => bottomOffset.Value;

    /// <summary>Raised when the room for a banner was set, after all areas have been fitted.</summary>
    public static event Action? OnOffsetChanged
    {
        add => offsetChanged.Value += value;
        remove => offsetChanged.Value -= value;
    }

    /// <summary>Raised when the free area has changed, by a banner or by the window's size.</summary>
    public static event Action? Changed
    {
        add
        {
            Screen.Resized += value;
            OnOffsetChanged += value;
        }
        remove
        {
            Screen.Resized -= value;
            OnOffsetChanged -= value;
        }
    }

    /// <summary>The pixels that nothing covers.</summary>
    public static Area Free
    {
        get
        {
            var safe = Safe;
            return new(safe.X, safe.Y + bottomBannerOffset, safe.Width, safe.Height - bottomBannerOffset - topBannerOffset);
        }
    }

    /// <summary>Screen pixels that a banner at the foot of the screen covers.</summary>
    public static void SetBottomOffsetForBannerAd(float pBannerHeight, bool pPlaceInSafeArea = true)
    {
        isBannerShown.Value = pBannerHeight > 0;
        if (!isBannerShown.Value && keepsRoom.Value) return;
        bottomOffset.Value = RoomFor(pBannerHeight, pPlaceInSafeArea);
        RefitAll();
    }

    /// <summary>While true, a banner that is hidden leaves its space empty, so that nothing on the screen jumps.</summary>
    public static void KeepBannerRoom(bool keep)
    {
        keepsRoom.Value = keep;
        if (!isBannerShown.Value && bottomBannerOffset > 0) SetBottomOffsetForBannerAd(0);
    }

    /// <summary>Fits the rectangles now. An area does so by itself when it is enabled, and after every change.</summary>
    public void CheckSafeArea()
    {
        if (Owner.GetInParents<Canvas>() == null) return;
        var free = Free;
        var min = new Vector2(free.Min.X, fullBottom ? bottomBannerOffset : free.Min.Y) / Screen.Size;
        var max = new Vector2(free.Max.X, fullTop ? Screen.Height : free.Max.Y) / Screen.Size;
        foreach (var rect in safeRects is { Length: > 0 } ? safeRects : [Rect.Fill()])
        {
            rect.AnchorMin = min;
            rect.AnchorMax = max;
        }
    }

    protected override void OnEnabled()
    {
        screenSafeAreas.Value.Add(this);
        Screen.Resized += CheckSafeArea;
        CheckSafeArea();
    }

    protected override void OnDisabled()
    {
        screenSafeAreas.Value.Remove(this);
        Screen.Resized -= CheckSafeArea;
    }

    private static void RefitAll()
    {
        foreach (var area in screenSafeAreas.Value) area.CheckSafeArea();
        offsetChanged.Value?.Invoke();
    }

    /// <summary>The platform's safe area, or the whole screen if that area is more than 1 % too large.</summary>
    public static Area Safe => Screen.SafeArea.Max.X > Screen.Width * Tolerance || Screen.SafeArea.Max.Y > Screen.Height * Tolerance
        ? new(0, 0, Screen.Width, Screen.Height)
        : Screen.SafeArea;

    /// <summary>Screen pixels that a banner at the top of the screen covers.</summary>
    public static void SetTopOffsetForBannerAd(float pBannerHeight, bool pPlaceInSafeArea = true)
    {
        topOffset.Value = RoomFor(pBannerHeight, pPlaceInSafeArea);
        RefitAll();
    }

    /// <summary>Logs the sizes of the screen, the safe area and its margins.</summary>
    public void Log()
    {
        var safe = Screen.SafeArea;
        var top = (Screen.Size - safe.Max) * .5f;
        var bottom = Vector2.Zero - safe.Min * .5f;
        Engine.Log.Info($"Screen size: (width:{Screen.Width}, height:{Screen.Height})\nSafe area: {safe}"
            + $"\nOffset Top: (width:{top.X}, height:{top.Y})\nOffset Bottom: (width:{bottom.X}, height:{bottom.Y})");
    }

    /// <summary>A banner outside the safe area takes only the room that the unsafe margin does not give.</summary>
    private static float RoomFor(float bannerHeight, bool inSafeArea) =>
        inSafeArea ? bannerHeight : MathF.Max(0, bannerHeight - (Screen.Height - Screen.SafeArea.Height));
}
