/*
 * Creates the race's picture collection on first access and keeps it.
 */
namespace LiveOps.Config;

public sealed partial class AssetsCollection
{
    public LiveOpsRaceAssetCollection RaceAssetCollection => field ??= new();
}
