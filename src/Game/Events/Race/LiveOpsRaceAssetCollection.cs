namespace Runtime;

/// <summary>The pictures of the race, round by round.</summary>
public sealed class LiveOpsRaceAssetCollection
{
    public List<RaceStageAssetsCollection> raceStageAssets { get; } = [new(1, "bronze"), new(2, "silver"), new(3, "gold")];

    /// <summary>Null for a round that does not exist.</summary>
    public RaceStageAssetsCollection? GetRaceStageAssetsCollection(int raceId) => raceStageAssets.Find(stage => stage.raceId == raceId);
}
