namespace Orlexia.MagicCauldron;

// What follows a guess that wins. Everything is paid before the first frame of it.
public sealed partial class MagicCauldronPopup
{
    /// <summary>Pays the solved stage, brews its recipe, and goes on to the next stage or opens the chest.</summary>
    public async Task GetReward()
    {
        var token = ShowingToken;
        List<int> recipe = [.. _Service.GetCurrentResult()];
        if (_Service.CollectReward() is not { } reward) return;

        using var block = BlockInput();
        await Frames.Milliseconds(500, token);
        await selectingTray.SetNonInteractable(recipe, recipe, token);
        token.ThrowIfCancellationRequested();
        await PlayAnimCollectBottles(recipe);
        await Frames.Milliseconds(250, token);
        await hearth.RevealReward(reward, token);
        if (!_Service.IsRunComplete) await hearth.SlideToNextStage(token);
        await Frames.Milliseconds(100, token);
        if (_Service.IsRunComplete)
        {
            await OpenChest(token);
            return;
        }
        ReadColorCount();
        await NewStageAnim();
        await InitPopup();
    }

    /// <summary>The solved stage's shelves leave upward; the new one waits below the view.</summary>
    public async Task NewStageAnim()
    {
        var view = scrollRect.Viewport.Height;
        await ScrollTo(ScrollEnd + view);
        InitNonInteractableTrays();
        selectingTray.HideTray();
        contentBot.AnchoredPosition = new(0, -view / 2);
    }

    private async Task OpenChest(CancellationToken token)
    {
        endObject.SetActive(true);
        CauldronSounds.Host?.PlaySoundRewardAppear();
        await hearth.OpenChest(token);
        IOptionalService<IGameRewardPresenter>.Service?.ShowRewardPopup(_Service.ChestRewards);
    }
}
