namespace Pexa;

/// <summary>The systems for which outside services issue their own tokens.</summary>
public enum EPlatform { Ios, Android, Windows }
