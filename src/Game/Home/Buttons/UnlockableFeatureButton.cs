namespace LiveOps.UI;

/// <summary>A feature's button on the main page. It shows while the feature is switched on and the player has reached its level.</summary>
public abstract class UnlockableFeatureButton : Component, INeedsRect
{
    private HomeFeature? m_feature;

    /// <summary>The look that all feature buttons share: icon, label, badge.</summary>
    public FeatureFace Face { get; private set; } = null!;

    public virtual bool IsEnabled => Feature.IsEnabled;
    public virtual int UnlockLevel => Feature.UnlockLevel;
    public virtual bool IsUnlocked => IsEnabled && Data.PlayerData.level >= UnlockLevel;

    protected static DataManager Data => DataManager.Instance;
    /// <summary>The one that names this button as its own.</summary>
    protected HomeFeature Feature => m_feature ??= HomeFeatures.All.FirstOrDefault(feature => feature.Button == GetType().Name)
        ?? throw new KeyNotFoundException($"No feature of home has {GetType().Name} as its button");
    protected JustButton m_btnShowPopup => Face.Button;

    /// <summary>Builds the button's object, named after its type, with its face and further components.</summary>
    /// <example><code>new RaceButton().Lay(FeatureFace.Build("feature-race", "side-blue"), new RaceTweenComponent())</code></example>
    protected SceneObject Lay(FeatureFace face, params ReadOnlySpan<UiPart> parts)
    {
        Face = face;
        return Ui.Box(GetType().Name, face.Rect.Width, face.Rect.Height).With([this, face]).With(parts);
    }

    /// <summary>Buttons that do more at their start override this and go on only when <see cref="CheckUnlockStatus"/> is true.</summary>
    protected override void OnStart() => CheckUnlockStatus();

    /// <summary>Shows or hides the button. True when the feature is unlocked.</summary>
    public virtual bool CheckUnlockStatus()
    {
        var unlocked = IsUnlocked;
        Owner.SetActive(unlocked);
        return unlocked;
    }
}
