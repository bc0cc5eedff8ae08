using System.ComponentModel;
using Runtime.Gameplay;

namespace LiveOps;

// How a level runs, and what is seen of it.
public sealed partial class DebugOptions
{
    [Category("Gameplay")]
    public bool AutoPlay
    {
        get => GameDirector.IsInAutoPlayMode;
        set
        {
            if (GameDirector.Current == null) DataManager.Transitioned.IsAutoPlayActive = value; // begins with the next level
            else if (value) GameDirector.Instance.AutoPlay();
            else GameDirector.Instance.StopAutoPlay();
        }
    }

    /// <summary>Up to 8 times as fast; 0 stands still.</summary>
    [Category("Gameplay")] public int TimeScale { get => (int)Time.Scale; set => Time.Scale = Math.Clamp(value, 0, 8); }
    /// <summary>Open box slots, from the next level on.</summary>
    [Category("Gameplay")] public int InitialBoxes { get => BoxesContainer.InitialBoxes; set => BoxesContainer.InitialBoxes = value; }
    [Category("Gameplay")] public int StoveScaleOffset { get => Scaler?.SetScaleOffset ?? 0; set => Scaler?.SetScaleOffset = value; }
    [Category("Gameplay")] public bool FastPlayMode { get => Data.FastPlayMode; set => Data.FastPlayMode = value; }

    [Category("Gameplay"), DisplayName("No Compliment")]
    public bool NoCompliment { get => Data.NoCompliment; set => Data.NoCompliment = value; }

    [Category("Gameplay"), DisplayName("No Jump Animation")]
    public bool NoJumpAnimation { get => Data.NoJumpAnimation; set => Data.NoJumpAnimation = value; }

    [Category("Gameplay")] public bool EnabledMapEditor { get => Data.EnabledMapEditor; set => Data.EnabledMapEditor = value; }

    [Category("Gameplay")] public void ToggleDisplayStats() => LiveStatsDisplay.Instance?.ToggleDisplayStats();
    [Category("Gameplay")] public void StopAutoPlay() => AutoPlay = false;

    [Category("Gameplay")] public void ToggleSkipAnimation() => GameDirector.ToggleSkipAnimation();
    [Category("Gameplay")] public void SlowGameSpeed() => Time.Scale = .5f;
    [Category("Gameplay")] public void X2GameSpeed() => TimeScale = 2;
    [Category("Gameplay")] public void X4GameSpeed() => TimeScale = 4;
    [Category("Gameplay")] public void X6GameSpeed() => TimeScale = 6;
    [Category("Gameplay")] public void ResetGameSpeed() => TimeScale = 1;

    [Category("UI")] public void HideUI() => SetVisible(false);
    [Category("UI")] public void ShowUI() => SetVisible(true);

    private static void SetVisible(bool visible)
    {
        foreach (var marker in Scenes.FindAll<ToggleVisibility>(includeInactive: true)) marker.Owner.SetActive(visible);
    }

    private static LevelContainerScaler? Scaler => LevelContainerScaler.Instance.IsAlive() ? LevelContainerScaler.Instance : null;
}
