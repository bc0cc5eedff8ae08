using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>A place for one box. Some slots open only for a video or a purchase, and say so.</summary>
public sealed partial class BoxSlot : Component, IPointerClick
{
    private bool _isUnlockAds;

    /// <summary>What a locked slot offers.</summary>
    public required SceneObject ContainerAds { get; init; }
    public required SpriteRenderer AdIconRenderer { get; init; }

    public Box? Box { get; private set; }
    public bool IsSlotAds { get; private set; }
    public int SlotId { get; private set; }
    public bool IsFree => Box == null;
    public bool IsUnlocked => !IsSlotAds || _isUnlockAds;

    /// <summary>Players who are offered the popup see no video sign.</summary>
    private static bool OffersPopup => DataManager.Instance.UserSegmentConfig is { show_ads_box_popup: true };

    public void InitSlot(int id, bool isSlotAds)
    {
        (SlotId, IsSlotAds) = (id, isSlotAds);
        ContainerAds.SetActive(isSlotAds);
        AdIconRenderer.Owner.SetActive(DataManager.Instance.PlayerData.currentUserSegmentGroupIndex < IDs.UserSegment.us_Blended || !OffersPopup);
    }

    /// <summary>Makes the slot's next box, if the level still needs one. The box of a continue takes what waits in the tray.</summary>
    public async Task CreateBox(bool isStart, bool isAddingMoreBox)
    {
        var difficulty = GameDirector.Instance.GameDifficultyManager;
        var color = isAddingMoreBox ? GameDirector.Instance.CacheHoles.GetMostColor() : -1;
        if (color == -1) color = difficulty.GetNextBoxColor();
        if (color == -1) return;
        var size = difficulty.GetHoleNeedForBox(color);
        if (size == 0) return;

        var box = await GameDirector.Instance.EntitiesManager.CreateSpriteBox(size, Owner, Owner.DestroyToken);
        box.InitBox(color);
        RegisterBox(box);
        if (isStart) box.OnLevelStart();
        else box.Arrive();
    }

    private void RegisterBox(Box box)
    {
        Box = box;
        box.InitSortingLayers(SlotId);
        box.OnBoxCompleted += OnBoxCompleted;
        box.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    private void OnBoxCompleted(Box box)
    {
        Box = null;
        GameDirector.Instance.BoxesContainer.CheckCreateBox().Forget(ToString());
    }

    public void UnlockAds()
    {
        _isUnlockAds = true;
        ContainerAds.SetActive(false);
        GameDirector.Instance.BoxesContainer.CheckCreateBox(isAddingMoreBox: true).Forget(ToString());
    }

    public void ResetSlot()
    {
        Box?.Dispose();
        Box = null;
    }

    public void OnPointerClick(PointerEvent e)
    {
        var director = GameDirector.Instance;
        if (IsUnlocked || !director.HasAllowLevelInteraction || director.MainScreen.IsBusy(true)) return;
        if (director.CacheHoles.IsFullHoleOccupied)
        {
            MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.No_Ads_Available));
            return;
        }
        if (DataManager.Instance.PlayerModel.IsUserSegmented && OffersPopup) director.MainScreen.ShowPopupAddBox();
        else if (DataManager.Instance.PlayerData.level != 1) AdsManager.ShowRewardVideo(OnVideoWatched, Constant.RW_PLACEMENT_ADD_MORE_BOX);
    }

    private void OnVideoWatched()
    {
        GameDirector.Instance.ReportAdReward(Constant.RW_PLACEMENT_ADD_MORE_BOX);
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        UnlockAds();
    }
}
