using LiveOps.UI;

namespace LiveOps;

/// <summary>
/// A timed feature of the home screen: what it registers, when it is open, and what it does while the player is there. It overrides only
/// what it has, keeps no state, and stands in <see cref="HomeFeatures.All"/>.
/// </summary>
public abstract class HomeFeature
{
    public abstract LiveOpsFeature Id { get; }

    /// <summary>Its switch and its levels in the remote values; null when they leave it out.</summary>
    public abstract LiveOpsOperationConfig? Operation { get; }

    /// <summary>Set for a feature that only some segments of players are shown, and none before its tease level.</summary>
    protected virtual IDs.Feature? SegmentFeature => null;

    protected static DataManager Data => DataManager.Instance;
    protected static LiveOpsOperationConfigCollection Operations => Data.RemoteConfig.live_ops_operation.value;
    protected static int Level => Data.PlayerData.level;

    /// <summary>What the player knows it by; null when it never pays for a round that is over.</summary>
    public virtual string? Title => null;

    // Whether it is open. Buttons, screens and levels all ask here.

    /// <summary>The player's level from which it is announced.</summary>
    public virtual int TeaseLevel => Operation?.teaseLevel ?? 0;

    public virtual int UnlockLevel => Operation?.unlockLevel ?? 0;

    /// <summary>It is switched on, and the player's segment has it. The player may still have to reach its levels.</summary>
    public bool IsOffered => Operation is { enabled: true }
        && (SegmentFeature is not { } asked || Data.UserSegmentConfig.HasFeature(asked));

    /// <summary>It exists for this player, be it open, announced or neither yet.</summary>
    public virtual bool IsEnabled => IsOffered && (SegmentFeature == null || Level >= TeaseLevel);

    public bool IsUnlocked => IsEnabled && Level >= UnlockLevel;

    /// <summary>It has something for the player now. An event also asks its clock.</summary>
    public virtual bool IsActivated => IsUnlocked;

    /// <summary>It shows without being activated: announced, or between two rounds.</summary>
    public virtual bool IsTeased => IsEnabled && !IsUnlocked && Level >= TeaseLevel;

    // What it brings along.

    /// <summary>Registers the templates of its button and panels, under the names of their types.</summary>
    public virtual void Define() { }

    /// <summary>The name of its button's type; null for a feature without a button in the side menus.</summary>
    public virtual string? Button => null;

    public virtual ButtonPlace ButtonPlace => ButtonPlace.LeftColumn;

    /// <summary>The button's fixed place among those of its menu, counted from the top. The others stand by unlock level.</summary>
    public virtual int ButtonIndex => PageMainSideMenu.FeatureButton.ByUnlockLevel;

    /// <summary>The member of <see cref="DebugOptions"/> that helps to try it out.</summary>
    public abstract string DebugOption { get; }

    // A visit to home, in this order.

    /// <summary>The side menus have not decided yet which buttons there are.</summary>
    public virtual void OnHomeCreated(PanelHome panels) { }

    /// <summary>The menu takes no taps until all flights have landed. Flies new points into the button, if that can take them.</summary>
    public virtual void OnArrival(HomeUIRoot home)
    {
        if (GetEntrance(home)?.Get<TweenComponentBase>() is { Owner.ActiveSelf: true } points) points.PlayTween().Forget(points.ToString());
    }

    /// <summary>Queues the popup that is due unasked, if one is.</summary>
    public virtual void QueueStartPopup(PanelHome panels) { }

    /// <summary>Nothing flies and nothing is open any more.</summary>
    public virtual void OnHomeReady(PanelHome panels) { }

    public virtual void OnHomeLeft(PanelHome panels) { }

    /// <summary>What the player taps to get to it; null when it does not show.</summary>
    public virtual SceneObject? GetEntrance(HomeUIRoot home) => home.PageMain.GetSideMenuButton(Id);
}
