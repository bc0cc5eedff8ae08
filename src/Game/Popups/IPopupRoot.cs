namespace Runtime.UI;

/// <summary>What a popup needs from the scene that it is shown in. Both the home scene and the game scene offer it.</summary>
public interface IPopupRoot
{
    /// <summary>The group under which gains and expenses in this scene are reported.</summary>
    string PlacementGroup { get; }

    /// <summary>Opens the popup that is registered under its type's name, above all others. Null when it is refused.</summary>
    T? Open<T>() where T : PanelController;

    /// <summary>Lifts the coin counter above the popups, or puts it back.</summary>
    void ToggleCoinView(bool enable);

    /// <summary>Brings the scene's counters up to rewards that have already been granted.</summary>
    /// <param name="rewards">The granted rows.</param>
    /// <param name="from">Where each was shown; too few are used in turn.</param>
    void TweenRewards(RewardConfig[] rewards, params Transform[] from);
}

public static class PopupRootExtensions
{
    /// <summary>The root that this popup, or part of a popup, stands on. Null when it stands alone.</summary>
    public static IPopupRoot? PopupRoot(this Component part) => part.Owner.GetInParents<IPopupRoot>();
}
