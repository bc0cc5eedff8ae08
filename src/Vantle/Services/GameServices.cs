namespace Vantle.Service;

/// <summary>What the app store offers inside the game.</summary>
public static class GameServices
{
    private static readonly PerRun<IStoreService?> s_store = new();
    private static readonly PerRun<IStoreReview?> s_review = new();
    private static readonly PerRun<string> s_storePage = new(() => "");

    /// <summary>The store that sells the shop's products; null where nothing can be bought.</summary>
    public static IStoreService? Store { get => s_store.Value; set => s_store.Value = value; }
    public static IStoreReview? Review { get => s_review.Value; set => s_review.Value = value; }
    /// <summary>The game's own page in the store.</summary>
    public static string StorePage { get => s_storePage.Value; set => s_storePage.Value = value; }

    /// <summary>Asks for a rating in the store's dialog, or else opens the store page. False when that does not open either.</summary>
    public static async Task<bool> ShowInAppReview()
    {
        var shown = false;
        try { shown = Review != null && await Review.ShowAsync(); }
        catch (Exception error) { Engine.Log.Exception(error, nameof(GameServices)); }
        var isOpen = shown || StorePage.Length == 0 || await Application.OpenUrl(StorePage);
        if (!shown && Review is { LastError: not ReviewErrorCode.NoError and var code }) Engine.Log.Error(code.ToString());
        return isOpen;
    }

    /// <summary>Completes at once: the game is updated from outside.</summary>
    public static Task ShowInAppUpdate(bool forceUpdate) => Task.CompletedTask;
}

/// <summary>The app store's own dialog for rating a game.</summary>
public interface IStoreReview
{
    /// <summary>False when there is no such dialog here.</summary>
    Task<bool> ShowAsync();
    /// <summary>Why the dialog was not shown; no error where there is no dialog.</summary>
    ReviewErrorCode LastError => ReviewErrorCode.NoError;
}

/// <summary>What went wrong with the store's rating dialog.</summary>
public enum ReviewErrorCode { NoError, ErrorRequestingFlow, ErrorLaunchingFlow, StoreNotFound }
