namespace LiveOps.UI;

/// <summary>Tells the player in every scene that nothing reaches the disk, as soon as no loading cover would hide the toast.</summary>
internal sealed class SaveWarning : Component
{
    private Scene? _toldIn;

    protected override void OnFrame()
    {
        if (!Preferences.IsFailing || _toldIn == Scenes.Active) return;
        if (!DataManager.Transitioned.IsSceneReady || MasterUIRoot.Instance.IsLoading) return;
        _toldIn = Scenes.Active;
        MessagesManager.Instance.ShowToast((Preferences.IsOpenElsewhere ? NoticeTexts.OpenElsewhere : NoticeTexts.NotSaved).Get());
    }
}
