namespace Runtime.Gameplay;

/// <summary>What keeps a shelf closed.</summary>
[Flags]
public enum eShelfMechanicType : byte
{
    None = 0,
    /// <summary>Opens after some picked items, or for a video.</summary>
    ChainLock = 1,
    /// <summary>Opens when a box of its colour closes.</summary>
    RequiredDirari = 2,
}
