using LiveOps.UI;

namespace Runtime.Gameplay;

/// <summary>A place for one box. Some slots open only for a video or a purchase, and say so.</summary>
public sealed partial class BoxSlot : Component, IPointerClick, IAnimate
{
    private const float HandOverTime = .4f;

    private bool _isUnlockAds;

    /// <summary>What a locked slot offers.</summary>
    public required SceneObject containerAds { get; init; }
    public required SpriteRenderer AdIconRenderer { get; init; }

    public Box? Box { get; private set; }
    public bool IsSlotAds { get; private set; }
    public int SlotId { get; private set; }
    public bool IsFree => Box == null;
    /// <summary>Its next box is chosen, and waits for its template to load.</summary>
    public bool IsAnimating { get; private set; }
    public bool IsUnlocked => !IsSlotAds || _isUnlockAds;
    public bool AdsGroupVisibility { get => containerAds.ActiveSelf; set => containerAds.SetActive(value); }

    public void InitSlot(int id, bool isSlotAds)
    {
        SetID(id);
        GameDirector.Instance.AnimatingSystem.Register(this);
        AdsGroupVisibility = IsSlotAds = isSlotAds;
        AdIconRenderer.Owner.SetActive(DataManager.Instance.PlayerData.currentUserSegmentGroupIndex < IDs.UserSegment.us_Blended
            || !OffersPopup);
    }

    public void SetID(int id)
    {
        SlotId = id;
        Box?.InitSortingLayers(id);
    }

    /// <summary>Makes the slot's next box, if the level still needs one. The box of a continue takes what waits in the tray.</summary>
    public async Task<Box?> CreateBox(bool isStart, bool isAddingMoreBox, bool awaitAppear = false)
    {
        if (!IsFree || IsAnimating) return null;
        var difficulty = GameDirector.Instance.GameDifficultyManager;
        var color = isAddingMoreBox ? difficulty.GetMostWaitingColor() : -1;
        if (color == -1) color = difficulty.GetNextBoxColor();
        if (color == -1) return null;
        var size = difficulty.GetHoleNeedForBox(color);
        if (size == 0) return null;

        var box = await CreateBoxWithColor(color, size);
        if (isStart) box.OnLevelStart();
        else if (awaitAppear) await box.Arrive();
        else box.Arrive().Forget(ToString());
        return box;
    }

    private async Task<Box> CreateBoxWithColor(int color, int count)
    {
        // Templates may take a while to load: meanwhile nobody else fills this slot.
        IsAnimating = true;
        try
        {
            var box = await GameDirector.Instance.EntitiesManager.CreateSpriteBox(count, Owner, GameDirector.Instance.Flow);
            box.InitBox(color);
            RegisterBox(box);
            box.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
            return box;
        }
        finally { IsAnimating = false; }
    }

    /// <summary>A box that stood elsewhere slides in.</summary>
    public async Task ReceiveExternalBox(Box box)
    {
        RegisterBox(box);
        _ = box.Transform.TweenScale(1, HandOverTime);
        await box.Transform.TweenLocalMove(Vector3.Zero, HandOverTime).Wait(Owner.DestroyToken);
        if (Box == box) GameDirector.EventDispatcher.NewBoxAppear?.Invoke();
    }

    public Box? DetachCurrentBox()
    {
        var box = Box;
        box?.OnBoxCompleted -= OnBoxCompleted;
        Box = null;
        return box;
    }

    private void RegisterBox(Box box)
    {
        if (Box != null)
        {
            Log.Error($"BoxSlot {SlotId} already has a box, disposing the old one.");
            ResetSlot();
        }
        Box = box;
        GameDirector.Instance.BoxesContainer.BringBack(this);
        box.InitSortingLayers(SlotId);
        box.OnBoxCompleted += OnBoxCompleted;
        box.Owner.SetParent(Owner);
    }

    private void OnBoxCompleted(Box box)
    {
        Box = null;
        GameDirector.Instance.BoxesContainer.OnBoxCompleted(box);
    }

    public void ResetSlot() => DetachCurrentBox()?.Dispose();

    // How a locked slot is opened.

    /// <summary>True for players who are offered the purchase popup instead of a video.</summary>
    private static bool OffersPopup => DataManager.Instance.UserSegmentConfig is { show_ads_box_popup: true };

    /// <param name="waitUntilFunc">When the preview's slot is opened, the next preview waits until this holds.</param>
    public void UnlockAds(Func<bool>? waitUntilFunc = null)
    {
        _isUnlockAds = true;
        AdsGroupVisibility = false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_unlock_ordered_stove);
        GameDirector.Instance.BoxesContainer.OnUnlockAds(waitUntilFunc);
    }

    public void OnPointerClick(PointerEvent e)
    {
        var director = GameDirector.Instance;
        if (IsUnlocked || !director.MayPlayerAct) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_button);
        if (director.CacheHoles.IsFullHoleOccupied || !director.BoxesContainer.WouldFillNewSlot)
        {
            MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
            return;
        }
        if (DataManager.Instance.PlayerModel.IsUserSegmented && OffersPopup) director.MainScreen.ShowPopupAddBox();
        else if (DataManager.Instance.PlayerData.level != 1) AdsManager.ShowRewardVideo(OnVideoWatched, Constant.RW_PLACEMENT_ADD_MORE_BOX);
    }

    private void OnVideoWatched()
    {
        GameDirector.Instance.Reports.AdRewarded(Constant.RW_PLACEMENT_ADD_MORE_BOX);
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        UnlockAds();
    }
}
