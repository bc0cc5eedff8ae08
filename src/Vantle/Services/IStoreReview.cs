namespace Vantle.Service;

/// <summary>The app store's own dialog for rating a game.</summary>
public interface IStoreReview
{
    /// <summary>False when there is no such dialog here.</summary>
    Task<bool> ShowAsync();
    /// <summary>Why the dialog was not shown; no error where there is no dialog.</summary>
    ReviewErrorCode LastError => ReviewErrorCode.NoError;
}
