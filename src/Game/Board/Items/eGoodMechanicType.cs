namespace Runtime.Gameplay;

/// <summary>The covers that an item can wear.</summary>
[Flags]
public enum eGoodMechanicType { None = 0, Ice = 1, Foil = 2 }
