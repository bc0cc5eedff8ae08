using LiveOps.Data;

namespace LiveOps.UI;

/// <summary>Tells the player once that nothing reaches the disk, as soon as no loading cover would hide the toast.</summary>
internal sealed class SaveWarning : Component
{
    protected override void OnFrame()
    {
        if (!Preferences.IsFailing || !DataManager.Transitioned.IsSceneReady || MasterUIRoot.Instance.IsLoading) return;
        MessagesManager.Instance.ShowToast(NoticeTexts.NotSaved.Get());
        Enabled = false;
    }
}
