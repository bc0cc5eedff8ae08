namespace Pexa;

/// <summary>Facts about the build.</summary>
public static class Utility
{
    /// <summary>The desktop program uses the settings for Android.</summary>
    public static EPlatform Platform => EPlatform.Android;
}

/// <summary>The systems for which outside services issue their own tokens.</summary>
public enum EPlatform { Ios, Android, Windows }
