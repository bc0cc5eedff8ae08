using LiveOps.UI;

namespace Runtime.UI;

/// <summary>
/// Boosters open one after another as the player's level rises. Every start of such a level presents the new one, and nobody stands there
/// without it.
/// </summary>
public sealed partial class MainScreen
{
    private void CheckBoosterUnlock()
    {
        foreach (var button in _boosterButtons)
        {
            var unlockLevel = Data.RemoteConfig.balancing_config.value.GetBoosterUnlockLevel(button.Type);
            button.SetLocked(Data.CurrentLevel <= unlockLevel);
            if (Data.CurrentLevel != unlockLevel) continue;
            Give(button.Type);
            Present(button);
        }
    }

    /// <summary>The first time there may be several. Whoever has used them up gets one for the next try.</summary>
    private static void Give(IDs.Booster type)
    {
        var isKnown = Data.PlayerData.hasDoneBoosterTutorials.Contains(type);
        var gift = isKnown ? 1 : Data.OwnSegment?.booster_default ?? 1;
        if (Data.GetBoosters(type) < gift) Data.SetBooster(type, gift, "_freeWhenUnlock");
    }

    private void Present(BoosterButton button)
    {
        var popup = Show<PopupUnlockBooster>();
        popup.SetBoosterType(button.Type);
        popup.OnUnlockPanelClosed += _ => RunUnlockPopupUnlockBoosterAnimationAsync(button).Forget(ToString());
    }

    /// <summary>The booster flies to its button, which opens.</summary>
    private async Task RunUnlockPopupUnlockBoosterAnimationAsync(BoosterButton button)
    {
        using var hold = GameDirector.Current?.HoldInteraction();
        await _boosterUnlockAnimation.PlayAsync(button.Type, button.Rect);
        button.SetLocked(false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_reach_target);
        await Frames.Seconds(.5f, Owner.DestroyToken);
        await button.StartBoosterTutorial();
    }

    private void OnBoosterTriggered(IDs.Booster type)
    {
        if (type == IDs.Booster.b_Magnet) ShowEffect<MagnetVFXPanel>(milliseconds: 500);
        if (type == IDs.Booster.b_Shuffle) ShowEffect<ShuffleVFXPanel>(milliseconds: 500);
        if (type is IDs.Booster.b_Magnet or IDs.Booster.b_Shuffle) FlyToMiddle(_boosterButtons.First(b => b.Type == type).Icon);
    }

    /// <summary>The icon leaves its button at once, and grows on its way to where the effect takes over from it.</summary>
    private void FlyToMiddle(SceneObject icon)
    {
        const float time = .5f, effectGrows = .12f, growth = 2.4f;
        var flyer = icon.CopyInPlace(_flyLayer);
        Sequence.Create()
            .Append(flyer.Rect.TweenAnchored(Vector2.Zero, time).SetEase(Ease.OutCubic))
            .Join(flyer.Transform.TweenScale(flyer.Transform.LocalScale * growth, time).SetEase(Ease.OutCubic))
            .AppendInterval(effectGrows)
            .OnComplete(flyer.Destroy).SetTarget(flyer);
    }

    private void OnPowerUpTriggered(IDs.PowerUp type, int amount)
    {
        if (type == IDs.PowerUp.p_Hammer) ShowEffect<HammerVFXPanel>(milliseconds: 1000);
        if (type == IDs.PowerUp.p_Wand) ShowEffect<MagicWandVFXPanel>(milliseconds: 0);
    }

    private void ShowEffect<T>(int milliseconds) where T : BoosterVFXPanel =>
        BoosterEffects.Show<T>(_flyLayer, milliseconds).Forget(ToString());

    /// <summary>Opens the purchase popup, when the player has none of this booster.</summary>
    private static void BoosterButtonPressed(IDs.Booster type) => Show<PopupBooster>().SetBoosterType(type);
}
