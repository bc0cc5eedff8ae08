using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Watches the row of boxes while a level is played, and throws when a player would see or buy something wrong.</summary>
public sealed class RowAudit
{
    private const float BoxWidth = 4.9f;
    /// <summary>Seconds that the row takes to make room.</summary>
    private const float MakingRoom = .4f;

    private double _inOrder;

    /// <summary>Nothing stands on a box or on an offer, and nothing is sold that no food needs.</summary>
    public void Check()
    {
        if (GameDirector.Current is not { Phase: LevelPhase.Playing, BoxesContainer: var row } director) return;
        if (BoxesContainer.EnablePreviewBox) return; // its slot grows into the row
        if (row.IsAnimating)
        {
            _inOrder = Time.Now; // food may fly to boxes that still come in
            return;
        }
        var places = row.Owner.GetAllInChildren<BoxSlot>();
        if (!places.Exists(place => places.Exists(other => IsCovered(place, other)))) _inOrder = Time.Now;
        else if (Time.Now - _inOrder > MakingRoom) throw new InvalidOperationException("Two boxes stand on one place");
        if (director.GameDifficultyManager.GetHoleNeed() < 1 && row.WouldFillNewSlot)
            throw new InvalidOperationException("A box is for sale that no food needs");
    }

    private static bool IsCovered(BoxSlot place, BoxSlot other) =>
        place != other && Vector3.Distance(place.Transform.Position, other.Transform.Position) < BoxWidth;
}
