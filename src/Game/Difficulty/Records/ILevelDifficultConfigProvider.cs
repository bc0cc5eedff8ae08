namespace Runtime;

/// <summary>A level's curve: how hard the next box should be at each moment of the level.</summary>
public interface ILevelDifficultConfigProvider
{
    /// <summary>Least and most points of the next box, for the older algorithm. Progress is in percent.</summary>
    (int Min, int Max) GetCurrentConfigV1(float levelProgress);
    /// <summary>Points of the next box for each free hole of the tray, for the newer algorithm.</summary>
    float GetCurrentConfigV2(float levelProgress);
    BaseDifficultConfig GetCurrentConfigBase(float levelProgress);
}
