/*
 * Makes the random moves of a player on a board and sets the conditions for the next level. Play
 * calls Act on frames when the board takes taps, and TryContinue once a loss is reported; Leave
 * calls BringStarters and ChooseRules before it sends the event that ends the level. Draws come
 * from the one seeded _chance, so adding or reordering one changes what follows for the same seed.
 */
using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;

namespace Stages;

// What the wild player does on a board: what fingers, buttons and popups could do.
public sealed partial class WildPlay
{
    private void Act(float recklessness, float spending)
    {
        // Each test draws anew, and a Buy that declines still uses up the frame's move.
        if (Director.IsReadyForTap && _chance.Value < spending) Buy();
        else if (_chance.Value < recklessness) TapAnything();
        else if (Director.IsReadyForTap && Director.ChooseItemToTap() is { } item) app.Tap(item, allowOthers: true);
    }

    private void TapAnything()
    {
        if (Director.EntitiesManager.FrontLayerItems is { Count: > 0 } front) Pick(front).OnPointerClick(new());
    }

    private void Buy()
    {
        // Shopping is no move: it must not help a stuck board unnoticed.
        if (Time.Now - _lastMove > 1) return;
        // The upper bound is exclusive: of eight equal draws 0 to 3 give a booster, 4 and 5 a
        // power-up, 6 a box and 7 a shelf.
        switch (_chance.Range(0, 8))
        {
            case < 4:
                Count("boosters");
                Hub.BoosterTriggered!(Pick(Enum.GetValues<IDs.Booster>()));
                break;
            case < 6:
                Count("power-ups");
                Hub.PowerUpTriggered!(Pick(Enum.GetValues<IDs.PowerUp>()), _chance.Range(1, 6));
                break;
            case 6:
                Hub.AddMoreBox!();
                break;
            default:
                Director.EntitiesManager.Shelves.OfType<NormalShelf>().FirstOrDefault(static shelf => shelf.IsLocked)?.Open();
                break;
        }
    }

    private bool TryContinue()
    {
        // Cleared first, or Play would take the same loss for a new one on its next frame.
        _result = null;
        _lastMove = Time.Now;
        var goesOn = _chance.Value < .85f;
        Count(goesOn ? "continues" : "losses");
        if (!goesOn) return false;
        DataManager.Instance.RemoteConfig.clear_items_after_revive_feature = Pick(["0_2", "1_2", "1_0"]);
        Director.UpdateLevelContinueType();
        if (_chance.Value < .2f) Director.TriggerIAPContinue();
        Hub.GameActionProceeded!(GameActionType.LevelContinued);
        return true;
    }

    /// <summary>Now and then the rules that remote values can switch to.</summary>
    private void ChooseRules()
    {
        var remote = DataManager.Instance.RemoteConfig;
        remote.difficultAlgorithm.value.enableNewAlgorithm = _chance.Value < .85f;
        remote.enable_new_falling_lv_algo.value = _chance.Value < .2f;
    }

    /// <summary>What acts by itself at the start of the next level.</summary>
    private void BringStarters()
    {
        // Draws -6 to 3, so seven in ten become 0, and 1, 2 and 3 get one in ten each.
        DataManager.Instance.PlayerData.winStreak = Math.Max(0, _chance.Range(-6, 4));
        string[] gifts = [.. Enum.GetNames<IDs.Booster>(), .. Enum.GetNames<IDs.PowerUp>()];
        // Each name has its own draw, so several gifts or none may come.
        DataManager.Transitioned.LevelStarterBoosts.AddRange(gifts.Where(_ => _chance.Value < .05f));
    }
}
