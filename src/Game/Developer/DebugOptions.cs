using System.ComponentModel;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Vantle;
using Vantle.Service;
using static LiveOps.IDs;

namespace LiveOps;

/// <summary>
/// What developers can change in the running game. Each property is a field of the console, each method a button, under its
/// category's heading.
/// </summary>
public sealed class DebugOptions
{
    private const string Placement = "cheat";
    private const int StarsOfAFullChest = 500;

    private static DataManager Data => DataManager.Instance;
    private static PlayerModel Player => Data.PlayerModel;

    [Category("Level")] public int Level { get => Player.Level; set => Player.SetLevel(Math.Max(1, value)); }

    /// <summary>Plays the player's level, wherever the player is.</summary>
    [Category("Level")]
    public void GoToLevel()
    {
        if (GameDirector.Instance.IsAlive()) GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelNext);
        else MasterUIRoot.Instance.StartLoadingScreenForNewScene(KoreaThemeConfig.GameScene, null, $"Loading Level {Level}", -1);
    }

    [Category("Level")] public void NextLevel() => Step(1);
    [Category("Level")] public void PreviousLevel() => Step(-1);
    [Category("Level")] public void WinLevel() => GameDirector.EventDispatcher.GameEnded?.Invoke(true);
    [Category("Level")] public void LoseLevel() => GameDirector.EventDispatcher.GameEnded?.Invoke(false);

    private void Step(int levels)
    {
        Level += levels;
        GoToLevel();
    }

    [Category("Player")] public int Coins { get => Player.GetCurrency(Currency.c_Coin); set => Player.SetCurrency(Currency.c_Coin, value, Placement); }
    [Category("Player")] public int Live { get => Player.GetCurrency(Currency.c_Live); set => Player.SetCurrency(Currency.c_Live, value, Placement); }
    [Category("Player")] public int InfLive { get => Seconds(InfDuration.inf_Live); set => SetSeconds(InfDuration.inf_Live, value); }
    [Category("Player")] public int InfHammer { get => Seconds(InfDuration.inf_Hammer); set => SetSeconds(InfDuration.inf_Hammer, value); }
    [Category("Player")] public int InfWand { get => Seconds(InfDuration.inf_Wand); set => SetSeconds(InfDuration.inf_Wand, value); }
    [Category("Player")] public int Hammer { get => Player.GetPowerUp(PowerUp.p_Hammer); set => Player.SetPowerUp(PowerUp.p_Hammer, value, Placement); }
    [Category("Player")] public int Wand { get => Player.GetPowerUp(PowerUp.p_Wand); set => Player.SetPowerUp(PowerUp.p_Wand, value, Placement); }
    [Category("Player")] public int Tray { get => Player.GetBooster(Booster.b_Tray); set => Player.SetBooster(Booster.b_Tray, value, Placement); }
    [Category("Player")] public int Magnet { get => Player.GetBooster(Booster.b_Magnet); set => Player.SetBooster(Booster.b_Magnet, value, Placement); }
    [Category("Player")] public int ShoppingCart { get => Player.GetBooster(Booster.b_ShoppingCart); set => Player.SetBooster(Booster.b_ShoppingCart, value, Placement); }
    [Category("Player")] public int Shuffle { get => Player.GetBooster(Booster.b_Shuffle); set => Player.SetBooster(Booster.b_Shuffle, value, Placement); }
    [Category("Player")] public UserSegment Segment { get => Player.UserSegmentation; set => Player.SetUserSegmentation(value, start: false); }
    [Category("Player")] public bool NoAds { get => Player.NoAds; set => Player.NoAds = value; }

    private static int Seconds(InfDuration type) => Player.GetInfDuration(type);
    private static void SetSeconds(InfDuration type, int seconds) => Player.SetInfDuration(type, seconds, Placement);

    [Category("Play")]
    public bool AutoPlay
    {
        get => GameDirector.IsInAutoPlayMode;
        set
        {
            if (!GameDirector.Instance.IsAlive()) DataManager.Transitioned.IsAutoPlayActive = value; // begins with the next level
            else if (value) GameDirector.Instance.AutoPlay();
            else GameDirector.Instance.StopAutoPlay();
        }
    }

    /// <summary>Up to 8 times as fast; 0 stands still.</summary>
    [Category("Play")] public float TimeScale { get => Time.Scale; set => Time.Scale = Math.Clamp(value, 0, 8); }
    [Category("Play")] public bool FastPlayMode { get => Data.FastPlayMode; set => Data.FastPlayMode = value; }
    [Category("Play")] public bool NoCompliment { get => Data.NoCompliment; set => Data.NoCompliment = value; }
    [Category("Play")] public bool NoJumpAnimation { get => Data.NoJumpAnimation; set => Data.NoJumpAnimation = value; }

    [Category("Events")] public void Add500StarChest() => Data.AddStars(StarsOfAFullChest);
    [Category("Events")] public void Add5Collection() => DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel += 5;
    [Category("Events")] public void ResetCollection() => Data.QuestsModel.ResetCollection();

    [Category("Time")] public string Now => TimeHelper.GetNow(utcTime: false).ToString();
    [Category("Time")] public bool CheatTime { get => TimeHelper.Cheat.Value; set => TimeHelper.Cheat.Value = value; }
    [Category("Time")] public int DayCheat { get => TimeHelper.DayCheat.Value; set => TimeHelper.DayCheat.Value = value; }
    [Category("Time")] public int HourCheat { get => TimeHelper.HourCheat.Value; set => TimeHelper.HourCheat.Value = value; }
    [Category("Time")] public int MinuteCheat { get => TimeHelper.MinuteCheat.Value; set => TimeHelper.MinuteCheat.Value = value; }

    [Category("System")] public bool EnableLog { get => Debug.Enabled; set => Debug.Enabled = value; }
    [Category("System")] public string InstallationID => RFirebase.InstallationID;

    [Category("System")]
    public void CopyRemoteConfigJson()
    {
        Application.Clipboard = GeneralJson.Write(Data.RemoteConfig, JsonOptions.Indented);
        MessagesManager.Instance.ShowToast("Remote Config JSON copied to clipboard");
    }
}
