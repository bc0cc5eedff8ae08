using LiveOps.Config;
using Vantle;

namespace LiveOps.Data;

/// <summary>The rules around the player's saved record.</summary>
public sealed class PlayerModel(PlayerData data)
{
    public bool IsUserSegmented => false;

    public void SetLevel(int value)
    {
        if (value == data.level && value > 0) return;
        data.level = value;
        EventDispatcher.Raise(new LevelChangedEvent(value));
    }

    public void SetUserSegmentation(IDs.UserSegment value, bool start) => data.currentUserSegmentGroupIndex = value;
}
