namespace LiveOps.UI;

/// <summary>
/// Tells the player in every scene that nothing reaches the disk, and once that the saved game was damaged, as soon as no loading cover
/// would hide the toast.
/// </summary>
internal sealed class SaveWarning : Component
{
    /// <summary>A game that ends within so many seconds of the toast tells of the damage again: nobody has read it yet.</summary>
    private const double TimeToNotice = 1;

    private Scene? _toldIn;
    private double? _toldDamageAt;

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

    /// <summary>It is saved as told with all records, for the next start must not find the same damage either.</summary>
    private void TellDamage()
    {
        if (_toldDamageAt == null)
        {
            _toldDamageAt = Time.UnscaledNow;
            MessagesManager.Instance.ShowToast(NoticeTexts.Damaged.Get(), comesOnce: true);
        }
        if (Time.UnscaledNow - _toldDamageAt < TimeToNotice) return;
        Preferences.HasUntoldDamage = false;
        DataManager.Instance.SaveNow();
    }
}
