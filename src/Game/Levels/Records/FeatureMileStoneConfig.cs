using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime._Asssets.Scripts.Config.Dificulty;

/// <summary>The first level, counted from 1, that shows a feature.</summary>
public readonly record struct FeatureMileStoneConfig(int levelMilestone, Sprite icon, FeatureType feature);
