namespace Vantle.UI;

public sealed partial class ScreenSafeArea
{
    private const float Tolerance = 1.01f;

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
