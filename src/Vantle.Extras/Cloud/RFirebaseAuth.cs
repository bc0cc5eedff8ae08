/*
 * Offers the calls of a sign-in service without keeping any state. Both flags are constantly
 * false, the void methods do nothing, and the tasks are already completed when returned, so code
 * that awaits them runs straight on.
 */
namespace Vantle.Service;

/// <summary>Signing in. No service stands behind it: nobody is ever signed in.</summary>
public static class RFirebaseAuth
{
    public static bool Initialized => false;
    public static bool Authenticated => false;
    public static void Init() { }
    public static void LogUserInfo() { }
    public static void SignOut() { }
    public static void ReloadUser() { }
    public static void GetUserToken() { }
    public static Task DeleteUserAsync() => Task.CompletedTask;
    /// <summary>
    /// Completes without an error and without signing anyone in, as the other sign-in tasks do. A
    /// finished task is therefore no sign of success; Authenticated tells the outcome.
    /// </summary>
    public static Task SigninAnonymouslyAsync() => Task.CompletedTask;
    public static Task SignInWithCustomTokenAsync(string pToken) => Task.CompletedTask;
    public static Task SigninWithEmailAsync(bool pSignInAndFetchProfile, string pEmail, string pPassword) => Task.CompletedTask;
    public static Task SigninWithEmailCredentialAsync(bool pSignInAndFetchProfile, string pEmail, string pPassword) => Task.CompletedTask;
    public static Task LinkWithEmailCredentialAsync(bool signInAndFetchProfile, string email, string password) => Task.CompletedTask;
    public static Task ReauthenticateAsync(bool signInAndFetchProfile, string email, string password) => Task.CompletedTask;
    public static Task UnlinkEmailAsync(string pEmail, string pPassword) => Task.CompletedTask;
}
