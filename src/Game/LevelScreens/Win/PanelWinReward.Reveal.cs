using Runtime._Asssets.Scripts.Config.Dificulty;

namespace Runtime.UI;

/// <summary>The parts of the panel come one after another: the words, the coins with their buttons, what the next levels bring.</summary>
public sealed partial class PanelWinReward
{
    private const float BeforeFilling = .4f, Follow = .06f;
    private (int Before, int Steps) _toNextFeature;

    private void ShowNextFeature()
    {
        _featureGroup.SetActive(false);
        if (!TryGetNextFeatureSprite(Data.CurrentLevel, out var next, out var previous)) return;
        _featureGroup.SetActive(true);
        m_newFeatureIcon.Sprite = next.icon;
        _featureName.Text = NameOf(next.icon);
        _featureText.Text = LocalizationCommon.Get(LocalizationCommon.Unlock_at_level_x, next.levelMilestone);
        _toNextFeature = (Data.CurrentLevel - previous - 1, next.levelMilestone - previous);
        m_newFeatureProgressBar.Max = _toNextFeature.Steps;
        m_newFeatureProgressBar.Value = _toNextFeature.Before;
    }

    /// <summary>The first feature that the player has yet to meet, and the level of the one before.</summary>
    private static bool TryGetNextFeatureSprite(int currentLevel, out FeatureMileStoneConfig nextFeature, out int previousFeature)
    {
        (nextFeature, previousFeature) = (new(int.MaxValue, null!), 0);
        foreach (var feature in MileStones())
        {
            if (feature.levelMilestone < currentLevel) previousFeature = Math.Max(previousFeature, feature.levelMilestone);
            else if (feature.levelMilestone < nextFeature.levelMilestone) nextFeature = feature;
        }
        return nextFeature.levelMilestone < int.MaxValue;
    }

    /// <summary>New kinds of shelves, and the boosters and power-ups that open on the way to them, in no order.</summary>
    private static IEnumerable<FeatureMileStoneConfig> MileStones()
    {
        var balancing = Data.RemoteConfig.balancing_config.value;
        var art = AssetsCollection.Instance;
        foreach (var feature in Data.RemoteConfig.leveling_config.GetFeatureMileStoneConfigs()) yield return feature;
        foreach (var booster in Enum.GetValues<IDs.Booster>())
            yield return new(balancing.GetBoosterUnlockLevel(booster), art.GetBoosterIcon(booster)!);
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>())
            yield return new(balancing.GetPowerUpUnlockLevel(powerUp), art.GetPowerUpIcon(powerUp)!);
    }

    /// <summary>A milestone knows its feature by the picture alone.</summary>
    private static string NameOf(Sprite icon)
    {
        var art = AssetsCollection.Instance;
        foreach (var feature in Enum.GetValues<FeatureAssetConfig.FeatureType>())
            if (art.GetFeatureSprite(feature) == icon) return LevelTexts.NameOf(feature).Get();
        foreach (var booster in Enum.GetValues<IDs.Booster>())
            if (art.GetBoosterIcon(booster) == icon) return LocalizationCommon.Get(BoosterPicture.TextsOf(booster).Name);
        var powerUp = Enum.GetValues<IDs.PowerUp>().First(type => art.GetPowerUpIcon(type) == icon);
        return LocalizationCommon.Get(BoosterPicture.TextsOf(powerUp).Name);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayRewardPanelSequenceAsync().Forget(ToString());
    }

    /// <summary>Everything is on its way before anything can fail: without its buttons nobody could leave the panel.</summary>
    private async Task PlayRewardPanelSequenceAsync()
    {
        var delay = Follow;
        foreach (var part in _parts)
        {
            if (part == _featureGroup || !part.ActiveSelf) continue;
            PopUp(part, delay);
            delay += Follow;
        }
        _levelCompletedTW.Play();
        if (!_featureGroup.ActiveSelf) return;
        PopUp(_featureGroup, delay);
        await Frames.Seconds(delay + BeforeFilling, Owner.DestroyToken);
        FillToNextFeature();
    }

    private static void PopUp(SceneObject part, float delay)
    {
        part.Transform.LocalScale = Vector3.Zero;
        part.Transform.TweenScale(1, .3f).SetDelay(delay).SetEase(Ease.OutBack);
    }

    private void FillToNextFeature()
    {
        var (before, steps) = _toNextFeature;
        var bar = m_newFeatureProgressBar;
        var from = before / (float)steps;
        var to = (before + 1) / (float)steps;
        bar.Value = before + 1;
        Tween.Share(MathF.Max(to - from, .2f), share => bar.FillAmount = float.Lerp(from, to, share)).SetTarget(bar);
    }
}
