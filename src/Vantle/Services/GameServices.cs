namespace Vantle.Service;

/// <summary>What the app store offers inside the game.</summary>
public static class GameServices
{
    static GameServices() => App.Stopped += static () =>
    {
        Store = null;
        Review = null;
        StorePage = "";
    };

    /// <summary>The store that sells the shop's products; null where nothing can be bought.</summary>
    public static IStoreService? Store { get; set; }
    public static IStoreReview? Review { get; set; }
    /// <summary>The game's own page in the store.</summary>
    public static string StorePage { get; set; } = "";

    /// <summary>Asks for a rating in the store's dialog, or else opens the store page.</summary>
    public static async void ShowInAppReview()
    {
        var shown = false;
        try { shown = Review != null && await Review.ShowAsync(); }
        catch (Exception error) { Engine.Log.Exception(error, nameof(GameServices)); }
        if (!shown && StorePage.Length > 0) Application.OpenUrl(StorePage);
        if (!shown && Review is { LastError: not ReviewErrorCode.NoError and var code }) Engine.Log.Error(code.ToString());
    }

    /// <summary>Completes at once: the game is updated from outside.</summary>
    public static Task ShowInAppUpdate(bool forceUpdate) => Task.CompletedTask;
}
