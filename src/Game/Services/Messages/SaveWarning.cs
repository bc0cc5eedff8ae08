namespace LiveOps.UI;

/// <summary>
/// Tells the player in every scene that nothing reaches the disk, and once that the saved game was damaged, as soon as no loading cover
/// would hide the toast.
/// </summary>
internal sealed class SaveWarning : Component
{
    private Scene? _toldIn;

    protected override void OnFrame()
    {
        if (!Preferences.IsFailing && !Preferences.HasUntoldDamage) return;
        if (!DataManager.Transitioned.IsSceneReady || MasterUIRoot.Instance.IsLoading) return;
        if (Preferences.IsFailing) TellFailure();
        else TellDamage();
    }

    private void TellFailure()
    {
        if (_toldIn == Scenes.Active) return;
        _toldIn = Scenes.Active;
        MessagesManager.Instance.ShowToast((Preferences.IsOpenElsewhere ? NoticeTexts.OpenElsewhere : NoticeTexts.NotSaved).Get());
    }

    /// <summary>Saves first, with all records: a game that is killed now neither tells it again nor finds the same damage.</summary>
    private static void TellDamage()
    {
        Preferences.HasUntoldDamage = false;
        DataManager.Instance.SaveNow();
        MessagesManager.Instance.ShowToast(NoticeTexts.Damaged.Get(), comesOnce: true);
    }
}
