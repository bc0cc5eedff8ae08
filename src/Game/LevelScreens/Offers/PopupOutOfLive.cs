namespace Runtime.UI;

/// <summary>Opens at a retry without lives. A refill starts the retry; everything else leads home.</summary>
public sealed class PopupOutOfLive : PopupBuyLive
{
    public static new SceneObject Build() => Build(new PopupOutOfLive());

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Lock(true);
    }

    protected override void OnRefilled() => Leave(GameActionType.LevelReplayed);

    protected override void BtnBack_Pressed() => Leave(GameActionType.ReturnHome);

    private void Leave(GameActionType action)
    {
        if (!IsLocked) return; // it has been left already, and a video was still on its way
        Lock(false);
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(action);
        Close();
    }
}
