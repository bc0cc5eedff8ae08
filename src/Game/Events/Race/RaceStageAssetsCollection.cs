namespace Runtime;

/// <summary>The pictures of one of the race's three rounds.</summary>
public sealed class RaceStageAssetsCollection(int raceId, string metal)
{
    public int raceId { get; } = raceId;
    public Sprite chestCloseSprites { get; } = Art.Get($"coffer-{metal}");
    /// <summary>The raised lid, on the chest's own field.</summary>
    public Sprite chestOpenSprites { get; } = Art.Get($"coffer-{metal}-lid-open");
    public Sprite chestMiniCloseSprite => chestCloseSprites;
    public Sprite chestMiniOpenSprite => chestOpenSprites;
    /// <summary>The picture of the player's cart.</summary>
    public string playerGrillSkin { get; } = $"race-cart-{raceId}-own";
    /// <summary>The picture of the bots' carts.</summary>
    public string botGrillIco { get; } = $"race-cart-{raceId}-bot";
}

/// <summary>The pictures of the race, round by round.</summary>
public sealed class LiveOpsRaceAssetCollection
{
    public List<RaceStageAssetsCollection> raceStageAssets { get; } = [new(1, "bronze"), new(2, "silver"), new(3, "gold")];

    /// <summary>Null for a round that does not exist.</summary>
    public RaceStageAssetsCollection? GetRaceStageAssetsCollection(int raceId) => raceStageAssets.Find(stage => stage.raceId == raceId);
}
