namespace Runtime.Utilities;

/// <summary>The axes along which a <see cref="MirrorImage"/> completes its borders.</summary>
public enum MirrorMode { Horizontal, Vertical, Both }
