using Runtime._Asssets.Scripts.Config.Dificulty;

namespace Runtime.UI;

/// <summary>The parts of the panel come one after another: the words, the way to the next feature, the coins with their buttons.</summary>
public sealed partial class PanelWinReward
{
    private const float GrowTime = .25f;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayRewardPanelSequenceAsync().Forget(ToString());
    }

    /// <summary>The groups keep their room while they wait, so that the frame does not change under the player's eyes.</summary>
    private async Task PlayRewardPanelSequenceAsync()
    {
        _rewardGroup.Transform.LocalScale = Vector3.Zero;
        try
        {
            var hasNext = TryGetNextFeatureSprite(Data.CurrentLevel, out var next, out var previous);
            _featureGroup.SetActive(hasNext);
            _featureGroup.Transform.LocalScale = Vector3.Zero;
            _levelCompletedTW.Play();
            await Frames.Seconds(.25f, Owner.DestroyToken);
            if (hasNext) await ShowNextFeature(next, previous);
        }
        finally
        {
            // Without its buttons nobody could leave the panel, so they come whatever has failed.
            if (this.IsAlive()) await _rewardGroup.Transform.TweenScale(1, GrowTime);
        }
    }

    /// <summary>The first feature that the player has yet to meet, and the level of the one before it.</summary>
    private static bool TryGetNextFeatureSprite(int currentLevel, out FeatureMileStoneConfig nextFeature, out int previousFeature)
    {
        previousFeature = 0;
        nextFeature = default;
        foreach (var feature in Data.RemoteConfig.leveling_config.GetFeatureMileStoneConfigs())
        {
            nextFeature = feature;
            if (feature.levelMilestone >= currentLevel) return true;
            previousFeature = feature.levelMilestone;
        }
        return false;
    }

    private async Task ShowNextFeature(FeatureMileStoneConfig next, int previous)
    {
        var done = Data.CurrentLevel - previous;
        var steps = next.levelMilestone - previous;
        var bar = m_newFeatureProgressBar;
        m_newFeatureIcon.Sprite = next.icon;
        _featureName.Text = NameOf(next.icon);
        _featureText.Text = LocalizationCommon.Get(LocalizationCommon.Unlock_at_level_x, next.levelMilestone);
        bar.Max = steps;
        bar.Value = done - 1;

        await Frames.Seconds(.1f, Owner.DestroyToken);
        await _featureGroup.Transform.TweenScale(1, GrowTime);
        await Frames.Seconds(.15f, Owner.DestroyToken);
        Fill(bar, (done - 1) / (float)steps, done / (float)steps);
        await Frames.Seconds(.2f, Owner.DestroyToken);
        var fill = bar.FillAmount;
        bar.Value = done;
        bar.FillAmount = fill; // it may still be on its way
    }

    private static void Fill(ProgressBar bar, float from, float to) =>
        Tween.Share(MathF.Max(to - from, .2f), share => bar.FillAmount = float.Lerp(from, to, share)).SetTarget(bar);

    /// <summary>A milestone knows its feature by the picture alone.</summary>
    private static string NameOf(Sprite icon)
    {
        var feature = Enum.GetValues<FeatureAssetConfig.FeatureType>()
            .First(feature => AssetsCollection.Instance.GetFeatureSprite(feature) == icon);
        return LevelTexts.NameOf(feature).Get();
    }
}
