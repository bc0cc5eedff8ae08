using System.ComponentModel;
using LiveOps.UI;
using Runtime.Gameplay;
using static LiveOps.IDs;

namespace LiveOps;

/// <summary>
/// What developers can change in the running game. Each property is a field of the console, each method a button, under its
/// category's heading.
/// </summary>
public sealed partial class DebugOptions : INotifyPropertyChanged
{
    private const string Placement = "cheat";

    private static readonly PerRun<DebugOptions> s_current = new(() => new());

    private readonly List<object> m_containers = [];

    private DebugOptions() => m_containers.Add(this);

    /// <summary>Never raised: the game changes these values itself, so the console reads them again and again.</summary>
    public event PropertyChangedEventHandler? PropertyChanged
    {
        add { }
        remove { }
    }

    public static DebugOptions Current => s_current.Value;

    private static DataManager Data => DataManager.Instance;
    private static PlayerModel Player => Data.PlayerModel;

    /// <summary>Where <see cref="GoToLevel"/> leads.</summary>
    [Category("Cheat Level")] public int Level { get; set; }

    [Category("Cheat Level"), DisplayName("Go to Level")] public void GoToLevel() => Play(Level);
    [Category("Cheat Level"), DisplayName("Next Level")] public void NextLevel() => Play(Player.Level + 1);
    [Category("Cheat Level"), DisplayName("Previous Level")] public void PreviousLevel() => Play(Player.Level - 1);
    [Category("Cheat Level"), DisplayName("Win Level")] public void WinLevel() => GameDirector.EventDispatcher.GameEnded?.Invoke(true);
    [Category("Cheat Level"), DisplayName("Lose Level")] public void LoseLevel() => GameDirector.EventDispatcher.GameEnded?.Invoke(false);

    [Category("Currency"), Sort(1)]
    public int Coins { get => Player.GetCurrency(Currency.c_Coin); set => Player.SetCurrency(Currency.c_Coin, value, Placement); }

    [Category("Currency"), Sort(1)]
    public int Live { get => Player.GetCurrency(Currency.c_Live); set => Player.SetCurrency(Currency.c_Live, value, Placement); }

    [Category("Currency"), Sort(1)]
    public int InfLive { get => Seconds(InfDuration.inf_Live); set => SetSeconds(InfDuration.inf_Live, value); }

    [Category("Currency"), Sort(1)]
    public int InfHammer { get => Seconds(InfDuration.inf_Hammer); set => SetSeconds(InfDuration.inf_Hammer, value); }

    [Category("Currency"), Sort(1)]
    public int InfWand { get => Seconds(InfDuration.inf_Wand); set => SetSeconds(InfDuration.inf_Wand, value); }

    [Category("Currency"), Sort(1)]
    public int P_Hammer { get => Player.GetPowerUp(PowerUp.p_Hammer); set => Player.SetPowerUp(PowerUp.p_Hammer, value, Placement); }

    [Category("Currency"), Sort(1)]
    public int P_Wand { get => Player.GetPowerUp(PowerUp.p_Wand); set => Player.SetPowerUp(PowerUp.p_Wand, value, Placement); }

    [Category("Currency"), Sort(1)]
    public int B_Tray { get => Pieces(Booster.b_Tray); set => SetPieces(Booster.b_Tray, value); }

    [Category("Currency"), Sort(1)]
    public int B_Magnet { get => Pieces(Booster.b_Magnet); set => SetPieces(Booster.b_Magnet, value); }

    [Category("Currency"), Sort(1)]
    public int B_Shuffle { get => Pieces(Booster.b_Shuffle); set => SetPieces(Booster.b_Shuffle, value); }

    [Category("Currency"), Sort(1)]
    public int B_ShoppingCart { get => Pieces(Booster.b_ShoppingCart); set => SetPieces(Booster.b_ShoppingCart, value); }

    /// <summary>Plays that level, but none below the first, wherever the player is.</summary>
    private static void Play(int level)
    {
        Player.SetLevel(Math.Max(1, level));
        if (GameDirector.Current != null) GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelNext);
        else MasterUIRoot.Instance.StartLoadingScreenForNewScene(KoreaThemeConfig.GameScene, null, $"Loading Level {Player.Level}", -1);
    }

    private static int Seconds(InfDuration type) => Player.GetInfDuration(type);
    private static void SetSeconds(InfDuration type, int seconds) => Player.SetInfDuration(type, seconds, Placement);
    private static int Pieces(Booster type) => Data.GetBoosters(type);
    // The buttons of a running level count along.
    private static void SetPieces(Booster type, int amount) => Data.SetBooster(type, amount, Placement);

    // How a level runs, and what is seen of it.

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

    // Features bring option containers of their own, each behind a switch that a part of this class in the feature's folder adds.

    /// <summary>What the console shows: these options, then the containers that are switched on.</summary>
    public IReadOnlyList<object> Containers => m_containers;

    /// <summary>Creates or drops the container in a field. One that is shown again starts fresh.</summary>
    /// <example><code>
    /// [Category("LiveOps")] public bool ToggleBlitz { get => m_blitzOptions != null; set => ShowContainer(ref m_blitzOptions, value); }
    /// </code></example>
    private void ShowContainer<T>(ref T? container, bool shown) where T : class, new()
    {
        if (shown && container == null)
        {
            container = new T();
            m_containers.Add(container);
        }
        else if (!shown && container != null)
        {
            m_containers.Remove(container);
            container = null;
        }
    }
}
